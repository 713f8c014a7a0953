// Lessons, as a battle sees them: before its enemies come, somebody may have to explain what is new. Who leads the lessons enters
// himself; without him all is known, and the level starts at once.
#pragma once
#include "app/jobs/callbackmanager.h"

namespace Mirk {

class Level;

class IBattleLessons {
public:
    virtual int Active() const { return -1; }  // the running one, by its number in the player's profile; -1: none is
    // Calls back as soon as all is explained.
    virtual void CheckTutorial(ICallbackReceiver& then, int methodID, const Level&) const { then.OnCallback(methodID, 0); }

protected:
    ~IBattleLessons() = default;
};

class BattleLessons {
    static constexpr struct Nobody final : IBattleLessons {} nobody{};

public:
    static const IBattleLessons& Current() { return *Instance; }
    static inline const IBattleLessons* Instance = &nobody;
};

}  // namespace Mirk
