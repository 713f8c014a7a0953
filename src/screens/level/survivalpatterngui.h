// SurvivalPatternGUI: a challenge of a survival play: parts of the body are to be hit in a given order. The next one lights up, and each
// hit leaves its sign.
#pragma once
#include <array>
#include <vector>
#include "content/pictures/runtimeimage.h"
#include "screens/level/survivalchallengegui.h"

namespace Mirk {

class SurvivalPatternReward;

class SurvivalPatternGUI final : public SurvivalChallengeGUI {
public:
    Ref<Image> Head, Chest, Leg;                 // targets 0, 1 and 2
    std::vector<Ref<Image>> DotBgrs, Signals;    // one for each step, and what stands on it once it is done
    Asset<Texture> Hit, Missed;                  // those signs
    Ref<RuntimeImage> Reward;
    Ref<SceneObject> QuantityBgr;
    Color Success = white, Fail = white, Default = white, DotBgrColor = white;

    void Initialize(int newTarget, const SurvivalPatternReward& reward);
    void ColorizeTarget(int target, bool success);  // any other number: none
    void MarkSuccess(int currentPatternIndex) { mark(currentPatternIndex, Success, Hit); }
    void MarkFail(int currentPatternIndex);      // it leaves
    static void describe(Types&);

private:
    void ResetDots();
    void mark(int index, Color color, const Asset<Texture>& sign);
};

}  // namespace Mirk
