/*
 * Takes an arrow from the pool, flies it along a precomputed path and settles what it meets. Spawn
 * prepares it and announces it, after which a callback on game time drives fly until a hit or the
 * end of the path leads to deactivate. Collisions only record what was struck and whether the
 * arrow vanishes; the sound, the event, the fading and the field left behind are all derived from
 * that record afterwards. It must therefore stay intact until deactivate is done. A shared list
 * holds the arrows in flight.
 */
#include "battle/shooting/arrow.h"
#include "app/events/eventqueue.h"
#include "battle/gamecontrol.h"
#include "battle/lanes.h"
#include "battle/level/scenemanager.h"
#include "battle/tables.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/effects/hiteffect.h"
#include "enemies/fields/explosionfield.h"
#include "enemies/hitevent.h"
#include "enemies/idestroyableenemyprojectile.h"
#include "foundation/lists/bufferedlist.h"
#include "foundation/scene/casts.h"
#include "foundation/scene/layers.h"

namespace Mirk {

// ---- all of them

namespace {
// Initialised at compile time, so it does not depend on the order in which static objects are
// constructed.
constinit BufferedList<Ref<Arrow>> inUse;
}
std::span<const Ref<Arrow>> ArrowManager::InUsedArrows() { return inUse; }
void ArrowManager::Clear() { inUse.Clear(); }
void ArrowManager::Add(Arrow& arrow) {
    inUse.Add(&arrow);
    EventQueue::NotifyOnArrowShoot(&arrow);
}
void ArrowManager::Remove(Arrow& arrow) {
    // The end is told only if the arrow was still listed, so a second removal, or one after Clear,
    // stays silent.
    if (inUse.Remove(&arrow)) EventQueue::NotifyOnArrowFinished(&arrow);
}

// ---- launch

Arrow* Arrow::Spawn(vec3 position, ArrowType type, vec3 force, int lane) {
    // Entries are found by the enum's value, so the table must keep the enum's order; at() throws
    // for a type beyond its end.
    const ArrowData& data = ArrowDatabase::Instance().Arrows.at(size_t(type));
    quat rotation = LaneRotation(lane);
    auto* arrow = PoolManagement::ObjectPool::Spawn<Arrow>(data.ArrowPaths.at(size_t(SceneManager::Instance->PathIndexToUse)),
                                                           position, nullptr, rotation);
    if (!arrow) return nullptr;
    arrow->type_ = type;
    arrow->hitLayers_ = type == ArrowType::ArmorPiercing ? Layers::PIERCING_LAYER_HIT_MASK_3D : Layers::PROJECTILE_LAYER_HIT_MASK_3D;
    // Lane, rotation and mask must be set before Launch, which places and turns the arrow by them.
    arrow->lane_ = lane;
    arrow->laneRotation_ = rotation;
    Color c = data.LineColor;
    arrow->Trail->startColor = {c.r, c.g, c.b, 0.42f};
    arrow->Trail->endColor = {c.r, c.g, c.b, 0};
    arrow->Launch(force);
    EventQueue::KillCamListeners.Add(arrow);  // first: the kill camera may follow it from here on
    ArrowManager::Add(*arrow);
    DailyMissionManager::Consume(data.ShootType, 1);
    return arrow;
}

void Arrow::Launch(vec3 force) {
    position_ = transform().position();
    // Only the first call of fly sees this point: it moves into before2_ there, and the next call
    // replaces it with the real start.
    before_ = before2_ = position_ - laneRotation_ * force;  // it also meets what stands close behind the bow
    physic_.Setup(position_, force, laneRotation_);
    turn(physic_.Angles[0]);
    time_ = 0;
    // With a horizontal force of -23 the body is 2.3 / 23 = 0.1 seconds ahead.
    lead_ = Ahead / std::fabs(force.x);
    placeBody();
    over_ = vanishes_ = false;
    OnUpdateToken = CallbackManager::OnUpdate(this, MID_ON_UPDATE, GameTime);
    flight_ = AudioManagerGenerated::Archer_flight.Play(transform());
}
void Arrow::turn(float angle) { transform().setRotation(laneRotation_ * turnAbout({0, 0, 1}, angle)); }
void Arrow::placeBody() {
    if (time_ >= CatchesUp) return Body->transform().setLocalPosition(vec3(0));
    // The lead shrinks evenly: of 0.1 seconds, 0.05 are left after 0.2 seconds, and none after
    // 0.4.
    float lead = lead_ * (1 - time_ / CatchesUp);
    Body->transform().setPosition(physic_.At(std::min((time_ + lead) / physic_.TimeOfFlight, 1.f)));
}
void Arrow::CalculateCollision() { physic_.CalculateCollision(laneRotation_, {0.1f, 0.05f, 0}, {0.35f, 0, 0}); }

// ---- flight

void Arrow::fly(float seconds) {
    // A step without time would push the same position into both earlier points and shorten the
    // stretch that look() searches.
    if (seconds <= 0) return;
    // Set in the previous call, so the last point of the path was still searched for hits and
    // shown before the arrow ends.
    if (over_) return deactivate();
    before2_ = before_;
    before_ = position_;
    float share = std::min(time_ / physic_.TimeOfFlight, 1.f);
    position_ = physic_.At(share);
    // If OnCollision returns false, the search runs again from the same points. An override that
    // does so must keep Meet from reporting the same hit, or the loop does not end.
    while (CastHit hit = look()) {
        // The visible body may still be ahead; it goes back to the arrow, which is placed at the
        // hit.
        Body->transform().setLocalPosition(vec3(0));
        bool over = OnCollision(hit);
        playHitSound();
        // Sound and event both read what was struck, so they come before the two references are
        // cleared.
        EventQueue::NotifyOnArrowCollision(this, met());
        if (over || vanishes_) return deactivate();
        hitInterface_ = nullptr;  // it went through
        destroyable_ = nullptr;
    }
    if (time_ > 0) {  // before that it has come from nowhere
        // Turned back into the lane's space, where the flight lies in the x-y plane and one angle
        // describes it.
        vec3 way = glm::inverse(laneRotation_) * (position_ - before2_);
        turn(std::atan2(way.y, way.x) * degrees);
    }
    transform().setPosition(position_);
    placeBody();
    time_ += GameControl::Instance->SpeedUpFactor * seconds;
    over_ = share >= 1;  // the path ends without a hit
}

ArrowCollisionType Arrow::met() const {
    return hitInterface_ ? ArrowCollisionType::Enemy : destroyable_ ? ArrowCollisionType::Projectile : ArrowCollisionType::Ground;
}
void Arrow::playHitSound() {
    using Sounds = AudioManagerGenerated;
    if (hitInterface_) {
        HitTypeEnum zone = hitInterface_->HitType;
        // A shield over the head sounds like wood and does not count as a head shot; the bare head
        // gets the body's sound and its own.
        bool shield = zone == HitTypeEnum::Shield || zone == HitTypeEnum::ChestShield || zone == HitTypeEnum::HeadShield;
        (shield ? Sounds::Assets_SoundSFX_ARROW_Hit_Wood_Shield_stereo_wav : Sounds::Assets_SoundSFX_ARROW_Hit_Body_stereo_wav).Play();
        if (zone == HitTypeEnum::Head) Sounds::Archer_head_shot.Play();
    } else if (!destroyable_) {
        OnGroundHitSound();
    }
}
void Arrow::OnGroundHitSound() { AudioManagerGenerated::Assets_SoundSFX_THUD_Bright_01_mono_wav.Play(); }

// Over the last frame, and if nothing was met, over the last two: an enemy may have moved across its way meanwhile.
CastHit Arrow::look() const {
    // The rotation is still that of the previous frame, because fly turns the arrow only after the
    // search.
    vec3 down = transform().rotation() * TipDown, up = transform().rotation() * TipUp;
    for (vec3 from : {before_, before2_})
        if (CastHit hit = Meet(from + down, position_ + down, from + up, position_ + up)) return hit;
    return {};
}
CastHit Arrow::Meet(vec3 fromA, vec3 toA, vec3 fromB, vec3 toB) const {
    return LinecastClosest3D(fromA, toA, fromB, toB, hitLayers_).ClosestHit();
}

bool Arrow::OnCollision(const CastHit& hit) {
    // leaveField reads this position later, so an explosion or field starts at the point of
    // impact.
    transform().setPosition(hit.point);
    SceneObject& target = hit.collider->object();
    if (auto* zone = target.get<HitEvent>()) {
        // Set before OnArrowHit, so that the zone finds itself in Hit() when it examines the
        // arrow.
        hitInterface_ = zone;
        zone->OnArrowEffect(hit.point);
        object().setParent(&target);
        if (zone->OnArrowHit(*this)) DestroySelf();
    } else if (auto* thrown = target.get<IDestroyableEnemyProjectile>()) {
        destroyable_ = thrown;
        thrown->DestroySelf(*this);
        DestroySelf();
    } else {
        HitEffectManager::SpawnEffect(hit.point, lane_);
    }
    return true;
}

// ---- its end

void Arrow::deactivate() {
    OnUpdateToken.Cancel();
    flight_.Stop(0.05f);
    ArrowManager::Remove(*this);
    FadeOutTrail(vanishes_);
    // Asked first: an arrow that vanishes may have struck an enemy too, and must not stay on its
    // body.
    if (vanishes_) show(0);
    else if (hitInterface_) FadeOutOnly();  // it goes with the enemy's body
    else PrepareDespawn();
    // Also reached when the path ends without a hit; the explosion then gets no zone.
    leaveField();
}
void Arrow::leaveField() {
    vec3 place = transform().position();
    switch (type_) {
    case ArrowType::Explosive: return ExplosionField::Spawn(place, lane_, hitInterface_.get());
    // Fire does both: it explodes, then falls through to leave a field as well.
    case ArrowType::Fire: ExplosionField::Spawn(place, lane_, hitInterface_.get()); [[fallthrough]];
    case ArrowType::Electric: case ArrowType::Frozen: return BaseFieldEffect::Spawn(type_, place, lane_);
    case ArrowType::ArmorPiercing: return HitEffect::OnHit(HitEffectTypeEnum::ArmorPiercer, place);
    case ArrowType::Normal: case ArrowType::Spade: return;
    }
}

void Arrow::OnKillCamChanged(Arrow* arrow, KillCamState state) {
    if (arrow == this) Trail->enable(state == KillCamState::None);
}
void Arrow::Free() {
    BaseArrow::Free();
    // Spawn does not reset these. With an old zone left in it, a reused arrow would report a hit
    // on the ground as one on an enemy.
    hitInterface_ = nullptr;
    destroyable_ = nullptr;
}
// A hit made it a child of its target; it must not go on moving with that.
void Arrow::OnDespawn() { object().setParent(nullptr); }
void Arrow::OnDestroyEvent() { EventQueue::KillCamListeners.Remove(this); }
void Arrow::FreeTokens() {
    BaseArrow::FreeTokens();
    OnUpdateToken.Cancel();
}
void Arrow::OnCallback(int methodID, float time) {
    if (methodID == MID_ON_UPDATE) fly(time);
    else BaseArrow::OnCallback(methodID, time);
}

void Arrow::describe(Types& types) {
    auto d = types.add<Arrow, BaseArrow>("Arrow");
    FIELD(d, KillCam);
}

}  // namespace Mirk
