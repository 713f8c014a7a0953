/*
 * Plays a battle in small steps, one for each call of act(): traps come first, then offers and
 * abilities, then the bow. For a shot, notice() chooses an enemy and aim() finds the angle, while
 * press(), move() and shoot() spread the pull over many frames. They share a single finger, so a
 * drag has to end before another press begins. Reaction and aiming are timed in real time, the
 * flight of an arrow in game time.
 */
#include "devtools/autoshooter.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/gamecontrol.h"
#include "battle/iphysicssystem.h"
#include "battle/ishooter.h"
#include "battle/ispawncontroller.h"
#include "battle/iweaponsystem.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/shooting/ballistics.h"
#include "battle/shooting/physicssystem.h"
#include "battle/states.h"
#include "battle/tower/tower.h"
#include "battle/traps/trapcontroller.h"
#include "content/tables/equipmentdatabase.h"
#include "enemies/baseenemy.h"
#include "enemies/hitevent.h"
#include "enemies/skeletons/skeletonbase.h"
#include "enemies/skeletons/skeletonboss.h"
#include "engine/device/input.h"
#include "engine/device/options.h"
#include "engine/ui/canvas.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/events/screenpoint.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/level/gamegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/specialslotitemgui.h"
#include "screens/level/trapplacementgui.h"
#include "screens/menu/startgamegui.h"
#include "ui/panels/common.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {

const Hand Hand::Steady{}, Hand::Beginner{0.08f, 0.7f, 0.9f, 1.6f}, Hand::Fair{0.045f, 0.4f, 0.6f, 1.2f}, Hand::Good{0.02f, 0.25f, 0.4f, 0.8f};

const Hand& Hand::Named(std::string_view name) {
    constexpr std::pair<std::string_view, const Hand*> hands[] = {{"beginner", &Beginner}, {"fair", &Fair}, {"good", &Good}, {"steady", &Steady}};
    for (auto& [known, hand] : hands)
        if (known == name) return *hand;
    throw engine::WrongOption("whose hand? beginner, fair, good or steady");
}

// Used twice: to put such enemies last in the choice, and to hold back an arrow that is already
// aimed.
static bool hides(BaseEnemy& enemy) {
    auto* boss = dynamic_cast<SkeletonBoss*>(&enemy);
    return boss ? !boss->CanBeHurt() : !enemy.CanBeHitBySentry();
}

// Those on the tower go at once; for the whole field it waits until some have come.
SpecialSlotItemGUI* AutoShooter::worthPressing() const {
    constexpr int some = 4;
    GameControl& game = *GameControl::Instance;
    IngameGUI& buttons = *GameGUI::Instance()->Ingame;
    auto isReady = [](const IngameAbilitySlot& slot) { return slot.Active() && slot.CanActivate() && !slot.IsOnCooldown(); };
    if (isReady(game.Shooter->AbilitySystem().TowerAbility)) return buttons.TarAbility.get();
    auto isSeen = [](auto& enemy) { return enemy->IsVisible(); };
    // With three enemies in sight the ability waits; the fourth makes it worth its while.
    const bool isWorth = std::ranges::count_if(game.SpawnController->CurrentEnemies(), isSeen) >= some;
    return isWorth && isReady(game.Shooter->AbilitySystem().NonTowerAbility) ? buttons.SpecialAbility.get() : nullptr;
}
// An offer comes before an ability and may break into a pull; an ability waits until the bow is
// let go. Cancel is tried before Close, and neither while a panel is still moving.
const SceneObject* AutoShooter::wanted() const {
    if (PurchaseGUI* offer = PurchaseGUIPool::GetLatestActive(); offer && !Common::UITransitionCount()) {
        for (const char* no : {"Panel/Content/Buttons/Cancel", "Panel/Content/Buttons/Close"})
            if (SceneObject* button = offer->object().find(no); button && button->activeInScene()) return button;
    }
    SpecialSlotItemGUI* ability = UsesAbilities && !pressed_ ? worthPressing() : nullptr;
    return ability ? &ability->object() : nullptr;
}
bool AutoShooter::pressButton() {
    // A click takes two calls. The first presses and returns true, which ends act(); the second
    // releases and returns false, so the bow gets its turn in the same frame.
    if (std::exchange(onButton_, false)) input().release(Input::mouse, finger_);
    else if (const SceneObject* button = wanted()) {
        if (pressed_) release();  // a pull that the offer has interrupted
        finger_ = middleOf(*button);
        input().press(Input::mouse, finger_);
        onButton_ = true;
    }
    return onButton_;
}

void AutoShooter::act() {
    if (placeTraps() || pressButton()) return;
    IWeaponSystem& bow = GameControl::Instance->Shooter->WeaponSystem();
    BaseEnemy* enemy = notice();
    auto angle = enemy ? aim(*enemy) : std::nullopt;
    bool drawn = bow.CurrentWeaponState() == WeaponState::Pulled, isReady = time.unscaledNow >= ready_;
    // Without an angle a drawn bow is simply held, until notice() and aim() have a target again.
    if (!pressed_) {
        if (angle && isReady && bow.CurrentWeaponState() == WeaponState::Prepared) press();
    } else if (!drawn && time.now > pressedAt_ + 0.1) {
        release();  // it could not be drawn just then
    } else if (drawn && angle) {
        float wanted = std::clamp(*angle + error_, PhysicsSystem::MIN_RADIAN, PhysicsSystem::MAX_RADIAN);
        float wrong = wanted - GameControl::Instance->PhysicsSystem->Force().y;
        // At a distance of 20 an error of 0.002 radians moves the hit by about 0.04. Until all the
        // conditions hold, the finger goes on correcting, so it also follows an enemy who walks.
        if (isReady && std::fabs(wrong) < 0.002f && bow.CanShootArrow() && !hides(*enemy)) return shoot();
        move(wrong);
    }
}

static vec2 onScreen(const Component& element) {
    return toScreen(element.transform().position(), Canvas::above(element.object())->rootCanvas().eventCamera());
}
// One kind after the other on a lane, as far as it has room; after the last lane it starts.
bool AutoShooter::placeTraps() {
    // False tells act() that there are no traps to place and the battle may go on; true means that
    // this call has been used up, even if only by waiting.
    if (!TrapPlacementGUI::Initialized() || !TrapPlacementGUI::Instance()->IsActive()) return false;
    TrapPlacementGUI& panel = *TrapPlacementGUI::Instance();
    if (Common::UITransitionCount() || !panel.DropZones.front()->Place() || time.unscaledNow < ready_) return true;  // it comes, or the view turns
    TrapController& traps = *GameControl::Instance->TrapController;
    if (place_) {
        const vec2 way = *place_ - finger_;
        // At most 40 pixels in a call: a way of 100 takes steps of 40, 40 and 20. The inner max
        // keeps a way of no length from dividing by zero.
        finger_ += way * std::min(1.f, 40 / std::max(glm::length(way), 1.f));
        input().move(Input::mouse, finger_);
        if (finger_ != *place_) return true;
        place_.reset();
        release();
        return true;
    }
    // The first pair of zone and trap that fits starts a drag. From then on pressed_ blocks the
    // remaining pairs, and the next calls carry the trap to place_.
    for (auto& zone : panel.DropZones)
        for (auto& selector : panel.Selectors)
            if (!pressed_ && zone->Place() && zone->Place()->IsInvalid() && traps.CanPut(*zone->Place(), selector->Kind())) {
                finger_ = onScreen(*selector);
                place_ = onScreen(*zone);
                input().press(Input::mouse, finger_);
                pressed_ = true;
            }
    if (pressed_) return true;
    // Nothing fits on this lane any more. The exchange clears TrapsOnTwoLanes, so the view turns
    // to a neighbour just once, and the next time that nothing fits the level starts.
    Button& neighbour = panel.UpArrowButton->object().activeInScene() ? *panel.UpArrowButton : *panel.DownArrowButton;
    (std::exchange(TrapsOnTwoLanes, false) ? neighbour : *panel.StartGameButton->get<Button>()).click();
    ready_ = time.unscaledNow + 0.1;
    return true;
}

// Means the undead, that is skeletons, and not an enemy who has been killed.
static bool isDead(const BaseEnemy& enemy) { return dynamic_cast<const SkeletonBase*>(&enemy); }

// Whoever knocks at the door, or else is nearest on the faced lane, if he is in the picture and no arrow is on its
// way to him. Who hides under the ground comes last: the bow is held ready for him.
BaseEnemy* AutoShooter::notice() {
    GameControl& game = *GameControl::Instance;
    BaseEnemy* enemy = nullptr;
    // Hiding costs a whole point: 0.9 under the ground counts as -0.1 and loses to 0 in the open.
    auto urgency = [](BaseEnemy& other) { return other.TimeDelta() - float(hides(other)); };
    for (auto& other : game.SpawnController->CurrentEnemies()) {
        const bool isNear = other->IsFlying() || other->PathIndex() == game.PathController->CurrentPathIndex();  // whoever flies is on no lane
        if (isNear && other->IsVisible() && (!enemy || urgency(*other) > urgency(*enemy))) enemy = other.get();
    }
    if (game.PathController->CurrentPathIndex() == middleLane)
        for (auto& knocks : game.Shooter->Tower().EnemiesOnTower())
            if (isDead(*knocks)) enemy = knocks.get();
    // While an arrow is on its way to the most urgent enemy, nobody else is chosen in his stead;
    // the bow rests until meets_.
    if (!enemy || (enemy == target_.get() && time.now < meets_)) return nullptr;
    if (enemy != seen_.get()) {
        seen_ = enemy;
        // The max lets a new sight lengthen a wait that is already running, but not shorten it.
        ready_ = std::max(ready_, time.unscaledNow + hand_.Reaction);
    }
    return enemy;
}

// The angle at which an arrow meets him; nothing when he is out of reach.
std::optional<float> AutoShooter::aim(BaseEnemy& enemy) {
    auto* boss = dynamic_cast<SkeletonBoss*>(&enemy);
    Collider* zone = enemy.GetCollider(boss ? boss->OpenZone() : isDead(enemy) ? HitTypeEnum::Chest : Zone);  // nothing else ends the dead at once
    if (!zone || zone->bounds().center.y < 0) zone = enemy.GetCollider(HitTypeEnum::Head);  // some only look out of a hole
    if (!zone) return {};
    GameControl& game = *GameControl::Instance;
    // Turns the lane back, so that x runs along it and y upwards, and the shot becomes a problem
    // in two dimensions.
    const quat outOfLane = glm::inverse(LaneRotation(enemy.PathIndex()));
    const vec3 start = game.Shooter->ProjectileStartPosition(), offset = outOfLane * (zone->bounds().center - enemy.transform().position());
    const float speed = game.Shooter->WeaponSystem().SelectedWeapon()->Force;
    float angle = 0, seconds = 1;
    // Angle and flight time depend on each other, so a first guess of one second is improved five
    // times. With a speed of 20, an angle of 0 and a place 30 away, the next round looks 1.5
    // seconds ahead, plus the thirtieth that is added.
    for (int i = 0; i < 5; ++i) {  // where he will be by then
        vec3 place = outOfLane * (enemy.transform().position() + enemy.GetPositionDeltaAfterTime(seconds)) + offset - start;
        auto angles = Ballistics::AnglesToHit(speed, {place.x, place.y});
        if (!angles) return {};
        angle = angles->Lower;
        seconds = place.x / (speed * std::cos(angle)) + 2.f / 60;
    }
    // Only noted here; shoot() makes meets_ of it if the arrow really leaves.
    arrives_ = time.now + seconds;
    return angle;
}

static bool isFree(vec2 point) {  // neither a button nor a panel
    PointerEvent pointer;
    pointer.position = point;
    std::vector<RaycastHit> hits;
    if (auto* system = EventSystem::current()) system->raycast(pointer, hits);
    return hits.empty();
}
bool AutoShooter::press() {
    // Tried in this order, as shares of the screen. If something covers them all, nothing has
    // changed and act() tries again at a later call.
    constexpr vec2 places[] = {{0.5f, 0.5f}, {0.4f, 0.55f}, {0.6f, 0.45f}, {0.45f, 0.35f}};
    auto place = std::ranges::find_if(places, [](vec2 share) { return isFree(share * input().screenSize()); });
    if (place == std::end(places)) return false;
    finger_ = *place * input().screenSize();
    input().press(Input::mouse, finger_);
    pressed_ = true;
    pressedAt_ = time.now;
    // A steady hand leaves here, so Zone stays as the caller set it and error_ stays 0.
    if (!hand_.MaxAim) return true;
    ready_ = time.unscaledNow + random.range(hand_.MinAim, hand_.MaxAim);
    // Comes to 80% head, 16% chest and 4% left leg, since the second chance applies to the
    // remaining fifth.
    Zone = random.chance(0.8f) ? HitTypeEnum::Head : random.chance(0.8f) ? HitTypeEnum::Chest : HitTypeEnum::LegLeft;
    auto one = [] { return random.range(-1.f, 1.f); };
    // Each term has a variance of 1/3, so the sum has a standard deviation of 1 and Unrest is that
    // of the angle. The error can't exceed three times Unrest, which is 0.24 radians for a
    // beginner.
    error_ = hand_.Unrest * (one() + one() + one());  // close to a normal distribution
    return true;
}
// The finger's way that turns the aim by so much; see InputSystem.
void AutoShooter::move(float radians) {
    // The inverse of the curve 3t² - 2t³, which turns the finger's way into a turn. A share of 0
    // gives a way of 0, a half gives 25 and 1 gives 50, the most for one call. The way is meant
    // for 300 dpi and scaled to the screen.
    float share = std::min(std::fabs(radians) / (WexaDataController::Sensitivity() * 0.04f) / 200, 1.f);
    float way = 50 * (0.5f - std::sin(std::asin(1 - 2 * share) / 3));
    finger_.y += std::copysign(way, WexaDataController::InvertControl() ? -radians : radians) * input().dpi() / 300;
    input().move(Input::mouse, finger_);
}
void AutoShooter::release() {
    input().release(Input::mouse, finger_);
    pressed_ = false;
}
void AutoShooter::shoot() {
    // Target and time of arrival are kept for notice(), with a tenth of a second to spare, so that
    // no second arrow follows before the first can have hit.
    target_ = seen_;
    meets_ = arrives_ + 0.1;
    release();
    ready_ = time.unscaledNow + hand_.Reaction;
}

}  // namespace Mirk
