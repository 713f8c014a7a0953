// The first thing that a player sees: the title comes out of the dark, an arrow flies into its o, and the goblin behind it ducks. Then it
// gives way to the main menu.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/graphics/graphic.h"

namespace Mirk {

class Logo : public BaseBehaviour {
public:
    static constexpr float Flies = 0.85f, Hits = 1, Ends = 2.5f;  // seconds
    Ref<Graphic> Darkness;                     // lies over it
    Ref<Transform> Title, Arrow, Goblin;       // the arrow's pivot is its point
    Ref<SceneObject> Struck;                   // is heard
    static inline std::function<void()> SetDefaultLanguage = [] {};  // the device's stored one

    void onStart() override;
    void onFrame() override;
    static void describe(Types&);

private:
    void showAt(float seconds);
    vec3 arrowPlace_{0}, goblinPlace_{0};
    float passed_ = 0;
};

}  // namespace Mirk
