// ExperienceGUI: the player's level and how much experience the next one takes. The stat bar opens it.
#pragma once
#include "screens/dialogs/blurredpanel.h"

namespace Mirk {

class ExperienceGUI final : public BlurredPanel<ExperienceGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/ExperienceGUI"};
    PanelLayer Layer() const override { return PanelLayer::Experience; }
    static void describe(Types&);

private:
    void InitializeGUI() override;
    Ref<Text> LevelText, CurrentXPText, NextLevelText;
    Ref<Image> ProgressBar;
};

}  // namespace Mirk
