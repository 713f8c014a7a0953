/*
 * Changes the flight of an arrow so that it goes on through those it strikes. Meet passes over
 * everyone in struck_, OnCollision adds the newly struck, and only a hit on something that is
 * neither zone nor projectile sets lies_. From then on PrepareDespawn does nothing, and the spade
 * stays until OnPickedUp.
 */
#include "battle/shooting/spade.h"
#include <array>
#include "battle/tower/chosenbow.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"
#include "enemies/hitevent.h"
#include "enemies/idestroyableenemyprojectile.h"

namespace Mirk {

// An enemy has many zones, and is struck as a whole.
static Ref<Object> struckBy(const CastHit& hit) {
    SceneObject& target = hit.collider->object();
    auto* zone = target.get<HitEvent>();
    if (zone && zone->HitInterface) return zone->HitInterface.get();
    return &target;
}

void Spade::Launch(vec3 force) {
    // A spade that is used again still knows whom it struck in its last flight, and would pass
    // through them.
    struck_.Clear();
    lies_ = false;
    ShowChosenBow(*Body, LevelSettingTypeEnum::Graveyard);
    Arrow::Launch(force);
}

CastHit Spade::Meet(vec3 fromA, vec3 toA, vec3 fromB, vec3 toB) const {
    CastHit a = firstNew(fromA, toA), b = firstNew(fromB, toB);
    // Without b the answer is a, which may be empty too; at equal distance a wins.
    return !b || (a && a.distance <= b.distance) ? a : b;
}
CastHit Spade::firstNew(vec3 from, vec3 to) const {  // nobody hides behind one who was struck before
    // At most 32 hits are looked at, in the order in which line() gives them.
    std::array<CastHit, 32> hits;
    const size_t count = physics().line(from, to, hits, hitLayers_);
    for (size_t i = 0; i < count; ++i)
        if (!struck_.Contains(struckBy(hits[i]))) return hits[i];
    return {};
}

bool Spade::OnCollision(const CastHit& hit) {
    SceneObject& target = hit.collider->object();
    auto* zone = target.get<HitEvent>();
    auto* thrown = target.get<IDestroyableEnemyProjectile>();
    if (!zone && !thrown) {
        // Set before Arrow::OnCollision, so that a PrepareDespawn from there on starts no timer.
        lies_ = true;
        Arrow::OnCollision(hit);
        OnHitGround(*this);
        return true;
    }
    struck_.Add(struckBy(hit));
    if (zone) {
        hitInterface_ = zone;
        zone->OnArrowEffect(hit.point);
        if (zone->OnArrowHit(*this)) DestroySelf();
    } else {
        destroyable_ = thrown;
        thrown->DestroySelf(*this);
    }
    return false;
}
void Spade::OnGroundHitSound() { AudioManagerGenerated::Graveyard_spade_impact.Play(); }

void Spade::PrepareDespawn() {
    if (!lies_) Arrow::PrepareDespawn();  // it has flown out of the world
}

void Spade::describe(Types& types) { types.add<Spade, Arrow>("Spade"); }

}  // namespace Mirk
