// AimingAid: shows a newcomer how to hit one place of an enemy: a ring around it, and a green line on which he lays his own. A hand shows the
// way that his finger has to go. The bow only shoots while his pull is right; a wrong one costs nothing, is told whether it was near, and the
// next one counts. Nobody lets go in the moment in which he is told to, so a hand that glides on a little still shoots along the green line.
// Whatever the arrow hits then counts as that place.
#pragma once
#include "app/events/listens.h"
#include "enemies/zones.h"
#include "persistence/records/languagekey.h"
#include "engine/core/ref.h"

namespace Mirk {

class BaseEnemy;

class AimingAid final : public Object, public Listens<IForceListener, IArrowListener, IInputListener> {
public:
    static constexpr float Tolerance = 0.02f, GlidesOn = 0.05f, Near = 0.15f;  // radians; the first is half of his line's width

    void SetTarget(BaseEnemy& enemy, HitTypeEnum zone, LanguageKey words);  // what is said until the pull is right
    void SetTarget();                          // at nobody: any shot will do, and no line is shown
    void ReleaseTarget();                      // the bow rests
    void Follow();                             // once a frame: ring and green line stay on their place
    bool IsArmed() const { return armed_; }
    bool HasShot() const { return hasShot_; }
    vec3 CalculatedForce() const { return force_; }
    bool IsValidTutorialArrow() const { return valid_; }

    void OnForceChanged(vec3 force) override;
    void OnArrowShoot(Arrow*) override { hasShot_ = true; }
    void OnInputPointerPressed(int finger, int mainTouchIndex, bool isGUIHit) override;
    void OnInputPointerReleased(int finger, int mainTouchIndex) override;

private:
    void arm();
    void setValid(bool valid);
    void showWay();
    bool isTap() const;                        // so far: the aim still comes back from his last pull, and may pass the green line
    void refuse();
    void forgetRefused();
    vec3 forceFor(BaseEnemy& enemy, HitTypeEnum zone) const;

    Ref<BaseEnemy> enemy_;                     // absent: free aim
    HitTypeEnum zone_{};
    LanguageKey words_;
    vec3 force_{0};                            // that hits
    float pull_ = 0;                           // the angle of his own; it begins level
    bool armed_ = false, hasShot_ = false, valid_ = false;
    double pressed_ = -1, refused_ = -1;       // when; below 0: not since he aims, and no refused pull is to be seen
};

}  // namespace Mirk
