#include "battle/tutorial/intro.h"
#include "app/input/mirkinput.h"
#include "battle/gamecontrol.h"
#include "battle/music/musicsystem.h"
#include "content/sounds/audiomanagergenerated.h"
#include "engine/animation/animation.h"
#include "engine/core/random.h"
#include "ui/effects/blackscreen.h"

namespace Mirk {
namespace {
using Sounds = AudioManagerGenerated;

constexpr float curtain = 0.7f;                  // until the black screen goes
constexpr float horn = 4.5f, runs = 5.2f;        // seconds from the beginning
constexpr float pace = 3.9f;                     // of the goblins, in units

struct Shot {
    float time;
    vec3 place, target;                          // the target is looked at
};
constexpr float ahead = 26;                      // where the battle's camera has its own
constexpr Shot shots[] = {
    {0, {-33, 2.2f, 1.5f}, {-50, 3.2f, 0}},
    {4.6f, {-37.5f, 1.7f, 0.6f}, {-50, 2.6f, 0}},
    {5.6f, {-38.5f, 1.6f, 0.6f}, {-50, 2.2f, 0}},
    {7.4f, {-33, 1.9f, 1.2f}, {-46, 1.8f, 0}},
    {8.7f, {-13, 2.6f, 4.5f}, {-32, 2.2f, -1}},
};

float eased(float from, float to, float at) { return smoothStep(0, 1, std::clamp((at - from) / (to - from), 0.f, 1.f)); }

// A soft way through places that are reached at uneven times.
vec3 between(const Shot* s, size_t count, size_t i, vec3 Shot::*what, float at) {
    auto speed = [&](size_t k) {
        if (k == 0 || k + 1 == count) return vec3(0);
        return (s[k + 1].*what - s[k - 1].*what) / (s[k + 1].time - s[k - 1].time);
    };
    const float length = s[i + 1].time - s[i].time, u = (at - s[i].time) / length, v = 1 - u;
    return s[i].*what * (v * v * (1 + 2 * u)) + speed(i) * (length * u * v * v) + s[i + 1].*what * (u * u * (3 - 2 * u)) -
           speed(i + 1) * (length * u * u * v);
}
}  // namespace

RoutineHandle Intro::Play() {
    Intro& intro = *Instance();
    return intro.startRoutine(intro.play());
}

void Intro::End() {
    if (!Initialized()) return;
    Intro& intro = *Instance();
    if (std::exchange(intro.plays_, false) && GameControl::Instance) GameControl::Instance->MusicSystem->StartMenuMusic();
    destroyAtEndOfFrame(intro.object());
}

void Intro::onStart() {
    if (PlaysAtOnce) Play();
}
void Intro::onDestroy() {
    if (Film && Film->active() && BlackScreen::Initialized()) BlackScreen::Instance()->Hide();
}

Routine Intro::play() {
    if (GameControl::Instance) GameControl::Instance->MusicSystem->CurrentMusic.Stop(1);
    plays_ = true;
    BlackScreen::Instance()->Show();
    Film->setActive(true);
    Band->setActive(false);
    startRoutine(sounds());
    int presses = 0;
    for (float at = 0; at < Length && presses < PressesToEnd; at += time.unscaledDelta) {
        show(at);
        if (at > curtain) BlackScreen::Instance()->Hide();
        if (at > runs) run(time.unscaledDelta);
        co_await nextFrame();
        if (MirkInput::GetMouseButtonDown(0)) ++presses;
    }
    End();
}

void Intro::show(float at) {
    Black->setAlpha(1 - eased(curtain, 2.2f, at));
    Evening->setAlpha(1 - eased(runs, 9, at));
    Camera* battle = Camera::main();
    if (!battle) return;
    constexpr size_t count = std::size(shots) + 1;
    Shot way[count];
    std::ranges::copy(shots, way);
    const Transform& home = battle->transform();
    way[count - 1] = {Length - 0.3f, home.position(), home.position() + home.forward() * ahead};  // it stands before it goes
    if (at >= way[count - 1].time) return Eye->transform().place(home.position(), home.rotation());
    size_t i = 0;
    while (at >= way[i + 1].time) ++i;
    vec3 place = between(way, count, i, &Shot::place, at);
    Eye->transform().place(place, lookRotation(between(way, count, i, &Shot::target, at) - place));
}

void Intro::run(float seconds) {
    if (!Band->active()) {
        Band->setActive(true);
        std::vector<Animation*> runners;
        Band->getAllInChildren(runners);
        float part = 0;
        for (Animation* runner : runners)  // nobody keeps step
            if (auto* state = runner->state("Goblin/scout_run")) state->setNormalizedTime(part = std::fmod(part + 0.382f, 1.f));
    }
    Band->transform().setPosition(Band->transform().position() + vec3(pace * seconds, 0, 0));
}

Routine Intro::sounds() {
    co_await realSeconds(2.4);
    Sounds::Goblins_chatter.PlayWithVolume(0.25f);
    co_await realSeconds(1.3);
    Sounds::Goblins_chatter.PlayWithVolume(0.4f);
    co_await realSeconds(horn - 3.7);
    Sounds::Battle_horn.Play();
    co_await realSeconds(runs - horn);
    for (int step = 0; step < 34; ++step) {  // they come closer, then the camera leaves them behind
        const float near = step < 14 ? 0.3f + 0.05f * float(step) : std::max(1 - 0.05f * float(step - 14), 0.05f);
        Sounds::Assets_SoundSFX_walk_FOOTSTEP_Run_Trainers_Compact_Gravel_RR1_mono_wav.PlayWithVolume(0.6f * near);
        if (step % 8 == 2) Sounds::Goblins_chatter.PlayWithVolume(0.7f * near);
        co_await realSeconds(0.11);
    }
}

void Intro::describe(Types& types) {
    auto d = types.add<Intro, MirkSingletonBehaviour, ISingleton>("Intro");
    FIELD(d, Film);
    FIELD(d, Eye);
    FIELD(d, Black);
    FIELD(d, Evening);
    FIELD(d, Band);
    FIELD(d, PlaysAtOnce);
}

}  // namespace Mirk
