/*
 * Turns the player's pull, aim and release, and the enemies' blows, into the archer's clips,
 * sounds and health. status_ ties it together: a pull sets Shooting, a shot or an eased bow goes
 * back to Normal, a blow sets Pain, and Dead is final. Initialize must come first, as the later
 * steps need gameControl_, the weapons and the tower. What takes time runs under four tokens,
 * whose callbacks arrive in OnCallback.
 */
#include "battle/tower/shooter.h"
#include "app/events/eventqueue.h"
#include "battle/gamecontrol.h"
#include "ui/effects/hpbargui.h"
#include "battle/iphysicssystem.h"
#include "battle/lanes.h"
#include "battle/states.h"
#include "battle/tables.h"
#include "battle/tower/chosenbow.h"
#include "battle/tower/shooters.h"
#include "battle/tower/tower.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/bloodpool.h"
#include "foundation/numbers/mathfhelper.h"

namespace Mirk {

void Shooter::Initialize(GameControl& game) {
    gameControl_ = &game;
    Join();
    weapons_.Initialize(game);
    OwnTower->Initialize(*this);
    abilities_.Initialize(*this);
    ShowChosenBow(Anim->object(), Kind);
    if (Arms) Anim->neverSoften(*Arms->Nock->parent());  // the bow
    // Set directly and not through setHP, so that neither a bar nor the healing starts here.
    hp_ = BaseHP();
    HPRegenAmount = PurchaseItemDatabase::HPRegen();
}
void Shooter::Release() {
    Leave();
    weapons_.Release();
    abilities_.Release();
    HPBarGUI::Despawn(hpGUI_);
    FreeTokens();
}
// Run on death, release and disabling, so that no pending callback makes him aim, heal or fall
// afterwards.
void Shooter::FreeTokens() {
    RestoreShootingStateToken.Cancel();
    HPRegenToken.Cancel();
    FallToken.Cancel();
    TireToken.Cancel();
}

void Shooter::OnLevelStarted() { abilities_.SetActive(true); }
void Shooter::OnLevelEnded(LevelEndType) {
    abilities_.SetEnabled(false);
    HPRegenToken.Cancel();
    HPBarGUI::Despawn(hpGUI_);
    OwnTower->FreeHPGUI();
    if (status_ == CharacterStatusEnum::Shooting || RestoreShootingStateToken.IsRunning()) StopAll();  // nobody will let that arrow go
}

void Shooter::OnCallback(int methodID, float share) {
    switch (methodID) {
    // After the pain he aims with the force that holds now, not the one from before the blow.
    case MID_RESTORE_SHOOTING_STATE: return takeAim(gameControl_->PhysicsSystem->Force());
    case MID_HPREGEN: return heal();
    case MID_TIRE:
        // Squared, so that he tires slowly at first: after 3 of the 6 seconds the weight is 0.25.
        if (auto* tired = Anim->state(TiredAnimName)) tired->weight = share * share;
        return;
    // Falls ever faster, as a body does: from a floor at 10 he is at 7.5 after half the time and
    // at 0 at its end.
    case MID_FALL: return transform().setPosition({0, floor_ * (1 - share * share), 0});
    }
}

// ---- the bow

void Shooter::OnWeaponStateChanged(WeaponState state) {
    creak_.Stop(0.05f);
    creaks_ = false;
    if (status_ == CharacterStatusEnum::Dead) return;
    // No direction is known yet, so the aim begins level, with the weapon's force along x alone.
    if (state == WeaponState::Pulled) takeAim({weapons_.SelectedWeapon()->Force, 0, 0});
    if (state != WeaponState::Prepared) return;
    // Prepared during an aim, or during a pain that would lead back to one, means that the pull
    // was given up: the bow is eased.
    if (status_ == CharacterStatusEnum::Shooting || RestoreShootingStateToken.IsRunning()) StopAll();
    else if (weapons_.HasAnyArrow()) AudioManagerGenerated::Archer_nock.Play();
}
// Begins an aim, from a pull or after pain. The aim clip lies on layer 1, the string mixes in on
// 2, and breath and tiredness are added on 3, so they play together. The stop comes first, or it
// would end the clips started here.
void Shooter::takeAim(vec3 force) {
    RestoreShootingStateToken.Cancel();
    status_ = CharacterStatusEnum::Shooting;
    Anim->stop();
    Anim->soften(0.12f);
    ForceShooterState(force);
    if (auto* string = playOver(PullingAnimName, 2, AnimationBlend::Mix)) string->realTime = time.delta == 0;  // in a lesson
    playOver(BreathAnimName, 3, AnimationBlend::Add);
    if (auto* tired = playOver(TiredAnimName, 3, AnimationBlend::Add)) tired->weight = 0;
    TireToken.Cancel();
    TireToken = CallbackManager::PeriodicCallback(this, MID_TIRE, 6, GameTime);
}
// Gives null where the archer has no such clip, so callers must test the result before they use
// it.
AnimationState* Shooter::playOver(const std::string& clip, int layer, AnimationBlend blend) {
    AnimationState* state = Anim->state(clip);
    if (!state) return nullptr;
    state->layer = layer;
    state->blend = blend;
    state->time = 0;
    state->speed = 1;
    state->enabled = true;
    return state;
}
void Shooter::OnForceChanged(vec3 force) {
    if (status_ != CharacterStatusEnum::Shooting) return;
    ForceShooterState(force);
    // The exchange marks this pull as heard: the creak starts with the first change of force and
    // not again until the weapon's state changes.
    if (!std::exchange(creaks_, true)) creak_ = AudioManagerGenerated::Archer_draw.Play();  // a finger on a button pulls no string
}
void Shooter::ForceShooterState(vec3 force) {  // the clip is a strip from 65 degrees down to 60 up; it stands still
    if (Arms) Arms->Aim(force);
    AnimationState* aim = Anim->state(aimClip());
    if (!aim) return;
    aim->layer = 1;
    aim->speed = 0;
    aim->weight = 1;
    aim->enabled = true;
    // Maps -65 to the clip's start and 60 to its end: an angle of 0 gives 65 / 125 = 0.52. Steeper
    // angles stay at the ends.
    aim->setNormalizedTime(clamp01(MathfHelper::Percentage(IPhysicsSystem::GetAnimAngle(force), -65, 60)));
}
void Shooter::OnArrowShoot(Arrow*) {
    if (status_ == CharacterStatusEnum::Dead) return;
    // Must precede the cross fades, since endAim stops all clips.
    endAim();
    if (Arms) Arms->LetGo();
    Anim->crossFade(shootingClip(), 0.15f);  // out of his aim
    Anim->crossFadeQueued(idleClip());
    AudioManagerGenerated::Assets_Resources_SoundSFX_BOW_Release_Arrow_mono_wav.Play();
}
// Shares endAim with a shot, but Ease keeps the hand on the string while the bow relaxes.
void Shooter::StopAll() {
    if (status_ == CharacterStatusEnum::Dead) return;
    endAim();
    if (Arms) Arms->Ease();
    Anim->crossFade(idleClip());
    AnimationState* string = playOver(PullingAnimName, 2, AnimationBlend::Mix);
    if (!string) return;
    // The pulling clip runs backward from its end, which takes the string from the full bow to its
    // rest.
    string->setNormalizedTime(1);
    string->speed = -1;
}
void Shooter::endAim() {
    creak_.Stop(0.05f);
    RestoreShootingStateToken.Cancel();
    status_ = CharacterStatusEnum::Normal;
    // The clips that can follow an aim take the game's present speed here; one that he lacks is
    // skipped.
    for (const std::string& clip : {shootingClip(), IdleAnimName, WatchAnimName})
        if (auto* state = Anim->state(clip)) state->speed = gameControl_->SpeedUpFactor;
    Anim->stop();
}

const std::string& Shooter::idleClip() const {
    return OwnTower->EnemiesOnTower().empty() || !Anim->state(WatchAnimName) ? IdleAnimName : WatchAnimName;
}
// A running shot isn't cut short, and aim, pain and death keep their own clips.
void Shooter::OnTowerEnemyCountChanged(int) {
    if (status_ == CharacterStatusEnum::Normal && !Anim->playing(shootingClip())) Anim->crossFade(idleClip());
}

void Shooter::OnLaneTransitionChanged(int from, int to, float percentage) {
    transform().setRotation(blend(LaneRotation(from), LaneRotation(to), percentage));
}

// ---- health

int Shooter::BaseHP() const { return Shooters::Instance().HPs.at(size_t(Kind)); }

// Health is stored even when play is over; the bar and the healing follow only during play. The
// timer starts at full health too, and heal() then cancels it at its first call.
void Shooter::setHP(int hp) {
    hp_ = hp;
    if (!gameControl_->IsPlaying()) return;  // a late missile brings no bar over the result
    OnHPChanged(hp, BaseHP());
    if (hp > 0 && HPRegenAmount > 0 && !HPRegenToken.IsRunning())
        HPRegenToken = CallbackManager::RepeatCallback(this, MID_HPREGEN, 1);  // in real time
}
void Shooter::OnHPChanged(int current, int max) {
    if (current <= 0) return;
    // The bar appears with the first loss and then stays, so a refill is seen on it.
    if (!hpGUI_ && current < max) hpGUI_ = HPBarGUI::Spawn(*HPTransform, float(max));
    if (hpGUI_) hpGUI_->SetCurrentHP(float(current));
}
void Shooter::RefillHP() {
    if (IsDamaged()) AudioManagerGenerated::Battle_heal.Play();
    setHP(BaseHP());
}
void Shooter::heal() {
    const bool defendsHimself = weapons_.HasAnyArrow();  // else an enemy who bites more slowly than he heals would never end a run
    // With 98 of 100 and 5 to regain he gets 100, and the next line ends the timer. Without arrows
    // the timer runs on, so healing resumes once he has some.
    if (IsAlive() && IsDamaged() && defendsHimself) setHP(std::min(hp_ + toInt(HPRegenAmount), BaseHP()));
    if (!IsAlive() || !IsDamaged()) HPRegenToken.Cancel();
}

// ---- harm

void Shooter::OnHit(int damage, std::string_view) {
    // Both tests are needed: OnKill makes him Dead without lowering hp_.
    if (!IsAlive() || status_ == CharacterStatusEnum::Dead || !gameControl_->IsPlaying()) return;  // what still flies after the end is harmless
    setHP(hp_ - damage);
    if (IsAlive()) return suffer();
    EventQueue::NotifyOnStateChanged(ShooterState::Died);
    OnDie();
}
void Shooter::suffer() {
    BloodPool::Spawn(Position());
    HitSound.Play(nullptr);
    if (Arms) Arms->LetGo();
    Anim->stop();
    Anim->crossFade(PainAnimName);
    AnimationState* pain = Anim->state(PainAnimName);
    // Must be read before the status and the token change. The running token counts too: a second
    // blow during the pain finds the status at Pain, yet he still goes back to his aim.
    bool wasShooting = status_ == CharacterStatusEnum::Shooting || RestoreShootingStateToken.IsRunning();
    status_ = CharacterStatusEnum::Pain;
    RestoreShootingStateToken.Cancel();
    // Who wasn't aiming falls back to idling after the pain; who was aims again once the clip's
    // length has passed, or without delay if there is no such clip.
    if (!wasShooting) Anim->crossFadeQueued(idleClip());
    else RestoreShootingStateToken = CallbackManager::DelayedCallback(this, MID_RESTORE_SHOOTING_STATE, pain ? pain->length() : 0);
}

// An end without blows: hp_ keeps its value, so afterwards status_ alone tells that he is dead.
void Shooter::OnKill() {
    if (status_ != CharacterStatusEnum::Dead) OnDie();
}
void Shooter::OnFall() { BloodPool::Spawn(Position()); }
void Shooter::OnHitTheGround() { AudioManagerGenerated::Archer_fall.Play(); }
void Shooter::OnExplosion() {
    hp_ = 0;
    // Must come before the fall is scheduled, because die() cancels FallToken with the others.
    die(ExplosionAnimName);
    AnimationState* fall = Anim->state(ExplosionAnimName);
    if (!fall) return;
    fall->speed = gameControl_->SpeedUpFactor;
    floor_ = transform().position().y;
    // He lands when 80% of the clip has played: a clip of 2 s at double speed gives 0.8 s.
    float untilGround = fall->length() * 0.8f / fall->speed;
    FallToken = CallbackManager::PeriodicCallback(this, MID_FALL, untilGround, GameTime);
}
void Shooter::die(const std::string& clip) {
    // The cry is heard once, even if a second end, such as an explosion after a kill, still
    // changes the clip.
    if (std::exchange(status_, CharacterStatusEnum::Dead) != CharacterStatusEnum::Dead) DeathSound.Play(nullptr);
    creak_.Stop(0.05f);
    FreeTokens();
    HPBarGUI::Despawn(hpGUI_);
    if (Arms) Arms->LetGo();
    Anim->stop();
    Anim->crossFade(clip);
}

void Shooter::describe(Types& types) {
    auto d = types.add<Shooter, BaseBehaviour>("Shooter");
    FIELD(d, Kind);
    FIELD(d, ShootingPositionTransform);
    FIELD(d, Target);
    FIELD(d, VampireTargetTransform);
    FIELD(d, HPTransform);
    FIELD(d, Anim);
    FIELD(d, Arms);
    FIELD(d, OwnTower);
    FIELD(d, TowerAbility);
    FIELD(d, NonTowerAbility);
    FIELD(d, ShootingAnimName);
    FIELD(d, IdleAnimName);
    FIELD(d, AimAnimName);
    FIELD(d, DeathAnimName);
    FIELD(d, ExplosionAnimName);
    FIELD(d, PainAnimName);
    FIELD(d, HitSound);
    FIELD(d, DeathSound);
    ACTION(d, OnFall);
    // The clip event goes by this name, which differs from the method's; a change here must be
    // made in the clips too.
    d.action("HitTheGround", &Shooter::OnHitTheGround);
}

}  // namespace Mirk
