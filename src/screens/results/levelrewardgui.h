// LevelRewardGUI: the day that was won, its stars, and what they pay. The first win of a day counts up what it adds; then all of it runs
// out into the player's purse while the stars fly to their places.
#pragma once
#include "engine/ui/text/text.h"
#include "screens/results/victorystargui.h"
#include "ui/panels/endmovingpanel.h"

namespace Mirk {

class VictoryGUI;

class LevelRewardGUI final : public EndMovingPanelBase<LevelRewardGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/LevelRewardGUI"};
    static constexpr float FIRE_DELAY = 0.1f, FlightDuration = 0.5f;  // seconds
    Ref<Text> XPText, GoldText, GemText, FlagText;
    Ref<HerpElement> FirstCompletitionHerp;      // a badge
    std::vector<Ref<VictoryStarGUI>> Stars;

    static Ref<EndMovingPanel> Setup(VictoryGUI& screen);
    Routine CustomEnumerator() override;
    static void describe(Types&);

private:
    void Repaint(float share) override;
    void startStar(int index);
    Routine EndStarEffect();
    Ref<VictoryGUI> screen_;
    int flying_ = -1;                            // stars that have set out; -1: it isn't their time yet
};

}  // namespace Mirk
