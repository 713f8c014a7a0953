/*
 * Decides at each shot whether to film it, then leads the film through its states. OnArrowShoot
 * looks for a head the arrow will meet and starts OnArrow, a collision of that same arrow moves on
 * to OnEnemy, and None ends it. Each change passes through setKillCam, which keeps the time scale,
 * the active camera and the timers in step with state_.
 */
#include "battle/camera/killcamcontroller.h"
#include "app/events/eventqueue.h"
#include "app/flow/gamemanager.h"
#include "battle/camera/camerarotator.h"
#include "battle/gamecontrol.h"
#include "battle/ispawncontroller.h"
#include "battle/shooting/arrow.h"
#include "battle/shooting/ballistics.h"
#include "enemies/baseenemy.h"
#include "enemies/snapshot.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void KillCamController::OnInitialize() { Join(); }
void KillCamController::OnRelease() {
    Leave();
    StopKillCamToken.Cancel();
    ShortestFilmToken.Cancel();
}

void KillCamController::OnArrowShoot(Arrow* arrow) {
    // The wish is used up by this shot, whether or not a film comes of it. forced_ stays set until
    // the next shot, so enabled() holds for the whole film.
    forced_ = std::exchange(forceShowNext_, false);
    bool wanted = forced_ || random.chance(Chance);
    if (!forced_ && GameManager::CurrentTimeScale() <= 0) return;  // it was the last arrow: more are offered just now
    if (!wanted || !enabled() || gameControl().SpeedUpFactor != 1 || !WexaDataController::BloodMode() || !arrow->KillCam) return;
    for (BaseEnemy& enemy : Snapshot(gameControl().SpawnController->CurrentEnemies()))
        if (willHitHead(*arrow, enemy)) return setKillCam(KillCamState::OnArrow, arrow);
}

// Both ways are known: where does the arrow's tip fill the same space as the head, at the same time?
bool KillCamController::willHitHead(Arrow& arrow, BaseEnemy& enemy) const {
    Collider* head = enemy.GetCollider(HitTypeEnum::Head);
    // A forced film waives only EligibleForKillCam. The enemy must still live, have a head
    // collider, share the arrow's path and be no farther than 0.8 on his way.
    if (!enemy.IsAlive() || !(forced_ || enemy.EligibleForKillCam()) || !head || enemy.PathIndex() != arrow.PathIndex() || enemy.TimeDelta() > LatestProgress)
        return false;
    const ArrowPhysic& way = arrow.Physic();
    // Shared between calls and filled anew in each, so its contents mean nothing once the call is
    // over.
    static std::array<vec3, ArrowPhysic::Precision + 1> places;
    if (!enemy.PositionsSampledAtTimeDelta(way.Times, HitTypeEnum::Head, places)) {
        if (!forced_) return false;
        places.fill(enemy.transform().position());  // he sits, as the lesson knows
    }
    const Bounds bounds = head->bounds();
    // Measured once, now, and added to each sampled place: the head is taken to keep its position
    // relative to the enemy.
    const vec3 offset = bounds.center - enemy.transform().position();
    const float radius = bounds.extents.y;
    // way is a reference into the arrow, so the loop below reads the boxes as this call leaves
    // them.
    arrow.CalculateCollision();
    for (size_t i = 0; i < places.size(); ++i) {
        if (Ballistics::AABBCircleIntersection(way.AABBMin[i], way.AABBMax[i], places[i] + offset, radius)) return true;
    }
    return false;
}

void KillCamController::OnArrowCollision(Arrow* arrow, ArrowCollisionType) {
    if (arrow_ && arrow == arrow_.get()) setKillCam(KillCamState::OnEnemy, arrow);
}
void KillCamController::OnArrowFinished(Arrow* arrow) {  // without a hit: nothing would end it
    if (arrow_ && arrow == arrow_.get() && state_ == KillCamState::OnArrow) StopKillCam();
}
void KillCamController::StopKillCam() { setKillCam(KillCamState::None, nullptr); }
void KillCamController::OnInputPointerPressed(int, int, bool isGUIHit) {
    if (!IsActive() || isGUIHit) return;
    pressed_ = true;
    // A press 0.2 seconds into the film is only remembered in pressed_, and OnCallback ends the
    // film when the shortest time is over. A later press ends it here.
    if (!ShortestFilmToken.IsRunning()) StopKillCam();
}
void KillCamController::OnCallback(int methodID, float) {
    if (methodID == MID_STOP_KILL_CAM || pressed_) StopKillCam();
}

void KillCamController::setKillCam(KillCamState state, Arrow* arrow) {
    // A level that ends or a lesson that starts during an unforced film turns its next change into
    // None.
    if (!enabled()) state = KillCamState::None;
    if (state == state_) return;
    state_ = state;
    // A stop timer left from OnEnemy must not cut off the next film.
    StopKillCamToken.Cancel();
    if (state == KillCamState::OnArrow) arrow_ = arrow;
    // arrow_ is cleared only at the end of None, so listeners are still told which arrow was
    // followed although StopKillCam passes null.
    EventQueue::NotifyOnKillCamChanged(arrow_.get(), state);
    Ref<CameraRotator> rig = CameraRotator::Instance();
    switch (state) {
    case KillCamState::OnArrow:
        pressed_ = false;
        ShortestFilmToken = CallbackManager::DelayedCallback(this, MID_SHORTEST_FILM, ShortestFilm);
        GameControl::SetTimeScale(0.5f, TimeKey::KILLCAM_TIMESCALE_KEY);
        gameControl().ChangeActiveCamera(arrow->KillCam.get());
        break;
    case KillCamState::OnEnemy:
        GameControl::SetTimeScale(0.3f, TimeKey::KILLCAM_TIMESCALE_KEY);
        // Without a rig the camera isn't switched, but the time scale and the timers go on as
        // usual.
        if (rig) gameControl().ChangeActiveCamera(rig->MainCamera.get());
        StopKillCamToken = CallbackManager::DelayedCallback(this, MID_STOP_KILL_CAM, 1, GameTime);
        break;
    case KillCamState::None:
        ShortestFilmToken.Cancel();
        GameControl::SetTimeScale(1, TimeKey::KILLCAM_TIMESCALE_KEY);
        if (rig) gameControl().ChangeActiveCamera(rig->MainCamera.get());
        arrow_ = nullptr;
        break;
    }
}

}  // namespace Mirk
