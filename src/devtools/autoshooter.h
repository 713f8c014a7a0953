// AutoShooter: the bot that plays a battle as a person does, by the pointer alone. It drags its traps onto the lanes; then it sees who
// is in the picture, and draws, aims and shoots. What it is offered meanwhile it refuses.
//
//   AutoShooter player(Hand::Fair);
//   for (; GameControl::Instance->IsPlaying(); engine::frame()) player.act();
#pragma once
#include <optional>
#include "enemies/zones.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace engine {
class SceneObject;
}

namespace Mirk {

class BaseEnemy;
class SpecialSlotItemGUI;

struct Hand {
    float Unrest = 0;              // of the angle, in radians: the standard deviation
    float Reaction = 0;            // seconds from a new sight, or the last shot, to the next pull
    float MinAim = 0, MaxAim = 0;  // seconds from the pull to the shot; 0: as soon as the aim is true, always at the head

    static const Hand Steady, Beginner, Fair, Good;
    static const Hand& Named(std::string_view name);  // "beginner", ...; a WrongOption where there is no such hand
};

class AutoShooter {
public:
    explicit AutoShooter(const Hand& hand = Hand::Steady) : hand_(hand) {}
    void act();                    // before each frame
    bool placeTraps();             // likewise, for who only wants that; false: it is over
    bool UsesAbilities = false;    // presses their buttons as soon as each is worth it
    bool TrapsOnTwoLanes = false;  // not only on the faced one
    HitTypeEnum Zone{};            // that it aims at: always the same with a steady hand

private:
    SpecialSlotItemGUI* worthPressing() const;  // null: nothing is
    const SceneObject* wanted() const;          // a button that it would press now: of an ability, or the answer to an offer
    bool pressButton();            // the finger is on one
    BaseEnemy* notice();
    std::optional<float> aim(BaseEnemy& enemy);
    bool press();                  // false: something lies wherever it could begin
    void move(float radians);
    void release();
    void shoot();

    Hand hand_;
    Ref<BaseEnemy> seen_, target_;  // whom it looks at; whom it shot at last
    double ready_ = 0;             // when it may pull and, once it has pulled, shoot: in real time
    double meets_ = 0, arrives_ = 0, pressedAt_ = 0;
    float error_ = 0;              // of this shot
    vec2 finger_{0};
    bool pressed_ = false, onButton_ = false;
    std::optional<vec2> place_;    // where it drags a trap to
};

}  // namespace Mirk
