// PurseFlight: what was won flies to its counter in the purse, coin by coin, while the game stands still.
//
//   Flight->Start({{place, Store::GetImage(CurrencyType::Gold), counter}});      // places are points of the screen
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "content/pictures/runtimeimage.h"
#include "ui/effects/popscaler.h"

namespace Mirk {

class PurseFlight final : public BaseBehaviour {
public:
    static constexpr float Step = 0.06f, Duration = 0.5f;  // seconds between two coins, and of each way
    struct Heap {
        vec2 From;
        MirkBundleObject Picture;
        Ref<PopScaler> Counter;                            // it nods for each coin
    };

    void Start(std::vector<Heap> heaps);                   // its coins take turns
    bool IsFlying() const { return !heaps_.empty(); }
    float LastLeaves() const { return Step * float(Coins.size() - 1); }  // seconds after the start
    void onFrame() override;
    void onDisable() override { stop(); }
    static void describe(Types&);

private:
    void stop();

    std::vector<Ref<RuntimeImage>> Coins;
    std::vector<Heap> heaps_;
    float passed_ = 0;
};

}  // namespace Mirk
