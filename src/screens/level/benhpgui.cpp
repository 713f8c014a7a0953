/*
 * Fills two health bars and fades them. A wound starts a bar's fade in, the end of the level fades
 * both out, and one flag decides the direction for both.
 */
#include "screens/level/benhpgui.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void BenHPGUI::OnHPChanged(int hp, int maxHP) {
    // The tower's health counts only in this setting.
    if (WexaDataController::SelectedSetting() == LevelSettingTypeEnum::Graveyard) show(MID_TOWER_FADE, hp, maxHP);
}
void BenHPGUI::show(int bar, int hp, int maxHP) {
    (bar == MID_BEN_FADE ? BenHP : TowerHP)->setFillAmount(float(hp) / float(maxHP));
    // Further wounds don't restart a fade that runs.
    if (!ended_ && hp < maxHP && node(bar).alpha() < 1 && !FadeTokens[bar].IsRunning()) fade(bar);
}
void BenHPGUI::OnLevelEnded(LevelEndType) {
    ended_ = true;
    for (int bar = 0; bar < bars; ++bar) fade(bar);
}

void BenHPGUI::fade(int bar) {
    // Ends a fade in still under way, so that one job at most moves each bar.
    FadeTokens[bar].Cancel();
    FadeTokens[bar] = CallbackManager::OnUpdate(this, bar, GameTime);
}
void BenHPGUI::OnCallback(int bar, float seconds) {
    float alpha = clamp01(node(bar).alpha() + (ended_ ? -FadeSpeed : FadeSpeed) * seconds);
    node(bar).setAlpha(alpha);
    // Clamping makes the end exactly 1 or 0, so equality is enough; at speed 2 a whole fade takes
    // half a second.
    if (alpha == float(!ended_)) FadeTokens[bar].Cancel();
}
void BenHPGUI::onDisable() {
    Leave();
    for (auto& token : FadeTokens) token.Cancel();
}

void BenHPGUI::describe(Types& types) {
    auto d = types.add<BenHPGUI, BaseBehaviour>("BenHPGUI");
    FIELD(d, BenHP);
    FIELD(d, TowerHP);
    FIELD(d, BenHPNode);
    FIELD(d, TowerHPNode);
}

}  // namespace Mirk
