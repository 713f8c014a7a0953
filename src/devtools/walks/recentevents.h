// RecentEvents: what the game has told since the step before this one began. A battle may be on its way within the very click after
// which a step waits for it. Each event is taken once.
#pragma once
#include <optional>
#include <vector>
#include "app/events/listens.h"
#include "engine/scene/component.h"
#include "foundation/mirk.h"

namespace Mirk {

class RecentEvents : public Component, public Listens<IApplicationSceneChangeStartedListener, IApplicationSceneChangedListener, ILevelStateListener> {
public:
    enum Kind { SceneChangeStarted, SceneChanged, LevelEnded };
    std::optional<int> Take(Kind kind);              // the scene's build index, or how the level ended
    void NextStep();

    void OnApplicationSceneChangeStarted(int buildIndex) override { events_.push_back({SceneChangeStarted, buildIndex, step_}); }
    void OnApplicationSceneChanged(int buildIndex) override { events_.push_back({SceneChanged, buildIndex, step_}); }
    void OnLevelEnded(LevelEndType type) override { events_.push_back({LevelEnded, int(type), step_}); }
    void onEnable() override { Join(); }
    void onDisable() override { Leave(); }
    static void describe(Types& types) { types.add<RecentEvents, Component>("RecentEvents"); }

private:
    struct Event {
        Kind kind;
        int value, step;
    };
    std::vector<Event> events_;
    int step_ = 0;
};

}  // namespace Mirk
