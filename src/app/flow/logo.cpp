/*
 * Plays a short scene as a pure function of the time passed: onFrame adds up the seconds and
 * showAt works out each pose from them, keeping nothing between calls. The rest places must be
 * read in onStart before the first showAt, which moves both objects away from them.
 */
#include "app/flow/logo.h"
#include <cmath>
#include "app/flow/app.h"
#include "engine/core/time.h"
#include "foundation/colors/colorextension.h"

namespace Mirk {

void Logo::onStart() {
    SetDefaultLanguage();
    arrowPlace_ = Arrow->localPosition();
    goblinPlace_ = Goblin->localPosition();
    showAt(0);
}
void Logo::onFrame() {
    showAt(passed_ += time.delta);
    if (passed_ < Ends) return;
    object().setActive(false);  // else its darkness lies over the loading screen, too
    App::LoadLevel(SCENE_MAIN_MENU);
}

void Logo::showAt(float seconds) {
    constexpr float fade = 0.5f;
    constexpr vec3 comesFrom{-270, 770, 0};    // along its shaft
    auto way = [=](float from, float to) { return smoothStep(0, 1, clamp01((seconds - from) / (to - from))); };
    // Alpha falls from 1 to 0 in the first 0.5 s and climbs back between 2.0 and 2.5 s.
    Darkness->setColor(SetAlpha(Darkness->color(), 1 - way(0, fade) + way(Ends - fade, Ends)));

    // Held at 0 until the hit, which keeps both sines at 0 and so the arrow and title level.
    const float since = std::max(seconds - Hits, 0.f), trembles = std::sin(since * 75) * std::exp(-6 * since);
    Arrow->object().setActive(seconds > Flies);
    Arrow->setLocalPosition(arrowPlace_ + comesFrom * (1 - clamp01((seconds - Flies) / (Hits - Flies))));
    Arrow->setLocalEulerAngles({0, 0, 8 * trembles});
    Title->setLocalEulerAngles({0, 0, -1.6f * std::sin(since * 28) * std::exp(-7 * since)});
    Struck->setActive(seconds >= Hits);

    // Reaches 1 at 1.09 s, then drops to 0.15 by 1.85 s: the goblin sinks 68 units and comes back
    // up to 10.2 below its place.
    const float ducks = way(Hits, Hits + 0.09f) - 0.85f * way(Hits + 0.65f, Hits + 0.85f);  // and has another look
    Goblin->setLocalPosition(goblinPlace_ - vec3(0, 68 * ducks, 0));
    Goblin->setLocalScale({1 - 0.25f * ducks, 1, 1});
}

void Logo::describe(Types& types) {
    auto d = types.add<Logo, BaseBehaviour>("Logo");
    FIELD(d, Darkness);
    FIELD(d, Title);
    FIELD(d, Arrow);
    FIELD(d, Goblin);
    FIELD(d, Struck);
}

}  // namespace Mirk
