/*
 * Fades the lights of the lanes into each other during a turn and fits them to the darkness. The
 * share of each lane is stored apart from the darkness, and shine makes the sprite's alpha from
 * both, so a fade and a darkening can overlap.
 */
#include "battle/level/pathmanager.h"

namespace Mirk {

void PathManager::onEnable() {
    Join();
    for (size_t lane = 0; lane < Paths.size(); ++lane) {
        Paths[lane]->color = Light;
        shine(lane, 1);
    }
}
void PathManager::onDisable() { Leave(); }

void PathManager::shine(size_t lane, float share) {
    shares_.at(lane) = share;
    // A full share gives an alpha of 0.5 in usual light and 1 in full darkness; halfway through a
    // turn in usual light it is 0.25.
    Paths.at(lane)->color.a = share * (1 + darkness_) / 2;
}
void PathManager::SetDarkness(float share) {
    darkness_ = share;
    for (size_t lane = 0; lane < Paths.size(); ++lane) shine(lane, shares_[lane]);
}

void PathManager::OnLaneTransitionStarted(int, int to) {
    // Comes before the lane is switched on: its share may still be 1 from onEnable, and it would
    // flash up.
    shine(size_t(to), 0);
    Paths[size_t(to)]->object().setActive(true);
}
void PathManager::OnLaneTransitionChanged(int from, int to, float percentage) {
    shine(size_t(from), 1 - percentage);
    shine(size_t(to), percentage);
}
void PathManager::OnLaneTransitionFinished(int from, int) { Paths.at(size_t(from))->object().setActive(false); }

void PathManager::describe(Types& types) {
    auto d = types.add<PathManager, MirkSingletonBehaviour, ISingleton>("PathManager");
    FIELD(d, Paths);
    FIELD(d, Light);
}

}  // namespace Mirk
