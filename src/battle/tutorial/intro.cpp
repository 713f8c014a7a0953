/*
 * Plays the film as two routines side by side: play steps the picture through show and run frame
 * by frame, while sounds waits its way through the noises. Both count real time and share the mark
 * cut, so moving it moves picture and footsteps together. End, reached when the time is up or the
 * presses suffice, brings the music back and destroys the object; onDestroy then stops tune and
 * wind.
 */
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

constexpr float eighth = Intro::Length / 52;     // the picture keeps time with its tune, music/intro.abc
constexpr float curtain = 0.5f;                  // until the black screen goes
constexpr float horn = 4.2f, cut = 20 * eighth;  // on its second note the wood gives way to who comes out of it
constexpr float turnsAway = 33 * eighth;         // towards home; a little later nobody sees the goblins any more
constexpr float pace = 5;                        // of the goblins, in units
constexpr float usualPace = 3.9f;                // at which their clip was made

struct Shot {
    float time;
    vec3 place, turn;                            // about y: -90 looks to the wood, -180 as the battle does, -270 home
};
constexpr Shot inTheWood[] = {{0, {-30, 2.3f, 0.4f}, {-3, -90, 0}}, {cut, {-33.5f, 2, 0.2f}, {-4, -90, 0}}};
constexpr Shot forTheGate[] = {
    {cut, {-38.6f, 1.3f, 0.9f}, {-2, -95, 0}},
    {cut + 0.5f, {-38.2f, 1.3f, 0.9f}, {-2, -94, 0}},
    {cut + 1.2f, {-36, 1.3f, 1}, {-2, -94, 0}},
    {turnsAway - 0.2f, {-28.6f, 1.5f, 1.4f}, {-1, -98, 0}},
    {turnsAway + 0.9f, {-23, 2.2f, 4}, {-5, -225, 0}},
    {turnsAway + 1.9f, {-17.5f, 3, 7.5f}, {-8, -243, 0}},
};

float eased(float from, float to, float at) { return smoothStep(0, 1, std::clamp((at - from) / (to - from), 0.f, 1.f)); }

// A soft way through places that are reached at uneven times.
vec3 between(std::span<const Shot> s, size_t i, vec3 Shot::*what, float at) {
    // The speed at a place is the slope between its neighbours, and 0 at both ends, so the camera
    // starts and stops at rest. Two adjoining pieces share it, which keeps the way free of jerks.
    auto speed = [&](size_t k) {
        if (k == 0 || k + 1 == s.size()) return vec3(0);
        return (s[k + 1].*what - s[k - 1].*what) / (s[k + 1].time - s[k - 1].time);
    };
    const float length = s[i + 1].time - s[i].time, u = (at - s[i].time) / length, v = 1 - u;
    // A cubic Hermite curve: u = 0 gives s[i], u = 1 gives s[i + 1]. Speeds are per second, so
    // length scales them to the piece. Turns are blended as plain numbers, so angles in a list
    // must not jump by a full circle.
    return s[i].*what * (v * v * (1 + 2 * u)) + speed(i) * (length * u * v * v) + s[i + 1].*what * (u * u * (3 - 2 * u)) -
           speed(i + 1) * (length * u * u * v);
}
// Beyond its last shot the camera holds still. The time mustn't lie before the first shot; show
// keeps to that by using the second way from cut on.
void place(Transform& eye, std::span<const Shot> way, float at) {
    if (at >= way.back().time) return eye.place(way.back().place, euler(way.back().turn));
    size_t i = 0;
    while (at >= way[i + 1].time) ++i;
    eye.place(between(way, i, &Shot::place, at), euler(between(way, i, &Shot::turn, at)));
}
}  // namespace

RoutineHandle Intro::Play() {
    Intro& intro = *Instance();
    return intro.startRoutine(intro.play());
}

void Intro::End() {
    if (!Initialized()) return;
    Intro& intro = *Instance();
    // The exchange makes this happen once, and not at all if the film hasn't begun.
    if (std::exchange(intro.plays_, false) && GameControl::Instance) GameControl::Instance->MusicSystem->StartMenuMusic();
    destroyAtEndOfFrame(intro.object());
}

void Intro::onStart() {
    if (PlaysAtOnce) Play();
}
void Intro::onDestroy() {
    tune_.Stop(0.5f);
    wind_.Stop(1);
    // play switches Film on, so if the film never ran, a black screen that somebody else put up
    // stays.
    if (Film && Film->active() && BlackScreen::Initialized()) BlackScreen::Instance()->Hide();
}

Routine Intro::play() {
    if (GameControl::Instance) GameControl::Instance->MusicSystem->CurrentMusic.Stop(0.3f);
    plays_ = true;
    BlackScreen::Instance()->Show();
    Film->setActive(true);
    // run takes an inactive Band as the sign to start its clips.
    Band->setActive(false);
    tune_ = Sounds::Music_intro.Play();
    wind_ = Sounds::Assets_Resources_BundleResources_Internal_Audio_Environment_Level2_wav.Play();
    wind_.FadeIn(1);
    startRoutine(sounds());
    int presses = 0;
    for (float at = 0; at < Length && presses < PressesToEnd; at += time.unscaledDelta) {
        show(at);
        run(at);
        co_await nextFrame();
        if (MirkInput::GetMouseButtonDown(0)) ++presses;
    }
    End();
}

void Intro::show(float at) {
    if (at > curtain) BlackScreen::Instance()->Hide();
    Black->setAlpha(1 - eased(curtain, 1.8f, at));
    // Drops from 1 to 0.5 at the cut, about 4.48 s, and fades to 0 by about 8.39 s.
    Evening->setAlpha(at < cut ? 1 : 0.5f * (1 - eased(cut, turnsAway + 1, at)));
    Watchers->setActive(at < cut);
    const Camera* battle = Camera::main();
    // Without a battle camera there is no picture to end in, so the film stays at the last shot of
    // the wood.
    if (at < cut || !battle) return place(Eye->transform(), inTheWood, at);
    Shot way[std::size(forTheGate) + 1];
    std::ranges::copy(forTheGate, way);
    std::vector<Camera*> eyes;
    Eye->object().getAllInChildren(eyes);
    for (Camera* eye : eyes) eye->fieldOfView = battle->fieldOfView;  // wider on a narrow screen: the film ends in the battle's picture
    const vec3 home = battle->transform().forward(), turn{-std::asin(home.y) * degrees, std::atan2(home.x, home.z) * degrees, 0};
    const vec3 before = std::end(forTheGate)[-1].turn;
    // The remainder picks the short way round. If the battle camera faces 180, the difference to
    // -243 is 423, which becomes 63, so the turn ends at -180 and not after more than a full
    // circle.
    way[std::size(forTheGate)] = {Length - 0.4f, battle->transform().position(),  // it stands before it goes
                                  {turn.x, before.y + std::remainder(turn.y - before.y, 360.f), 0}};
    place(Eye->transform(), way, at);
}

void Intro::run(float at) {
    const bool runs = at >= cut && at < turnsAway + 0.9f;
    if (!runs) return Band->setActive(false);
    if (!Band->active()) {
        Band->setActive(true);
        std::vector<Animation*> runners;
        Band->getAllInChildren(runners);
        float part = 0;
        for (Animation* runner : runners) {
            AnimationState& state = *runner->state(runner->defaultClip()->name());
            state.speed = pace / usualPace;
            // The offsets 0.382, 0.764, 0.146 and so on spread the runners over the clip.
            state.setNormalizedTime(part = std::fmod(part + 0.382f, 1.f));  // nobody keeps step
        }
    }
    // Worked out from the time and not summed up per frame, so the frame rate can't shift the band
    // against the camera: one second after the cut it is 5 units on.
    Band->transform().setPosition({pace * (at - cut), 0, 0});
}

Routine Intro::sounds() {
    co_await realSeconds(2.4);
    Sounds::Goblins_chatter.PlayWithVolume(0.2f);
    co_await realSeconds(1.2);
    Sounds::Goblins_chatter.PlayWithVolume(0.35f);
    co_await realSeconds(horn - 3.6);
    Sounds::Battle_horn.Play();
    co_await realSeconds(cut - horn);
    for (int step = 0; step < 36; ++step) {  // they come closer, then the camera leaves them behind
        // Rises from 0.5 to 0.96 at step 23, peaks at 1, then falls to 0.12 at step 35.
        const float near = step < 24 ? 0.5f + 0.02f * float(step) : std::max(1 - 0.08f * float(step - 24), 0.05f);
        Sounds::Assets_SoundSFX_walk_FOOTSTEP_Run_Trainers_Compact_Gravel_RR1_mono_wav.PlayWithVolume(0.6f * near);
        if (step % 7 == 2) Sounds::Goblins_chatter.PlayWithVolume(0.7f * near);
        co_await realSeconds(0.11);
    }
}

void Intro::describe(Types& types) {
    auto d = types.add<Intro, MirkSingletonBehaviour, ISingleton>("Intro");
    FIELD(d, Film);
    FIELD(d, Eye);
    FIELD(d, Black);
    FIELD(d, Evening);
    FIELD(d, Watchers);
    FIELD(d, Band);
    FIELD(d, PlaysAtOnce);
}

}  // namespace Mirk
