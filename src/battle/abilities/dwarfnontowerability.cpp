/*
 * Opens the eye, strikes the living enemies one by one with a pair of lightnings, and closes it
 * again. Each use starts its own look() routine, and several may run at once; they share the count
 * looks_ and the opening open_, so that the eye closes after the last of them.
 */
#include "battle/abilities/dwarfnontowerability.h"
#include "battle/abilities/lightning.h"
#include "battle/abilities/volley.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"

namespace Mirk {

bool DwarfNonTowerAbility::CanActivate() const { return HasVolleyTarget(); }
void DwarfNonTowerAbility::Activate() {
    DailyMissionManager::Consume(AchievementCategoryType::Use_Special_Ability_Eye, 1);
    startRoutine(look());
}
Routine DwarfNonTowerAbility::look() {
    ++looks_;
    for (float left = ACTIVATION_DELAY; left > 0; left -= time.delta) {
        // A look that begins while the eye is open must not shut it first: its own share starts at
        // 0, but the larger one wins.
        open(std::max(open_, 1 - left / ACTIVATION_DELAY));
        co_await nextFrame();
    }
    open(1);
    AudioManagerGenerated::Assets_SoundSFX_EXPLOSION_Long_Bright_with_Burning_Tail_stereo_wav.Play();
    auto living = GameControl::Instance->SpawnController->CurrentEnemies();
    const std::vector<Ref<BaseEnemy>> targets(living.begin(), living.end());  // of this look: who buys a recharge may call for another one
    for (auto& enemy : targets) {
        // Asked again at each turn, as an enemy may have died since the list was made.
        if (enemy && enemy->IsAlive()) {
            strike(*enemy, *ShootOriginLeft, true);
            strike(*enemy, *ShootOriginRight, false);
        }
        // The pause also follows an enemy who was skipped: ten targets take about one second in
        // either case.
        co_await seconds(LightningDelay);
    }
    --looks_;
    // A new look raises looks_ and so ends this closing at once; the eye then opens on from where
    // it stands.
    for (float left = ACTIVATION_DELAY; left > 0 && !looks_; left -= time.delta) {
        open(left / ACTIVATION_DELAY);
        co_await nextFrame();
    }
    if (!looks_) open(0);
}
void DwarfNonTowerAbility::strike(BaseEnemy& enemy, const Transform& from, bool kills) {
    PoolManagement::ObjectPool::Spawn<Lightning>("Abilities/Lightning", from.position())->Reset(enemy, kills);
}
void DwarfNonTowerAbility::open(float share) {
    open_ = share;
    EyeRenderer->object().setActive(share > 0);
    EyeRenderer->material().set("_Cutoff", 1 - share);
    Shine->setLocalScale(share);
}
// A look that was cut short can't count itself down, so the count starts anew.
void DwarfNonTowerAbility::onDisable() {
    looks_ = 0;
    if (EyeRenderer) open(0);
}

void DwarfNonTowerAbility::describe(Types& types) {
    auto d = types.add<DwarfNonTowerAbility, BaseBehaviour, IIngameAbility>("DwarfNonTowerAbility");
    FIELD(d, EyeRenderer);
    FIELD(d, ShootOriginLeft);
    FIELD(d, ShootOriginRight);
    FIELD(d, Shine);
}

}  // namespace Mirk
