/*
 * Passes an arrow's strike on a body zone to the enemy it belongs to, and to the daily missions.
 * OnArrowEffect shows the strike, while OnArrowHit counts it, delivers the blow and tells the
 * arrow whether it is repelled. KeepInLane shifts the collider into the lane's plane.
 */
#include "enemies/hitevent.h"
#include "battle/shooting/arrow.h"
#include "content/sounds/audiomanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/baseenemy.h"
#include "enemies/effects/hiteffect.h"
#include "enemies/effects/passingparticles.h"

namespace Mirk {

static ID4 countedAs(HitTypeEnum zone) {
    using namespace AchievementCategoryType;
    switch (zone) {
    case HitTypeEnum::Head: return Hit_Enemy_Head;
    case HitTypeEnum::Chest: return Hit_Enemy_Chest;
    case HitTypeEnum::LegLeft: case HitTypeEnum::LegRight: return Hit_Enemy_Leg;
    case HitTypeEnum::Shield: return Hit_Enemy_Shield;
    case HitTypeEnum::ChestShield: return Hit_Enemy_ChestShield;
    case HitTypeEnum::HeadShield: return Hit_Enemy_HeadShield;
    // A zone without a mission category of its own counts as None.
    default: return None;
    }
}

void HitEvent::MirkAwake() {
    BaseBehaviour::MirkAwake();
    HitCollider = get<Collider>();
    // KeepInLane overwrites the collider's centre, so the first one is kept to start from each
    // time.
    center_ = HitCollider->center();
    ReportHitType = HitType;
    if (!HitInterface) HitInterface = object().getInParents<BaseEnemy>(true);
}

void HitEvent::OnArrowEffect(vec3 position) {
    DailyMissionManager::Consume(AchievementCategoryType::Hit_Ground, 1);  // whatever was struck, in spite of its name
    HitEffect::OnHit(HitEffectType, position);
    // This asks for the real zone, not ReportHitType, so a changed report doesn't alter the
    // effect.
    if (HitType == HitTypeEnum::Head) PassingParticles::Spawn("Effects/Head_Shot", position);
}

bool HitEvent::OnArrowHit(Arrow& arrow) {
    DailyMissionManager::Consume(countedAs(ReportHitType), 1);
    // Spades and repelled arrows are not handed to the enemy to keep.
    if (arrow.Type() != ArrowType::Spade && !Repels) HitInterface->AddSpawnedObject(arrow);
    HitInterface->Hit({.Zone = ReportHitType, .Arrow = arrow.Type(), .Blood = HitCollider->bounds().center});
    if (Repels) AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_shield_hit_wav.Play();
    return Repels;
}

void HitEvent::KeepInLane() {
    Transform& lane = HitInterface->transform();
    vec3 inLane = lane.toLocal(transform().toWorld(center_));
    // Without depth in the enemy's space, a centre at (0.2, 1.5, 0.3) becomes (0.2, 1.5, 0), then
    // goes back into the collider's own space.
    inLane.z = 0;
    HitCollider->setCenter(transform().toLocal(lane.toWorld(inLane)));
}

void HitEvent::describe(Types& types) {
    auto d = types.add<HitEvent, BaseBehaviour>("HitEvent");
    FIELD(d, HitType);
    FIELD(d, HitEffectType);
    FIELD(d, Repels);
    FIELD(d, HitInterface);
}

}  // namespace Mirk
