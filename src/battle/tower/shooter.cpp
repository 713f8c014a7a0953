#include "battle/tower/shooter.h"
#include "app/events/eventqueue.h"
#include "battle/gamecontrol.h"
#include "battle/iphysicssystem.h"
#include "battle/lanes.h"
#include "battle/states.h"
#include "battle/tower/tower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/bloodpool.h"
#include "foundation/numbers/mathfhelper.h"

namespace Mirk {

void Shooter::Initialize(GameControl& game) {
    EventQueue::LaneTransitionListeners.Add(this);
    EventQueue::ForceListeners.Add(this);
    EventQueue::WeaponStateListeners.Add(this);
    EventQueue::ArrowListeners.Add(this);
    weapons_.Initialize(game);
    OwnTower->Initialize(*this);
}
void Shooter::Release() {
    EventQueue::LaneTransitionListeners.Remove(this);
    EventQueue::ForceListeners.Remove(this);
    EventQueue::WeaponStateListeners.Remove(this);
    EventQueue::ArrowListeners.Remove(this);
    weapons_.Release();
}

// ---- the bow

void Shooter::OnWeaponStateChanged(WeaponState state) {
    if (state != WeaponState::Pulled || status_ == CharacterStatusEnum::Dead) return;
    status_ = CharacterStatusEnum::Shooting;
    Anim->stop();
    Anim->soften(0.12f);
    ForceShooterState(vec3(0));
}
void Shooter::OnForceChanged(vec3 force) {
    if (status_ == CharacterStatusEnum::Shooting) ForceShooterState(force);
}
void Shooter::ForceShooterState(vec3 force) {  // the clip is a strip from 65 degrees down to 60 up; it stands still
    AnimationState* aim = Anim->state(AimAnimName);
    if (!aim) return;
    aim->layer = 1;
    aim->speed = 0;
    aim->weight = 1;
    aim->enabled = true;
    aim->setNormalizedTime(clamp01(MathfHelper::Percentage(IPhysicsSystem::GetAnimAngle(force), -65, 60)));
}
void Shooter::OnArrowShoot(Arrow*) {
    if (status_ == CharacterStatusEnum::Dead) return;
    status_ = CharacterStatusEnum::Normal;
    Anim->stop();
    Anim->play(ShootingAnimName);
    Anim->crossFadeQueued(IdleAnimName);
    AudioManagerGenerated::Assets_Resources_SoundSFX_BOW_Release_Arrow_mono_wav.Play();
}

void Shooter::OnLaneTransitionChanged(int from, int to, float percentage) {
    transform().setRotation(blend(LaneRotation(from), LaneRotation(to), percentage));
}

// ---- harm

void Shooter::OnHit(int damage, std::string_view) {
    if (!IsAlive()) return;
    hp_ -= damage;
    if (IsAlive()) return;
    EventQueue::NotifyOnStateChanged(ShooterState::Died);
    die(DeathAnimName);
}
void Shooter::OnFall() { BloodPool::Spawn(Position()); }
void Shooter::OnExplosion() {
    hp_ = 0;
    die(ExplosionAnimName);
}
void Shooter::die(const std::string& clip) {
    status_ = CharacterStatusEnum::Dead;
    Anim->stop();
    Anim->crossFade(clip);
}

void Shooter::describe(Types& types) {
    auto d = types.add<Shooter, BaseBehaviour>("Shooter");
    FIELD(d, Kind);
    FIELD(d, ShootingPositionTransform);
    FIELD(d, Target);
    FIELD(d, Anim);
    FIELD(d, OwnTower);
    FIELD(d, ShootingAnimName);
    FIELD(d, IdleAnimName);
    FIELD(d, AimAnimName);
    FIELD(d, DeathAnimName);
    FIELD(d, ExplosionAnimName);
    FIELD(d, PainAnimName);
}

}  // namespace Mirk
