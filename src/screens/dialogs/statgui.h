// StatGUI: how the player shoots: arrows, hits, and their share. The stat bar opens it.
#pragma once
#include "screens/dialogs/blurredpanel.h"

namespace Mirk {

class StatGUI final : public BlurredPanel<StatGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/StatGUI"};
    PanelLayer Layer() const override { return PanelLayer::Statistics; }
    static void describe(Types&);

private:
    void InitializeGUI() override;
    Ref<Text> TotalShotFiredText, HitRatioText, ProgressBarText;  // arrows, hits, their share
    Ref<Image> ProgressBar;
};

}  // namespace Mirk
