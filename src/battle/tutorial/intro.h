// Intro: the short film before the very first battle. In the dark wood eyes open, a horn calls, goblins run, and the camera
// runs before them to the gate and up to where it stands in battle. It is cut to the bars of its tune, music/intro.abc. It lies
// over everything, with a camera of its own, and takes all presses; the fifth one ends it. Whoever waits goes on however it ends,
// and nothing of it is left then.
//
//   co_await Intro::Play();
#pragma once
#include "app/singletons/singleton.h"
#include "content/sounds/sound.h"
#include "engine/render/camera.h"
#include "engine/ui/canvasgroup.h"

namespace Mirk {

class Intro final : public MirkSingleton<Intro> {
public:
    static constexpr SingletonOptions options{.PrefabName = "Intro"};
    static constexpr int PressesToEnd = 5;
    static constexpr float Length = 52 * 30 / 134.f;  // so many eighths of its tune, in real time: a pause can't hold it up
    Ref<SceneObject> Film;               // all that is seen of it; off until it plays
    Ref<Camera> Eye;
    Ref<CanvasGroup> Black, Evening;     // planes over the picture
    Ref<SceneObject> Watchers, Band;     // eyes in the wood, and who comes out of it
    bool PlaysAtOnce = false;            // where nobody calls it: ./play --scene intro

    static RoutineHandle Play();
    static void End();                   // at once; the battle's music comes back

    void onStart() override;
    void onDestroy() override;
    static void describe(Types&);

private:
    Routine play();
    Routine sounds();
    void show(float at);
    void run(float at);
    bool plays_ = false;
    Sound tune_, wind_;
};

}  // namespace Mirk
