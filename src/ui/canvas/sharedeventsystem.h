// SharedEventSystem: the one event system of the whole process. While panels move it is switched off (see Common), and then
// nobody hears pointers or keys; a finger that is held meanwhile clicks nothing when it is lifted.
#pragma once
#include "app/singletons/singleton.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/inputmodule.h"

namespace Mirk {

class SharedEventSystem final : public MirkSingleton<SharedEventSystem> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "EventSystems/EventSystem"};
    Ref<EventSystem> current;

    static void Initilize() { Init(); }
    static void SetInput(bool on);
    static void Select(SceneObject* object);
    static bool IsOverUI(vec2 screenPoint);  // whether an element lies there, also while input is off

    void MirkAwake() override;
    static void describe(Types&);
};

// Fingers come from the game's own input, so that simulated ones reach the ui like real ones.
class SharedInputModule final : public StandardInput {
public:
    static void describe(Types&);

protected:
    std::span<const Touch> touches() const override;

private:
    mutable std::vector<Touch> touches_;  // of this frame
    mutable int frame_ = -1;
};

}  // namespace Mirk
