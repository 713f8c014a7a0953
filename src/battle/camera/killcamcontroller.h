// The kill camera: see icameracontroller.h. When a shot will meet a head, the view may ride with the arrow, slowly, and then
// circle the hit, more slowly still. Only players who want to see blood get to see it. Whoever presses goes on with the battle, and that
// press pulls the bow.
#pragma once
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"
#include "battle/icameracontroller.h"
#include "battle/states.h"

namespace Mirk {

class KillCamController final : public BaseGameController, public ICameraController, public virtual ICallbackReceiver,
                                public Listens<ILevelStateListener, IInputListener, IArrowListener, IArrowCollisionListener, ITutorialStartedListener, ITutorialFinishedListener> {
public:
    static constexpr float Chance = 0.25f, LatestProgress = 0.8f;  // nobody near the tower is followed
    static constexpr float ShortestFilm = 0.5f;                    // seconds: a hand that is quicker would see nothing but flashes

    bool IsActive() const override { return state_ != KillCamState::None; }
    void StopKillCam() override;
    void ForceShowNext() override { forceShowNext_ = true; }

    void OnLevelInit() override { levelRuns_ = false; }
    void OnLevelStarted() override { levelRuns_ = true; }
    void OnLevelEnded(LevelEndType) override { levelRuns_ = false; }
    void OnTutorialStarted(int) override { tutorialRuns_ = true; }
    void OnTutorialFinished(int) override { tutorialRuns_ = false; }
    void OnInputPointerPressed(int finger, int mainTouchIndex, bool isGUIHit) override;
    void OnArrowShoot(Arrow* arrow) override;
    void OnArrowCollision(Arrow* arrow, ArrowCollisionType type) override;
    void OnArrowFinished(Arrow* arrow) override;
    void OnCallback(int methodID, float time) override;

private:
    enum { MID_STOP_KILL_CAM, MID_SHORTEST_FILM };
    void OnInitialize() override;
    void OnRelease() override;
    bool enabled() const { return forced_ || (levelRuns_ && !tutorialRuns_); }
    bool willHitHead(Arrow& arrow, BaseEnemy& enemy) const;
    void setKillCam(KillCamState state, Arrow* arrow);

    KillCamState state_{};
    Ref<Arrow> arrow_;                                             // that is followed
    bool levelRuns_ = false, tutorialRuns_ = false, forceShowNext_ = false;
    bool forced_ = false;                                          // a lesson wants this one, and what usually keeps it away doesn't count
    bool pressed_ = false;                                         // the player has seen enough of this film
    JobCancellationToken StopKillCamToken, ShortestFilmToken;
};

}  // namespace Mirk
