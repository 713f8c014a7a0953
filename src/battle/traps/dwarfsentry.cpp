/*
 * Lets the dwarf choose between sword, gun and rest, and carries his health and coal. A repeating
 * job calls lookOut, which finds the target and draws enemies who have come close into fighting_;
 * the routine guard waits for these looks and picks the clips. Blows and shots happen in events of
 * those clips, so damage keeps time with the picture. Enemies answer through OnDamage and leave
 * the fight through RemoveEnemy. When his health is gone, die stops all of this, releases the
 * enemies and bursts him into the pieces gathered in MirkAwake.
 */
#include "battle/traps/dwarfsentry.h"
#include <ranges>
#include "battle/gamecontrol.h"
#include "battle/ibattlehud.h"
#include "battle/ispawncontroller.h"
#include "battle/traps/sentrybullet.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"
#include "enemies/snapshot.h"
#include "engine/render/particlesystem.h"
#include "ui/effects/hpbargui.h"

namespace Mirk {

void DwarfSentry::MirkAwake() {
    BaseTrap::MirkAwake();
    LoosePart::Find(object(), pieces_);
}
void DwarfSentry::Reset(std::shared_ptr<TrapSceneData> place) {
    BaseTrap::Reset(std::move(place));
    // The first upgraded property is his health, the second his coal, and he begins with both
    // full.
    health_ = maxHP_ = Property1();
    fuel_ = maxFuel_ = Property2();
    CheckStateToken = CallbackManager::RepeatCallback(this, MID_CHECK_STATE, CHECK_DELAY, GameTime);
    startRoutine(guard());
}

// ---- what he does: he rests with his sword, strikes whoever has come up to him, or takes his gun for one who is on his way

Routine DwarfSentry::guard() {
    SentryAnimation& clips = *AnimationController;
    takeSword();
    for (;;) {
        co_await nextLook();
        // A fight goes before shooting, and coal is refilled only on a look that calls for
        // neither. The strikes last until fighting_ is empty, not just until isAttacked_ falls.
        if (isAttacked_) {
            beginStrikes();
            while (!fighting_.empty()) co_await nextFrame();
            takeSword();
        } else if (canShoot()) {
            co_await seconds(changeWeapon(clips.WeaponToGun));
            for (;;) {
                co_await nextLook();
                // He puts the gun away when the coal is used up, when nobody is left in range, or
                // when the foremost enemy has come too near.
                if (!canShoot()) break;
                clips.ShootEntry.PlayAnimation(CrossFade, AtOnce);
                co_await seconds(clips.ShootEntry.Length() + SHOOT_DELAY);
            }
            co_await seconds(changeWeapon(clips.WeaponToSword));
            takeSword();
        } else if (isRecharging_) {
            // Each look adds 2.5 per cent of the full coal, so an undisturbed refill takes 40
            // looks, or ten seconds.
            refuel();
        }
    }
}
void DwarfSentry::takeSword() {
    Sword->emission = true;
    idleSound_ = AudioManagerGenerated::Traps_sentry_idle_wav.Play(transform());
    AnimationController->IdleEntry.PlayAnimation(CrossFade, AtOnce);
}
void DwarfSentry::beginStrikes() {
    idleSound_.Stop();
    (fightsAnOrc() ? AnimationController->OrcAttackEntry : AnimationController->GoblinAttackEntry).PlayAnimation(CrossFade, AtOnce);
}
float DwarfSentry::changeWeapon(AnimationEntry& clip) {
    idleSound_.Stop();
    // The glow goes out for any change of weapon, and takeSword lights it again once the sword is
    // back.
    Sword->emission = false;
    AudioManagerGenerated::Traps_sentry_change_weapon_wav.Play(transform());
    clip.PlayAnimation(CrossFade, AtOnce);
    return clip.Length();
}

// ---- whom he sees

void DwarfSentry::lookOut() {
    hasLooked_ = true;
    isAttacked_ = false;
    target_ = nullptr;
    // Emptying the list lets guard leave its wait for the end of the strikes.
    if (!GameControl::Instance->IsPlaying()) return fighting_.clear();  // nobody fights on after the end
    for (BaseEnemy& enemy : Snapshot(GameControl::Instance->SpawnController->CurrentEnemies())) {
        // StartFightWithSentry below can end in die. To go on after that would put enemies into
        // the list that die has just emptied.
        if (!IsActive) return;  // it was a bomb
        if (!enemy.IsAlive() || enemy.MarkedAsDead || !enemy.CanBeHitBySentry() || enemy.PathIndex() != SceneData->Path) continue;
        if (!target_ || enemy.TimeDelta() >= target_->TimeDelta()) target_ = &enemy;
        // A dwarf at 0.5 draws in those who have reached 0.41. Enemies who can't fight him are
        // skipped here but may still be his target.
        if (!enemy.CanFightWithSentry() || enemy.TimeDelta() < SceneData->DeltaTime - FIGHT_DELTA) continue;
        // This stands before the check for known enemies, because the flag is cleared at each look
        // and those already fighting must set it again.
        isAttacked_ |= enemy.NeedSentryFightAnimation();
        if (std::ranges::find(fighting_, &enemy) != fighting_.end()) continue;
        // He is listed before the fight starts, so that a dwarf who dies during that call still
        // tells him through OnSentryDie.
        fighting_.emplace_back(&enemy);
        enemy.StartFightWithSentry(*this);
    }
}
bool DwarfSentry::fightsAnOrc() const {
    return std::ranges::any_of(fighting_, [](auto& enemy) { return enemy && enemy->IsOrc(); });
}

// ---- his gun

bool DwarfSentry::canShoot() const {
    // Without a target the distance is 0, which lies below the shortest range, so the answer is
    // no.
    const float away = target_ ? SceneData->DeltaTime - target_->TimeDelta() : 0;
    return !isRecharging_ && away > SHOOT_RANGE_MIN && away < SHOOT_RANGE_MAX;
}
void DwarfSentry::shootBullet() {
    lookOut();
    if (!canShoot()) return;  // his target is gone, or has passed him
    const float away = SceneData->DeltaTime - target_->TimeDelta();
    // The first share places the target within the window: at 0.325 away it is 0.175 of 0.35, or
    // 0.5.
    SentryBullet::Spawn(BulletTransform->position(), *target_, (away - SHOOT_RANGE_MIN) / (SHOOT_RANGE_MAX - SHOOT_RANGE_MIN),
                        away / (SceneData->DeltaTime - SHOOT_RANGE_MAX));
    Muzzle->play();
    AudioManagerGenerated::Traps_sentry_attack_shot_wav.Play(transform());
    setFuel(fuel_ - CHARGE_PER_SHOOT);
}
void DwarfSentry::setFuel(float fuel) {
    fuel_ = std::clamp(fuel, 0.f, maxFuel_);
    // Between empty and full the flag keeps its value. Once the coal has run out he therefore
    // shoots no more until it is full again, and a half-used store doesn't stop him.
    if (fuel_ <= 0) isRecharging_ = true;
    if (fuel_ >= maxFuel_) isRecharging_ = false;
    showBar(chargeGUI_, *ChargeTransform, fuel_, maxFuel_, HPBarGUI::blue);
}

// ---- his sword

void DwarfSentry::swing() { AudioManagerGenerated::Traps_sentry_attack_sword_swish_wav.Play(transform()); }
void DwarfSentry::damageEnemy() {
    // A hit may make an enemy leave through RemoveEnemy, which changes the list, so the blows go
    // over a snapshot.
    for (BaseEnemy& enemy : Snapshot(fighting_)) enemy.OnSentryHit();
}
void DwarfSentry::RemoveEnemy(BaseEnemy& enemy) { std::erase(fighting_, &enemy); }

// ---- what he suffers

void DwarfSentry::OnDamage(int damage) {
    if (!IsActive) return;  // two blows in one frame
    health_ -= float(damage);
    AudioManagerGenerated::Traps_sentry_take_damage_wav.Play(transform());
    if (health_ <= 0) return die();
    showBar(hpGUI_, *HPTransform, health_, maxHP_, HPBarGUI::red);
    BattleHud::Current().ShowTrapUsage(SceneData->MinimapNode, health_ / maxHP_);
    AnimationController->Flinch((fightsAnOrc() ? AnimationController->OrcPainEntry : AnimationController->GoblinPainEntry).CurrentAnimName());
}
void DwarfSentry::die() {
    // This comes first, so that OnDamage and a look still under way stop at their checks of it.
    IsActive = false;
    WearOut(1);
    BattleHud::Current().HideTrap(SceneData->MinimapNode);
    UnTrack();
    FreeTokens();
    stopRoutines();
    AnimationController->AnimationComponent->stop();
    Sword->emission = false;
    // The list is emptied before the enemies hear of it, so a RemoveEnemy in answer finds nothing
    // to erase.
    for (BaseEnemy& enemy : Snapshot(std::exchange(fighting_, {}))) enemy.OnSentryDie();
    for (auto& piece : std::views::reverse(pieces_)) piece->Blast(ExplosionForceTransform->position(), BurstForce);
    // This job must start after FreeTokens above, which cancels GoToken too and would leave the
    // burst dwarf lying there.
    GoToken = CallbackManager::DelayedCallback(this, MID_GO, LoosePart::SecondsAfterBlast);
}
void DwarfSentry::showBar(Ref<HPBarGUI>& bar, Transform& over, float now, float most, Color color) {
    // A bar appears with the first change of its value. The caller's reference keeps it for later
    // calls, and FreeTokens gives it back.
    if (!bar) bar = HPBarGUI::Spawn(over, most, color);
    if (bar) bar->SetCurrentHP(now);
}

void DwarfSentry::OnCallback(int methodID, float time) {
    if (methodID == MID_CHECK_STATE) lookOut();
    else if (methodID == MID_GO) object().setActive(false);
    else BaseTrap::OnCallback(methodID, time);
}
void DwarfSentry::FreeTokens() {
    BaseTrap::FreeTokens();
    CheckStateToken.Cancel();
    GoToken.Cancel();
    HPBarGUI::Despawn(hpGUI_);
    HPBarGUI::Despawn(chargeGUI_);
    idleSound_.Stop();
}

void DwarfSentry::describe(Types& types) {
    auto d = types.add<DwarfSentry, BaseTrap>("DwarfSentry");
    FIELD(d, AnimationController); FIELD(d, BulletTransform); FIELD(d, ExplosionForceTransform);
    FIELD(d, HPTransform); FIELD(d, ChargeTransform); FIELD(d, Muzzle); FIELD(d, Sword);
    d.action("SentryOnSwing", &DwarfSentry::swing);
    d.action("OnSentryHitsEnemy", &DwarfSentry::damageEnemy);
    d.action("SentryOnShootBullet", &DwarfSentry::shootBullet);
}

}  // namespace Mirk
