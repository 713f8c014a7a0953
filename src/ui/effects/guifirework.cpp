/*
 * Pops bursts from a pool at random places of its camera's picture, at once or after a delay, one
 * after another with short pauses. Each pop switches the camera on; onLate returns finished bursts
 * to the pool and switches the camera off when none is playing.
 */
#include "ui/effects/guifirework.h"
#include "content/sounds/audiomanagergenerated.h"
#include "engine/core/random.h"
#include "engine/render/particlesystem.h"

namespace Mirk {

void GUIFireWork::Pop(int count) { startRoutine(popAll(count)); }
Routine GUIFireWork::popAll(int count) {
    while (count-- > 0) {
        pop();
        // With 3 bursts, the last comes 0.12 to 0.32 seconds after the first, also while game time
        // stands still.
        co_await realSeconds(random.range(0.06f, 0.16f));
    }
}
void GUIFireWork::pop() {
    WorldCamera->object().setActive(true);
    SceneObject& burst = Bursts->Take();
    burst.transform().setPosition(WorldCamera->screenToWorld(vec3(WorldCamera->viewportToScreen(Area.GetRandom()), 10)));
    Color color = Colors.empty() ? white : Colors[size_t(random.range(0, int(Colors.size())))];
    std::vector<ParticleSystem*> parts;
    burst.getAllInChildren(parts);
    for (ParticleSystem* part : parts) part->startColor = color;
    parts.front()->play();
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_Fireworks_Explode_wav.Play();
}
void GUIFireWork::PopWithDelay(int count, float delay) {
    PopToken.ForceFinish();                    // an earlier wish comes at once
    // Set only after ForceFinish, whose callback reads the old count_: with 3 waiting and 5
    // wished, 3 pop now and 5 after the delay.
    count_ = count;
    PopToken = CallbackManager::DelayedCallback(this, 0, delay);
}
void GUIFireWork::OnCallback(int, float) { Pop(count_); }
void GUIFireWork::PopRandom(int count, float delay) {
    if (delay > 0) Instance()->PopWithDelay(count, delay);
    else Instance()->Pop(count);
}

void GUIFireWork::onLate() {
    constexpr int overPanels = 60, behindPanels = 45;
    // Chosen anew each time, so bursts already flying move behind the panels as soon as somebody
    // speaks.
    WorldCamera->order = SomebodySpeaks() ? behindPanels : overPanels;
    bool flies = false;
    for (auto& burst : Bursts->Container) {
        if (!burst || !burst->active()) continue;
        if (burst->getInChildren<ParticleSystem>()->isPlaying()) flies = true;
        else Bursts->Return(*burst);
    }
    if (!flies) WorldCamera->object().setActive(false);
}

void GUIFireWork::describe(Types& types) {
    auto d = types.add<GUIFireWork, MirkSingletonBehaviour, ISingleton>("GUIFireWork");
    FIELD(d, Bursts);
    FIELD(d, WorldCamera);
    FIELD(d, Colors);
    FIELD(d, Area);
}

}  // namespace Mirk
