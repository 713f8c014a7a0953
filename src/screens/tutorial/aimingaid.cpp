#include "screens/tutorial/aimingaid.h"
#include "battle/gamecontrol.h"
#include "battle/iphysicssystem.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/lanes.h"
#include "battle/shooting/arrowlinedrawer.h"
#include "battle/shooting/ballistics.h"
#include "battle/tables.h"
#include "content/texts/languagemanagergenerated.h"
#include "enemies/baseenemy.h"
#include "enemies/hitevent.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialgui.h"
#include "screens/tutorial/tutoriallinedrawer.h"

namespace Mirk {

static bool canBeHit(const Ref<BaseEnemy>& enemy) { return enemy && enemy->IsAlive(); }

void AimingAid::SetTarget(BaseEnemy& enemy, HitTypeEnum zone, LanguageKey words) {
    enemy_ = &enemy;
    words_ = std::move(words);
    zone_ = zone;
    force_ = forceFor(enemy, zone);
    GameControl::Instance->Shooter->ForceShooterState(force_);
    std::vector<HitEvent*> places;
    enemy.object().getAllInChildren(places, true);
    for (HitEvent* place : places) place->ReportHitType = zone;
    arm();
}
void AimingAid::SetTarget() {
    enemy_ = nullptr;
    arm();
}
void AimingAid::arm() {
    armed_ = true;
    hasShot_ = false;
    pull_ = 0;
    pressed_ = -1;
    setValid(!enemy_);
    Follow();
    Join();  // heard before the bow, which has been there for longer
}
void AimingAid::ReleaseTarget() {
    if (!std::exchange(armed_, false)) return;
    Leave();
    if (GameControl::Instance && GameControl::Instance->Shooter) weapons().DisableShoot(TutorialHolds);
    TutorialGUI::HideAll();
    TutorialLineDrawer::ForceClear();
    forgetRefused();
}
void AimingAid::Follow() {
    constexpr double staysFor = 0.8;           // seconds of real time
    if (refused_ >= 0 && time.unscaledNow > refused_ + staysFor) forgetRefused();
    if (armed_ && !(valid_ && enemy_)) showWay();  // the options may have changed it
    if (!armed_ || !canBeHit(enemy_)) return;
    Collider* place = enemy_->GetCollider(zone_);
    if (!place) return;
    TutorialGUI::Instance()->SetTargetCircle(place->bounds().center);
    TutorialLineDrawer::Instance()->SetTutorialLine(force_, place->bounds().center);
}

// Where that place will be when the arrow arrives decides, and that depends on the shot: some rounds settle it.
vec3 AimingAid::forceFor(BaseEnemy& enemy, HitTypeEnum zone) const {
    const quat outOfLane = glm::inverse(LaneRotation(enemy.PathIndex()));
    const vec3 start = GameControl::Instance->Shooter->ProjectileStartPosition(), now = enemy.transform().position();
    const vec3 offset = outOfLane * (enemy.GetCollider(zone)->bounds().center - now) - start;
    const float speed = weapons().SelectedWeapon()->Force;
    float angle = 0, seconds = 0;
    for (int round = 0; round < 5; ++round) {
        const vec3 place = outOfLane * (now + enemy.GetPositionDeltaAfterTime(seconds)) + offset;
        auto angles = Ballistics::AnglesToHit(speed, {place.x, place.y});
        if (!angles) break;  // out of reach
        angle = angles->Lower;
        seconds = place.x / (speed * std::cos(angle));
    }
    return {speed, angle, 0};
}

// ---- the player's pull

void AimingAid::setValid(bool valid) {
    if (enemy_ && valid != valid_) MessageGUI::Instance()->SetText(valid ? LanguageKey(std::string(LanguageManagerGenerated::release_to_shoot)) : words_);
    valid_ = valid;
    valid ? weapons().EnableShoot(TutorialHolds) : weapons().DisableShoot(TutorialHolds);
    valid && enemy_ ? TutorialGUI::Instance()->ShowShoot() : showWay();
    if (enemy_) TutorialLineDrawer::Instance()->SetValidTutorialLine(valid);
}
// Too far is as wrong as not far enough, and leads back. At nobody it is a low shot, which stays in the picture.
void AimingAid::showWay() {
    using enum TutorialGUI::Pull;
    const bool lower = !enemy_ || pull_ < force_.y;
    TutorialGUI::Instance()->ShowAim(lower != WexaDataController::InvertControl() ? Up : Down);
}
bool AimingAid::isTap() const {
    constexpr double longest = 0.25;           // seconds of real time
    return time.unscaledNow < pressed_ + longest;
}
void AimingAid::OnForceChanged(vec3 force) {
    pull_ = force.y;
    if (!enemy_) return;
    setValid(!isTap() && std::fabs(pull_ - force_.y) < (valid_ ? GlidesOn : Tolerance));
}
void AimingAid::OnInputPointerPressed(int, int mainTouchIndex, bool isGUIHit) {
    if (mainTouchIndex != -1 || isGUIHit) return;
    weapons().EnableShoot(TutorialHolds);      // drawn is the bow at any time
    pressed_ = time.unscaledNow;
    refused_ = -1;                             // his line now shows this pull
}
void AimingAid::OnInputPointerReleased(int finger, int mainTouchIndex) {
    if (finger != mainTouchIndex) return;
    if (!valid_) refuse();
    else if (enemy_) weapons().ShootArrow(force_);
}
void AimingAid::refuse() {
    const bool wasNear = !isTap() && std::fabs(pull_ - force_.y) < Near;
    weapons().DisableShoot(TutorialHolds);
    GameControl::Instance->PhysicsSystem->ResetForce();
    pull_ = 0;
    refused_ = time.unscaledNow;               // his line stays for a moment, so that he sees how it lay
    if (pressed_ < 0) return forgetRefused();  // he still held the string of his last shot
    words_ = LanguageKey(std::string(wasNear ? LanguageManagerGenerated::lesson_battle_nearly : LanguageManagerGenerated::lesson_battle_1));
    MessageGUI::Instance()->SetText(words_);
    TutorialGUI::Instance()->Refuse();
    showWay();
}
void AimingAid::forgetRefused() {
    if (std::exchange(refused_, -1) >= 0 && ArrowLineDrawer::HasInstance()) ArrowLineDrawer::Instance->ForceClear();
}

}  // namespace Mirk
