/*
 * Moves a flyer in two phases: an approach along the middle lane's path until TimeDelta() passes
 * endDelta_, then hovering with dives. place_ stays in the middle lane's space and currentRotation
 * turns it to the faced lane, so a turn changes the rotation and leaves place_ alone. The routine
 * attack() only sets diveTo_ and waits, while OnUpdate moves dive_ towards it. On death the
 * routine and the timers stop, and physics moves the body until onHit.
 */
#include "enemies/flyers/flyingbase.h"
#include "app/events/eventqueue.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/tables.h"
#include "enemies/hitevent.h"
#include "engine/physics/rigidbody.h"
#include "foundation/space/vectors.h"

namespace Mirk {

// ---- its way

void FlyingBase::Reset(int, int enemyID) {
    PathController& lanes = *GameControl::Instance->PathController;
    // The lane handed in is ignored: it comes on the one the player faces.
    const int faced = lanes.CurrentPathIndex();
    currentRotation = LaneRotation(faced);
    BaseEnemy::Reset(faced, enemyID);
    endDelta_ = lanes.CurrentPathways().FlyingPoints.at(size_t(faced));
    startPoint_ = Interpolation(lanes.Path(middleLane), 0);
    endPoint_ = Interpolation(lanes.Path(middleLane), endDelta_);
    place_ = {startPoint_.x, Y, startPoint_.z};
    transform().place(currentRotation * place_, currentRotation);
    AnimationController->IdleEntry.Random();
    MarkAsDead();
}

float FlyingBase::minY() const {  // clear of the far lanes' horizon, and of the display
    const int faced = PathIndex();
    const float progress = TimeDelta();
    // On lane 0 at a progress of 0.5 the floor is 5; a higher YMin wins.
    const float least = faced == 0 && progress < 0.47f ? 7 : faced == 0 && progress < 0.6f ? 5 : faced == 1 && progress < 0.6f ? 3.5f : YMin;
    return std::max(least, YMin);
}
void FlyingBase::bob(float seconds) {
    place_.y += YSpeed * direction_ * seconds;
    // Turns only when heading out of the range: one that is below the floor but climbing goes on
    // climbing, instead of turning each frame.
    if (direction_ < 0 ? place_.y < minY() : place_.y > YMax) direction_ = -direction_;
}
void FlyingBase::OnUpdate(float seconds) {
    if (TimeDelta() <= endDelta_) {
        bob(seconds);
        const vec3 along = lerp(startPoint_, endPoint_, TimeDelta() / endDelta_);
        place_ = {along.x, place_.y, along.z};
        Advance(seconds);
        if (TimeDelta() > endDelta_) {
            // Hovering starts from the place it really reached, bobbed height included. The next
            // frames take the other branch, so attack() starts once.
            endPoint_ = hopTo_ = place_;
            StartCurrentEnumerator(attack());
        }
    } else hover(seconds);
    const vec3 inAir = currentRotation * place_;
    transform().place(dive_ > 0 ? lerp(inAir, TargetPosition(), dive_) : inAir, currentRotation);
}
void FlyingBase::hover(float seconds) {
    const float step = seconds / DeltaTillReachPlayer;
    // With 0.5 seconds for each way, a frame of 0.02 moves the dive by 0.04, clamped at its goal.
    // Hops wait meanwhile, so it returns to where it left.
    dive_ = diveTo_ > dive_ ? std::min(dive_ + step, diveTo_) : std::max(dive_ - step, diveTo_);
    if (dive_ > 0) return;
    if ((hop_ += step) >= 1) {
        hop_ = 0;
        hopFrom_ = hopTo_;
        // Chosen around endPoint_, not around the last hop, so it does not drift away.
        hopTo_ = endPoint_ + vec3(random.insideCircle(), 0);
    }
    place_ = SmoothStep(hopFrom_, hopTo_, hop_);
}
vec3 FlyingBase::GetPositionDeltaAfterTime(float seconds) const {
    // Bobbing is left out, and so is all movement once it hovers.
    return TimeDelta() > endDelta_ ? vec3(0) : currentRotation * (endPoint_ - startPoint_) * (seconds * SpeedModifier * Speed() / endDelta_);
}

// ---- its dives

Routine FlyingBase::attack() {
    while (!levelEnded_) {
        const float pause = random.range(WaitBeforeAttackMin, WaitBeforeAttackMax);
        co_await seconds(pause);
        while (TurnToken.IsRunning()) co_await nextFrame();
        // No dive starts during a turn; the level may have ended in these waits, so it is asked
        // again.
        if (levelEnded_) break;
        AnimationController->SetSpeed(AnimSpeedUpFactor);
        // hover() carries this out frame by frame while the routine waits.
        diveTo_ = 1;
        while (dive_ < 1) co_await nextFrame();
        OnReachedPlayer();
        co_await seconds(SecondsAtPlayer);
        diveTo_ = 0;
        while (dive_ > 0) co_await nextFrame();
        AnimationController->SetSpeed(1);
    }
}
vec3 FlyingBase::TargetPosition() const { return shooter_->Position(); }
void FlyingBase::HurtPlayer() {
    // A dive under way at the level's end still arrives, but does no harm.
    if (!levelEnded_) shooter_->OnHit(DamageToPlayer, "");
}

// ---- it turns after the player

void FlyingBase::OnLaneTransitionFinished(int, int to) {
    if (!IsAlive()) return;
    lane_ = to;
    TurnToken.Cancel();
    TurnToken = CallbackManager::DelayedCallback(this, MID_START_TURN, SecondsUntilTurn, GameTime);
}
void FlyingBase::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_START_TURN: {
        turnFrom_ = currentRotation;  // it may have been on its way to another lane
        // The angle as a count of lanes: 60 degrees with lanes 40 apart is 1.5, which takes 1.125
        // seconds. The minimum avoids a turn of no length.
        const float lanes = glm::degrees(glm::angle(glm::inverse(turnFrom_) * LaneRotation(lane_))) / (LaneYaw(1) - LaneYaw(0));
        TurnToken = CallbackManager::PeriodicCallback(this, MID_TURN, std::max(lanes * SecondsForLane, 0.01f), GameTime);
        return;
    }
    case MID_TURN: currentRotation = blend(turnFrom_, LaneRotation(lane_), time); return;
    }
    BaseEnemy::OnCallback(methodID, time);
}

// ---- its end

void FlyingBase::OnDie() {
    BaseEnemy::OnDie();
    StopCurrentEnumerator();
    FreeTokens();
    // Calls the base version by name, since the override here would switch them all on.
    BaseEnemy::EnableColliders(false);
    Collider* chest = GetCollider(HitTypeEnum::Chest);  // in its middle: a head would move away from it as it turns over
    if (Collider* shape = chest ? chest : GetCollider(HitTypeEnum::Head)) {
        shape->object().setLayer(Layers::OBJECT_LAYER, false);
        shape->setTrigger(false);
        shape->enable(true);
    }
    auto& body = *get<RigidBody>();
    body.setKinematic(false);
    body.addForce(transform().rotation() * vec3(Force, 0, 0));
    DespawnIn(SecondsToFall);
}
void FlyingBase::onHit(Collider&, float) {
    auto& body = *get<RigidBody>();
    // Kinematic marks one that has landed, so only the first touch counts.
    if (IsAlive() || body.kinematic()) return;
    body.setKinematic(true);
    OnHitTheGround();
    DespawnIn(SecondsOnGround);
}

void FlyingBase::onEnable() {
    BaseEnemy::onEnable();
    EventQueue::LaneTransitionListeners.Add(this);
}
void FlyingBase::onDisable() {
    BaseEnemy::onDisable();
    EventQueue::LaneTransitionListeners.Remove(this);
}
void FlyingBase::FreeTokens() {
    BaseEnemy::FreeTokens();
    TurnToken.Cancel();
}

void FlyingBase::describe(Types& types) {
    auto d = types.add<FlyingBase, BaseEnemy>("FlyingBase");
    FIELD(d, AnimationController);
    FIELD(d, Y); FIELD(d, YMin); FIELD(d, YMax); FIELD(d, YSpeed);
    FIELD(d, WaitBeforeAttackMin); FIELD(d, WaitBeforeAttackMax); FIELD(d, DeltaTillReachPlayer);
    FIELD(d, AnimSpeedUpFactor); FIELD(d, SecondsAtPlayer); FIELD(d, SecondsOnGround);
    FIELD(d, Force);
    FIELD(d, DamageToPlayer);
    ACTION(d, WingFlap);
}

}  // namespace Mirk
