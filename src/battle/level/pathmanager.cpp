#include "battle/level/pathmanager.h"

namespace Mirk {

void PathManager::onEnable() {
    Join();
    for (auto& path : Paths) path->color = Light;
}
void PathManager::onDisable() { Leave(); }

void PathManager::OnLaneTransitionStarted(int, int to) {
    Paths.at(size_t(to))->color.a = 0;
    Paths[size_t(to)]->object().setActive(true);
}
void PathManager::OnLaneTransitionChanged(int from, int to, float percentage) {
    Paths.at(size_t(from))->color.a = 1 - percentage;
    Paths.at(size_t(to))->color.a = percentage;
}
void PathManager::OnLaneTransitionFinished(int from, int) { Paths.at(size_t(from))->object().setActive(false); }

void PathManager::describe(Types& types) {
    auto d = types.add<PathManager, MirkSingletonBehaviour, ISingleton>("PathManager");
    FIELD(d, Paths);
    FIELD(d, Light);
}

}  // namespace Mirk
