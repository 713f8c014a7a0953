/*
 * Runs a field's life on timers: Lie starts them, and OnCallback turns each into sinking, growing,
 * biting or vanishing. From begin() on, the FieldTracker asks CheckForCollision about enemies,
 * which fills enemies_; bite() and End() work through that list. Subclasses extend Lie, Go and
 * Free and call the base versions, and Free lets go of whoever is still held.
 */
#include "enemies/fields/basefieldeffect.h"
#include "battle/gamecontrol.h"
#include "battle/lanes.h"
#include "battle/level/playbalancer.h"
#include "battle/tables.h"
#include "enemies/baseenemy.h"
#include "enemies/fields/fieldtracker.h"
#include "engine/physics/physics.h"
#include "engine/render/particlesystem.h"
#include "foundation/lists/listpool.h"
#include "foundation/scene/casts.h"
#include "foundation/scene/layers.h"

namespace Mirk {

void BaseFieldEffect::MirkAwake() {
    BaseBehaviourPoolable::MirkAwake();
    // show() overwrites the intensity, so the template's value is kept as the full one.
    if (Glow) fullGlow_ = Glow->intensity;
}
const ArrowData& BaseFieldEffect::effect() const { return ArrowDatabase::Instance().Get(int(kind_.Arrow)); }

BaseFieldEffect* BaseFieldEffect::make(ArrowType arrow, vec3 place) {
    return PoolManagement::ObjectPool::Spawn<BaseFieldEffect>(*ArrowDatabase::Instance().Get(int(arrow)).ParticlePath, place);
}
void BaseFieldEffect::Spawn(ArrowType arrow, vec3 place, int lane) {
    if (auto* field = make(arrow, place)) field->Lie(lane);
}

// ---- its time

void BaseFieldEffect::Lie(int lane) {
    lane_ = lane;
    transform().setRotation(LaneRotation(lane));
    from_ = transform().position();
    ground_ = Ground();
    sunk_ = 0;
    if (kind_.Sinks) SinkToken = CallbackManager::PeriodicCallback(this, MID_SINK, SinksIn, GameTime);
    LookToken = CallbackManager::PeriodicCallback(this, MID_GROW, GrowsIn, GameTime);

    const ArrowData& data = effect();
    DespawnUnsafeToken = CallbackManager::DelayedCallback(this, MID_DESPAWN_UNSAFE, data.EffectDuration, GameTime);
    // Go is early by GoesIn, so that the vanishing is over as the despawn comes: with a duration
    // of 5 seconds it runs at 4.2. A Lasts above 0 is taken as it is.
    GoToken = CallbackManager::DelayedCallback(this, MID_GO, kind_.Lasts > 0 ? kind_.Lasts : data.EffectDuration - GoesIn, GameTime);
    const float tick = data.ParticleDamageTick * GameControl::Instance->PlayBalancer->ParticleTickModifier();
    if (kind_.Bites) BiteToken = CallbackManager::RepeatCallback(this, MID_BITE, tick, GameTime);
    // Comes last, since Track asks about the enemies at once and may call OnStartEffect before it
    // returns.
    if (kind_.ActsFrom > 0) BeginToken = CallbackManager::DelayedCallback(this, MID_BEGIN, kind_.ActsFrom, GameTime);
    else begin();
}
vec3 BaseFieldEffect::Ground() const {
    constexpr float depth = 10;  // of a gap
    vec3 place = transform().position();
    // Starts 0.1 higher, so that a place right on the ground still finds it; where the ray meets
    // nothing, the height becomes -10.
    CastHit ground = physics().ray(place + vec3(0, 0.1f, 0), {0, -1, 0}, 15, Layers::GROUND_LAYERMASK, Triggers::Ignore);
    return ground ? ground.point : vec3(place.x, -depth, place.z);
}
void BaseFieldEffect::begin() { GameControl::Instance->FieldTracker->Track(*this, kind_.Type, lane_); }
void BaseFieldEffect::End() {
    if (!GameControl::Instance) return enemies_.Clear();  // the level is over, and nobody is left to be let go
    GameControl::Instance->FieldTracker->UnTrack(*this);
    while (enemies_.Length()) {
        // Each enemy leaves the list before its effect stops, so a second End finds nobody to stop
        // again.
        Ref<BaseEnemy> enemy = enemies_.Pop();
        if (enemy) OnStopEffect(*enemy);
    }
}
void BaseFieldEffect::Go() {
    auto particles = ListPool<ParticleSystem*>::Get();
    object().getAllInChildren(*particles);
    for (ParticleSystem* system : *particles) system->stop(false);
    LookToken.Cancel();
    LookToken = CallbackManager::PeriodicCallback(this, MID_VANISH, GoesIn, GameTime);
}
void BaseFieldEffect::show(float share, float sunk) {
    if (Glow) Glow->intensity = fullGlow_ * share;
    if (!Body) return;
    // Grows fast, then slower: half the time gives 0.75 of the size. While the body sinks, its
    // size stays.
    if (!sunk) Body->setLocalScale(vec3(share * (2 - share)));
    sunk_ = sunk;
    placeBody();
}
void BaseFieldEffect::placeBody() {
    // Undoes the height of the field itself, so the body lies on the ground while the field is
    // still in the air: 3 above it gives -3.
    if (Body) Body->setLocalPosition({0, ground_.y - transform().position().y - sunk_ * Height, 0});
}
void BaseFieldEffect::Stop() {
    BiteToken.Cancel();
    GoToken.Cancel();
    Go();
}
void BaseFieldEffect::Free() {
    BaseBehaviourPoolable::Free();
    End();
}

// ---- who is in it

bool BaseFieldEffect::CheckForCollision(BaseEnemy& enemy) {
    constexpr float tall = 2.5f;  // whoever is struck in the head is in it, too
    const vec3 place = transform().position(), other = enemy.transform().position();
    // Measures from the nearest point of a column 2.5 high over the enemy's position: with the
    // field 1.5 above that, only the distance across counts; at 4 above, 1.5 of height counts too.
    if (PointOnSphere(place, {other.x, std::clamp(place.y, other.y, other.y + tall), other.z}, kind_.Radius)) {
        if (!enemies_.Contains(&enemy)) {
            // Listed before OnStartEffect, so a question asked meanwhile does not start the effect
            // again.
            enemies_.Add(&enemy);
            OnStartEffect(enemy);
        }
        return true;
    }
    // Nearer to the origin than the field counts as passed; an enemy outside but farther out stays
    // in the list.
    bool hasPassed = glm::length(vec2(other.x, other.z)) < glm::length(vec2(place.x, place.z));
    if (hasPassed && kind_.LetsGo && enemies_.Remove(&enemy)) OnStopEffect(enemy);
    return false;
}
void BaseFieldEffect::Know(BaseEnemy& enemy) { enemies_.Add(&enemy); }
void BaseFieldEffect::bite() {
    const Blow blow{.Zone = HitTypeEnum::Effect, .Arrow = kind_.Arrow, .Damage = effect().ParticleDamage};
    // Backwards, with the length checked again, because a hit can shorten the list.
    for (int i = enemies_.Length() - 1; i >= 0; --i)
        if (i < enemies_.Length() && enemies_[i]) enemies_[i]->Hit(blow);  // which may end others, too
}

void BaseFieldEffect::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_BEGIN: return begin();
    case MID_BITE: return bite();
    case MID_GO: return Go();
    case MID_SINK: return transform().setPosition(lerp(from_, ground_, time)), placeBody();
    case MID_GROW: return show(time, 0);
    case MID_VANISH: return show(1 - time, time);
    }
    BaseBehaviourPoolable::OnCallback(methodID, time);
}
void BaseFieldEffect::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    for (auto* token : {&BeginToken, &BiteToken, &GoToken, &SinkToken, &LookToken}) token->Cancel();
}

void BaseFieldEffect::describe(Types& types) {
    auto d = types.add<BaseFieldEffect, BaseBehaviourPoolable>("BaseFieldEffect");
    FIELD(d, Body);
    FIELD(d, Glow);
    FIELD(d, GrowsIn);
    FIELD(d, Height);
}

}  // namespace Mirk
