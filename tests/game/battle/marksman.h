// A player who hits: it looks at the game as its tools show it, and shoots with the finger like anyone else.
#pragma once
#include "battle/gamecontrol.h"
#include "battle/iphysicssystem.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/ballistics.h"
#include "battle/states.h"
#include "content/tables/equipmentdatabase.h"
#include "enemies/baseenemy.h"
#include "enemies/hitevent.h"
#include "engine/device/input.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

class Marksman {
public:
    void act() {  // before each frame
        IWeaponSystem& bow = GameControl::Instance->Shooter->WeaponSystem();
        bool drawn = bow.CurrentWeaponState() == WeaponState::Pulled;
        auto angle = aim();
        if (!pressed_) {
            if (angle && bow.CurrentWeaponState() == WeaponState::Prepared) press();
        } else if (!drawn && time.now > pressedAt_ + 0.1) {
            release();  // it could not be drawn just then
        } else if (drawn && angle) {
            float wrong = *angle - GameControl::Instance->PhysicsSystem->Force().y;
            if (std::fabs(wrong) < 0.002f && bow.CanShootArrow()) return shoot();
            move(wrong);
        }
    }

private:
    // The angle at which an arrow meets the head of whoever is nearest; nothing when there is nobody in sight.
    std::optional<float> aim() {
        GameControl& game = *GameControl::Instance;
        BaseEnemy* enemy = game.PathController->GetWorstEnemyOnCurrentPath();
        Collider* head = enemy ? enemy->GetCollider(HitTypeEnum::Head) : nullptr;
        if (!head || !enemy->IsVisible() || (enemy == target_.get() && time.now < meets_)) return {};
        const quat outOfLane = glm::inverse(LaneRotation(enemy->PathIndex()));
        const vec3 start = game.Shooter->ProjectileStartPosition(), offset = outOfLane * (head->bounds().center - enemy->transform().position());
        const float speed = game.Shooter->WeaponSystem().SelectedWeapon()->Force;
        float angle = 0, seconds = 1;
        for (int i = 0; i < 5; ++i) {  // where it will be by then
            vec3 place = outOfLane * enemy->PositionAt(enemy->TimeDelta() + seconds * BaseEnemy::SpeedModifier * enemy->Speed()) + offset - start;
            auto angles = Ballistics::AnglesToHit(speed, {place.x, place.y});
            if (!angles) return {};
            angle = angles->Lower;
            seconds = place.x / (speed * std::cos(angle)) + 2.f / 60;
        }
        seen_ = enemy;
        arrives_ = time.now + seconds;
        return angle;
    }

    void press() {
        finger_ = {600, 360};
        input().press(Input::mouse, finger_);
        pressed_ = true;
        pressedAt_ = time.now;
    }
    void move(float radians) {  // the finger's way that turns the aim by so much; see InputSystem
        float share = std::min(std::fabs(radians) / (WexaDataController::Sensitivity() * 0.04f) / 200, 1.f);
        float way = 50 * (0.5f - std::sin(std::asin(1 - 2 * share) / 3));
        finger_.y += std::copysign(way, radians) * input().dpi() / 300;
        input().move(Input::mouse, finger_);
    }
    void release() {
        input().release(Input::mouse, finger_);
        pressed_ = false;
    }
    void shoot() {
        target_ = seen_;
        meets_ = arrives_ + 0.1;
        release();
    }

    Ref<BaseEnemy> target_, seen_;      // the last one that it shot at; the one that it aims at
    double meets_ = 0, arrives_ = 0, pressedAt_ = 0;
    vec2 finger_{0};
    bool pressed_ = false;
};

}  // namespace Mirk
