// PathManager: the light that lies on the faced lane. In a turn it fades from one lane to the other.
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"
#include "engine/render/spriterenderer.h"

namespace Mirk {

class PathManager : public MirkSingleton<PathManager>, public Listens<ILaneTransitionListener> {
public:
    static constexpr SingletonOptions options{.DontCreateNew = true};
    std::vector<Ref<SpriteRenderer>> Paths;  // by lane; only the one that is faced first is on
    Color Light = white;

    void onEnable() override;
    void onDisable() override;
    void OnLaneTransitionStarted(int from, int to) override;
    void OnLaneTransitionChanged(int from, int to, float percentage) override;
    void OnLaneTransitionFinished(int from, int to) override;
    static void describe(Types&);
};

}  // namespace Mirk
