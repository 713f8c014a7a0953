/*
 * Flies a pooled bolt from where it was spawned to a moving enemy and leaves it sticking in him.
 * Reset starts the flight at once or after a delay; from then on fly runs on each update until the
 * bolt arrives or the enemy is gone. Two tokens hold the delay and the flight.
 */
#include "battle/abilities/ballista.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"

namespace Mirk {

void Ballista::Reset(BaseEnemy& enemy, float delay, float speedModifier) {
    enemy_ = &enemy;
    target_ = enemy.GetNonTowerAbilityTransform();
    // Not each enemy has a special place to be hit; his own transform serves then.
    if (!target_) target_ = &enemy.transform();
    start_ = transform().position();
    speedModifier_ = speedModifier;
    BallistaAnimation->play("fly");
    if (delay <= 0) return launch();
    AfterShootDelayToken = CallbackManager::DelayedCallback(this, MID_AFTER_SHOOT_DELAY, delay, GameTime);
}
void Ballista::launch() {
    AudioManagerGenerated::Assets_SoundSFX_WHOOSH_Wide_Slow_stereo_wav.Play();
    flight_ = 0;
    OnUpdateToken = CallbackManager::OnUpdate(this, MID_ON_UPDATE, GameTime);
}
void Ballista::fly(float seconds) {
    if (!enemy_ || !enemy_->object().active() || !target_) return Despawn();  // he has gone meanwhile
    const vec3 to = target_->position();
    // The flight is a share of the way to where the target is now, so its time doesn't depend on
    // the distance. With Speed 2, modifier 1 and steps of 0.25 s the share goes 0, 0.5, 1, and the
    // third update arrives. Arrival returns before lookAt, which has no direction once both places
    // are the same.
    transform().setPosition(lerp(start_, to, std::min(flight_, 1.f)));
    if (flight_ >= 1) return arrive();
    transform().lookAt(to);
    flight_ += Speed * seconds * speedModifier_;
}
void Ballista::arrive() {
    // The flight ends before the hit, or the next update would move the stuck bolt again.
    OnUpdateToken.Cancel();
    const bool shows = enemy_->DieBallista(this);
    if (!object().active()) return;  // he had no use for it
    object().setParent(&target_->object());
    if (!shows) return;
    AudioManagerGenerated::Assets_SoundSFX_ARROW_Hit_Metal_Armor_stereo_wav.Play();
    AudioManagerGenerated::Assets_SoundSFX_ARROW_Hit_Body_stereo_wav.Play();
    enemy_->Bleed(transform().position());
    BallistaAnimation->crossFade("hit");
}

void Ballista::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_AFTER_SHOOT_DELAY: return launch();
    case MID_ON_UPDATE: return fly(time);
    default: return BaseBehaviourPoolable::OnCallback(methodID, time);
    }
}
void Ballista::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    AfterShootDelayToken.Cancel();
    OnUpdateToken.Cancel();
}
void Ballista::OnDespawn() {
    object().setParent(nullptr);
    transform().setLocalScale(1);  // the body in which it stuck has shrunk away
}

void Ballista::describe(Types& types) {
    auto d = types.add<Ballista, BaseBehaviourPoolable>("Ballista");
    FIELD(d, Speed);
    FIELD(d, BallistaAnimation);
}

}  // namespace Mirk
