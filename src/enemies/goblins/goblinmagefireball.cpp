/*
 * Flies a pooled fireball from one point to another along an arc that a periodic callback draws.
 * Spawn stores both ends and starts that callback, and OnCallback turns its progress into a
 * position. A touch, or an arrow of a fitting type, ends the flight through burst; a flight that
 * runs its full time asks for a delayed despawn instead.
 */
#include "enemies/goblins/goblinmagefireball.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/shooting/arrow.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/effects/passingparticles.h"
#include "enemies/hitevent.h"

namespace Mirk {

void GoblinMageFireBall::Spawn(vec3 startPosition, vec3 endPosition) {
    auto* ball = PoolManagement::ObjectPool::Spawn<GoblinMageFireBall>("Enemies/GoblinMageFireBall", startPosition);
    if (!ball) return;
    ball->startPosition_ = startPosition;
    ball->endPosition_ = endPosition;
    ball->OnMoveToken = CallbackManager::PeriodicCallback(ball, MID_ON_MOVE, Duration, GameTime);
    AudioManagerGenerated::Assets_SoundSFX_mage_fireball_wav.Play();
}
void GoblinMageFireBall::OnCallback(int methodID, float time) {
    if (methodID != MID_ON_MOVE) return BaseBehaviourPoolable::OnCallback(methodID, time);
    // Progress runs to 1 over Duration, and half a sine wave is added to the straight way. At 0.5
    // the sine is 1, so the ball is 4 above the midpoint; at 0 and 1 nothing is added.
    transform().setPosition(lerp(startPosition_, endPosition_, time) + vec3(0, std::sin(time * 180 * radians) * Amplitude, 0));
    if (time >= 1) DespawnUnsafeToken = CallbackManager::DelayedCallback(this, MID_DESPAWN_UNSAFE, 0.2f, GameTime);  // nobody was there
}
void GoblinMageFireBall::onTouch(Collider& other) {
    if (!object().active()) return;
    if (other.get<HitEvent>()) GameControl::Instance->Shooter->OnHit(Damage, "GoblinMage");
    burst();
}
void GoblinMageFireBall::DestroySelf(Arrow& arrow) {
    // Other arrow types leave the ball flying and earn no mission progress.
    if (arrow.Type() != ArrowType::Explosive && arrow.Type() != ArrowType::Fire && arrow.Type() != ArrowType::Frozen) return;
    DailyMissionManager::Consume(AchievementCategoryType::Destroy_Fireball, 1);
    burst();
}
void GoblinMageFireBall::burst() {
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_fireball_hit_wav.Play();
    if (!ParticleName.empty()) PassingParticles::Spawn(ParticleName, transform().position());
    Despawn();
}
void GoblinMageFireBall::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    OnMoveToken.Cancel();
}

void GoblinMageFireBall::describe(Types& types) {
    auto d = types.add<GoblinMageFireBall, BaseBehaviourPoolable, IDestroyableEnemyProjectile>("GoblinMageFireBall");
    FIELD(d, ParticleName);
}

}  // namespace Mirk
