// Lessons, as the economy sees them: in some of their steps the smith waits, or a trap costs nothing. Who leads the lessons enters
// himself; without him none is running, and the profile knows which are done.
//
//   if (Lessons::Current().IsStep(LessonStep::TrapManufacture)) ...
#pragma once
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

enum class LessonStep {
    SmithProduction, BowProduction,  // what the smith has made stays with him, until the player is told to take it
    TrapManufacture, TrapSpeedUp,    // the first trap costs nothing, and isn't done before the player is told how to hurry
    TrapLesson                       // is still to come: that trap is finished for nothing, too
};

class ILessons {
public:
    static constexpr int Bow = 5, Trap = 41;  // by the number under which the profile knows them

    virtual bool IsStep(LessonStep) const { return false; }
    virtual bool IsRunning() const { return false; }  // any
    virtual bool IsCompleted(int lesson) const { return WexaDataController::IsTutorialCompleted(lesson); }

protected:
    ~ILessons() = default;
};

class Lessons {
    static constexpr struct Nobody final : ILessons {} nobody{};

public:
    static const ILessons& Current() { return *Instance; }
    static inline const ILessons* Instance = &nobody;
};

}  // namespace Mirk
