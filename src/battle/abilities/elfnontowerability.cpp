/*
 * Slows the game for a set time and then restores it. Activate fills left_, the update callback
 * drains it, and slow() is the one place that switches pace, speed-up factor and picture together.
 * A running OnUpdateToken means that time is slow.
 */
#include "battle/abilities/elfnontowerability.h"
#include "app/flow/gamemanager.h"
#include "battle/gamecontrol.h"
#include "battle/tower/shooters.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "ui/effects/luminanceeffect.h"

namespace Mirk {

void ElfNonTowerAbility::Activate() {
    DailyMissionManager::Consume(AchievementCategoryType::Use_Special_Ability_Slow, 1);
    AudioManagerGenerated::Battle_slow_motion.Play();
    left_ = Shooters::Instance().ShooterInfos.at(size_t(LevelSettingTypeEnum::Elf)).Duration;
    // A use during slow motion just sets the time left to the full duration again.
    if (!OnUpdateToken.IsRunning()) slow(true);
}
void ElfNonTowerAbility::OnCallback(int, float seconds) {
    if (GameManager::CurrentTimeScale() <= 0) return;
    left_ -= seconds;
    if (left_ <= 0) slow(false);
}
void ElfNonTowerAbility::onDisable() {
    if (OnUpdateToken.IsRunning()) slow(false);
}
void ElfNonTowerAbility::slow(bool on) {
    OnUpdateToken.Cancel();
    if (on) OnUpdateToken = CallbackManager::OnUpdate(this, 0);
    GameControl::SetTimeScale(on ? TimeReduction : 1, TimeKey::ELF_TOWER_ABILITY_TIMESCALE_KEY);
    // The factor makes up for the slower pace: 0.5 gives 1 / 0.5 = 2.
    if (GameControl::Instance) GameControl::Instance->SpeedUpFactor = on ? 1 / TimeReduction : 1;
    if (auto& picture = LuminanceEffect::Instance) on ? picture->StartEffect() : picture->StopEffect();
}

void ElfNonTowerAbility::describe(Types& types) {
    auto d = types.add<ElfNonTowerAbility, BaseBehaviour, IIngameAbility>("ElfNonTowerAbility");
    FIELD(d, TimeReduction);
}

}  // namespace Mirk
