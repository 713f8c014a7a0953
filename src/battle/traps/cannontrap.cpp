/*
 * Opens the lid, aims, shoots and reloads, with the work split between three parts. A repeating
 * job calls lookOut, which renews the target and the danger flag; the routine serve waits for such
 * looks and chooses the clips; onLate turns the barrels towards the target. The shot itself comes
 * from an event in the shooting clip, which calls shootBullets and takes the charge.
 */
#include "battle/traps/cannontrap.h"
#include "battle/gamecontrol.h"
#include "battle/ispawncontroller.h"
#include "battle/traps/cannonbullet.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"
#include "engine/animation/animation.h"
#include "engine/render/particlesystem.h"

namespace Mirk {

void CannonTrap::Reset(std::shared_ptr<TrapSceneData> place) {
    BaseTrapWithAnim::Reset(std::move(place));
    // The base has to be reset before this, since the looks need SceneData and serve ends at once
    // when there are no charges.
    CheckClosestEnemyToken = CallbackManager::RepeatCallback(this, MID_CHECK_CLOSEST_ENEMY, CHECK_DELAY, GameTime);
    startRoutine(serve());
}

// Shut, it opens for whoever comes, unless somebody is close by. Open, it shoots at him as soon as he is in range, and loads
// again; it shuts when nobody comes any more, when somebody is close by, and after its last charge.
Routine CannonTrap::serve() {
    while (CurrentUsageCount > 0) {
        co_await nextLook();
        if (!target_ || isInDanger_) continue;
        ActiveState();
        co_await seconds(moveLid("trap_cannon_open"));
        while (CurrentUsageCount > 0) {
            co_await nextLook();
            if (!target_ || isInDanger_) break;
            // A cannon at 0.8 waits while the target is at 0.45, which is 0.35 away, and shoots
            // when he has come to 0.55.
            if (SceneData->DeltaTime - target_->TimeDelta() >= SHOOT_THRESHOLD) continue;
            // During this clip its event takes the charge and clears IsActive, and the loop below
            // then waits for the cooldown. If the target was lost before the event, nothing is
            // taken and the next look follows directly.
            co_await seconds(play("trap_cannon_shoot"));
            while (!IsActive && CurrentUsageCount > 0) co_await nextFrame();
        }
        co_await seconds(moveLid("trap_cannon_close"));
    }
}
float CannonTrap::play(std::string_view clip) {
    Anim->play(clip);
    return Anim->state(clip)->length();
}
float CannonTrap::moveLid(std::string_view clip) {
    AudioManagerGenerated::Traps_trap_cannon_open_close_wav.Play(transform());
    return play(clip);
}

void CannonTrap::lookOut() {
    // This is set before the early return, so that serve wakes after the end of the battle too,
    // finds no target and shuts the lid.
    hasLooked_ = true;
    isInDanger_ = false;
    target_ = nullptr;
    if (!GameControl::Instance->IsPlaying()) return;  // nobody fights on after the end
    for (auto& enemy : GameControl::Instance->SpawnController->CurrentEnemies()) {
        if (!enemy->IsAlive() || !enemy->CanBeHitByCannon() || enemy->PathIndex() != SceneData->Path) continue;
        const float away = SceneData->DeltaTime - enemy->TimeDelta();
        // For a cannon at 0.6 the zone lies between 0.48 and 0.65. One enemy in it is enough, even
        // if he isn't the target.
        isInDanger_ |= away > -DANGER_ZONE_AFTER && away < DANGER_ZONE_BEFORE;
        // Whoever has passed the cannon is no target; among the others the highest progress is the
        // nearest.
        if (away >= 0 && (!target_ || enemy->TimeDelta() > target_->TimeDelta())) target_ = enemy;
    }
}

void CannonTrap::onLate() {
    Transform* chest = target_ && !isInDanger_ ? target_->GetHitTransform(HitTypeEnum::Chest, true) : nullptr;
    // Without a target, or with somebody too close, the barrels swing back to level along the
    // local negative x axis.
    const vec3 way = chest ? transform().directionToLocal(chest->position() - VerticalTransform->position()) : vec3(-1, 0, 0);
    const float turn = std::atan2(-way.z, way.x) * degrees, lift = std::atan2(way.y, std::hypot(way.x, way.z)) * degrees;
    // Each frame covers a part of the angle that is left, about 0.13 of it at 60 frames a second,
    // so the aim slows down as it gets there.
    const float share = time.delta * AimSpeed;
    Carriage->setLocalRotation(blend(Carriage->localRotation(), turnAbout({0, 1, 0}, turn), share));
    VerticalTransform->setLocalRotation(blend(VerticalTransform->localRotation(), turnAbout({0, 0, 1}, lift), share));
}

void CannonTrap::shootBullets() {
    // The last look may be a quarter of a second old, so the target is chosen afresh at the moment
    // of the shot.
    lookOut();
    if (!target_) return;  // he has died in the last moment
    // The ball from the first mouth is for show and the second one hits, so one shot does its
    // damage once. Each mouth needs a muzzle effect at the same index, or at() throws.
    for (size_t i = 0; i < TubeTransforms.size(); ++i) {
        MuzzleEffects.at(i)->play();
        CannonBullet::Spawn(TubeTransforms[i]->position(), *target_, i > 0);
    }
    AudioManagerGenerated::Traps_trap_cannon_shot_wav.Play(transform());
    Consume();
}

void CannonTrap::OnCallback(int methodID, float time) {
    if (methodID == MID_CHECK_CLOSEST_ENEMY) lookOut();
    else BaseTrapWithAnim::OnCallback(methodID, time);
}
void CannonTrap::FreeTokens() {
    BaseTrapWithAnim::FreeTokens();
    CheckClosestEnemyToken.Cancel();
}

void CannonTrap::describe(Types& types) {
    auto d = types.add<CannonTrap, BaseTrapWithAnim>("CannonTrap");
    FIELD(d, Carriage);
    FIELD(d, VerticalTransform);
    FIELD(d, TubeTransforms);
    FIELD(d, MuzzleEffects);
    d.action("OnCannonShootBullets", &CannonTrap::shootBullets);
}

}  // namespace Mirk
