// SurvivalGUI: a survival run is over, as each one is sooner or later. It celebrates how far the player came.
#pragma once
#include "screens/results/resultscreen.h"

namespace Mirk {

class SurvivalGUI final : public FadeableGUI<SurvivalGUI, ResultScreen> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/SurvivalGUI"};
    static void Show(std::shared_ptr<CompletedLevelHistory> play) { Instance()->begin(std::move(play)); }
    PanelLayer Layer() const override { return PanelLayer::Days; }
    static void describe(Types&);

private:
    Ending ending() const override;
    Ref<EndMovingPanel> firstPanel() override;
    void OnRestartButton() override;             // at once, for a price
};

}  // namespace Mirk
