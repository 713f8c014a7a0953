/*
 * Draws a hit pattern on the shared card. Initialize resets the card and its dots and lights the
 * first target; after that ColorizeTarget moves the light, while MarkSuccess and MarkFail leave a
 * colour and a sign on a step's dot.
 */
#include "screens/level/survivalpatterngui.h"
#include "battle/survival/survivalpatternreward.h"

namespace Mirk {

void SurvivalPatternGUI::Initialize(int newTarget, const SurvivalPatternReward& reward) {
    begin(reward.Quantity);
    ColorizeTarget(newTarget, true);
    ResetDots();
    // A refill of health shows no background for a quantity.
    QuantityBgr->setActive(reward.RewardType != SurvivalPatternRewardType::HPRefill);
    Reward->SetTextureObj(reward.TextureObject);
}
void SurvivalPatternGUI::ColorizeTarget(int target, bool success) {
    const Ref<Image>* parts[] = {&Head, &Chest, &Leg};
    // Target 1 with success colours the chest and sets head and leg to Default; -1 or 3 sets all
    // three to Default.
    for (int i = 0; i < 3; ++i) (*parts[i])->setColor(i != target ? Default : success ? Success : Fail);
}

void SurvivalPatternGUI::ResetDots() {
    for (auto& dot : DotBgrs) dot->setColor(DotBgrColor);
    for (auto& signal : Signals) signal->object().setActive(false);
}
void SurvivalPatternGUI::mark(int index, Color color, const Asset<Texture>& sign) {
    // at() throws for an index beyond the dots, so a pattern may not have more steps than there
    // are dots and signals.
    DotBgrs.at(size_t(index))->setColor(color);
    Signals.at(size_t(index))->setPicture(sign);
    Signals.at(size_t(index))->object().setActive(true);
}
void SurvivalPatternGUI::MarkFail(int currentPatternIndex) {
    mark(currentPatternIndex, Fail, Missed);
    // The hide is delayed, which leaves the missed sign in view for a moment.
    DelayedHide();
}

void SurvivalPatternGUI::describe(Types& types) {
    auto d = types.add<SurvivalPatternGUI, SurvivalChallengeGUI>("SurvivalPatternGUI");
    FIELD(d, Head);
    FIELD(d, Chest);
    FIELD(d, Leg);
    FIELD(d, DotBgrs);
    FIELD(d, Signals);
    FIELD(d, Hit);
    FIELD(d, Missed);
    FIELD(d, Reward);
    FIELD(d, QuantityBgr);
    FIELD(d, Success);
    FIELD(d, Fail);
    FIELD(d, Default);
    FIELD(d, DotBgrColor);
}

}  // namespace Mirk
