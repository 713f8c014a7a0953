// ExperienceGUI: the player's level and how much experience the next one takes. The stat bar opens it.
#pragma once
#include "screens/dialogs/blurredpanel.h"

namespace Mirk {

class ExperienceGUI final : public BlurredPanel<ExperienceGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/ExperienceGUI"};
    int Layer() const override { return 50; }
    static void describe(Types&);

private:
    void InitializeGUI() override;
    Ref<Text> LevelText, CurrentXPText, NextLevelText;
    Ref<Image> ProgressBar;
};

}  // namespace Mirk
