// PathManager: the light that lies on the faced lane. In a turn it fades from one lane to the other. Where the battle is darkened, it
// is twice as strong: its pictures are made for that.
#pragma once
#include <array>
#include "app/events/listens.h"
#include "app/singletons/singleton.h"
#include "battle/lanes.h"
#include "engine/render/spriterenderer.h"

namespace Mirk {

class PathManager : public MirkSingleton<PathManager>, public Listens<ILaneTransitionListener> {
public:
    static constexpr SingletonOptions options{.DontCreateNew = true};
    std::vector<Ref<SpriteRenderer>> Paths;  // by lane; only the one that is faced first is on
    Color Light = white;

    void SetDarkness(float share);           // 0: as usual, 1: as dark as it gets, while traps are laid

    void onEnable() override;
    void onDisable() override;
    void OnLaneTransitionStarted(int from, int to) override;
    void OnLaneTransitionChanged(int from, int to, float percentage) override;
    void OnLaneTransitionFinished(int from, int to) override;
    static void describe(Types&);

private:
    void shine(size_t lane, float share);
    float darkness_ = 0;
    std::array<float, laneCount> shares_{};  // by lane
};

}  // namespace Mirk
