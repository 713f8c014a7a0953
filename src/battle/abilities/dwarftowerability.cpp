/*
 * Lets the hammer glow up, kills those on the tower, keeps it lit for a while and fades it out.
 * Activate starts the routine that does this, and arrivals in the meantime die through
 * OnEnemyReachedTowerWhileActive. The flag isOn_ spans all of it, about 0.4 + 1 + 0.4 = 1.8
 * seconds.
 */
#include "battle/abilities/dwarftowerability.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/baseenemy.h"
#include "enemies/snapshot.h"

namespace Mirk {

void DwarfTowerAbility::Activate() {
    isOn_ = true;
    DailyMissionManager::Consume(AchievementCategoryType::Use_Special_Ability_Hammer, 1);
    AudioManagerGenerated::Assets_SoundSFX_MAGIC_SPELL_Electric_Fade_In_Pan_Echo_Fade_Out_stereo_wav.Play();
    startRoutine(strike());
}
Routine DwarfTowerAbility::strike() {
    for (float left = ActivationDelay; left > 0; left -= time.delta) {
        glow(1 - left / ActivationDelay);
        // The sparks begin in the last fifth, with less than 0.08 of the 0.4 seconds left. One
        // long frame can jump over that, hence the second call below.
        if (left < ActivationDelay / 5) HammerElectric->play();
        co_await nextFrame();
    }
    glow(1);
    HammerElectric->play();  // at the latest
    for (BaseEnemy& enemy : Snapshot(tower().EnemiesOnTower())) enemy.DwarfTowerAbilityDeath();
    tower().ClearTowerEnemies();
    co_await seconds(Duration);
    HammerElectric->stop();
    for (float left = ActivationDelay; left > 0; left -= time.delta) {
        glow(left / ActivationDelay);
        co_await nextFrame();
    }
    // The loop ends with a small share still showing; 0 hides the hammer for good.
    glow(0);
    isOn_ = false;
}
void DwarfTowerAbility::glow(float share) {
    HammerRenderer->object().setActive(share > 0);
    HammerRenderer->material().set("_Cutoff", 1 - share);
    Shine->setLocalScale(share);
}
void DwarfTowerAbility::OnEnemyReachedTowerWhileActive(BaseEnemy& enemy) { enemy.DwarfTowerAbilityDeath(); }

void DwarfTowerAbility::onDisable() {
    TowerAbilityBase::onDisable();
    if (HammerRenderer) glow(0);
}

void DwarfTowerAbility::describe(Types& types) {
    auto d = types.add<DwarfTowerAbility, BaseBehaviour, IIngameAbility, IIngameTowerAbility>("DwarfTowerAbility");
    FIELD(d, HammerRenderer);
    FIELD(d, HammerElectric);
    FIELD(d, Shine);
}

}  // namespace Mirk
