#include "enemies/hitevent.h"
#include "battle/shooting/arrow.h"
#include "enemies/baseenemy.h"
#include "enemies/effects/hiteffect.h"

namespace Mirk {

void HitEvent::MirkAwake() {
    BaseBehaviour::MirkAwake();
    HitCollider = get<Collider>();
    center_ = HitCollider->center();
    ReportHitType = HitType;
    if (!HitInterface) HitInterface = object().getInParents<BaseEnemy>(true);
}

void HitEvent::OnArrowEffect(vec3 position) { HitEffect::OnHit(HitEffectType, position); }

bool HitEvent::OnArrowHit(Arrow& arrow) {
    if (arrow.Type() != ArrowType::Spade) HitInterface->AddSpawnedObject(arrow);
    HitInterface->Hit({.Zone = ReportHitType, .Arrow = arrow.Type(), .Blood = HitCollider->bounds().center});
    return false;
}

void HitEvent::KeepInLane() {
    Transform& lane = HitInterface->transform();
    vec3 inLane = lane.toLocal(transform().toWorld(center_));
    inLane.z = 0;
    HitCollider->setCenter(transform().toLocal(lane.toWorld(inLane)));
}

void HitEvent::describe(Types& types) {
    auto d = types.add<HitEvent, BaseBehaviour>("HitEvent");
    FIELD(d, HitType);
    FIELD(d, HitEffectType);
    FIELD(d, HitInterface);
}

}  // namespace Mirk
