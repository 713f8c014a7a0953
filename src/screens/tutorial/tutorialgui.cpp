/*
 * Fades two aiming hints in and out, and moves the hand, the ring and the target circle that
 * belong to them. ShowAim and ShowShoot choose the hint through show, which takes the canvas when
 * none was wanted before. HideAll merely withdraws the wish; onFrame does the fading and gives the
 * canvas back when nothing is left to see.
 */
#include "screens/tutorial/tutorialgui.h"
#include "battle/gamecontrol.h"
#include "battle/icameracontroller.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/panels/common.h"

namespace Mirk {

static Canvas& sheet() { return ScreenSpaceCanvas::Get(PanelLayer::Battle, false, false, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT); }
// Turns 95 units of the canvas into pixels: at a scale factor of 2 that is 190.
float TutorialGUI::RingReach() { return 95 * sheet().scaleFactor(); }

void TutorialGUI::show(Hint hint) {
    if (hint_ == Hint::None) {
        canvas_ = CanvasUse(sheet());
        object().setParent(&sheet().object(), false);
        object().setActive(true);
    }
    hint_ = hint;
}
void TutorialGUI::ShowShoot() { show(Hint::Shoot); }
void TutorialGUI::ShowAim(Pull way) {
    // Calls with the same way may be repeated; the hand begins anew only when the hint or its
    // direction changes, or it would never get beyond its first moment.
    const bool isNew = hint_ != Hint::Aim || pull_ != way;
    show(Hint::Aim);
    pull_ = way;
    // Aiming counts fast moves for more than slow ones: a careful finger needs nearly the whole height.
    const float side = 600.f / Common::CANVAS_WIDTH, fromBelow = 0.19f, fromMessage = 0.69f;
    auto& place = static_cast<RectTransform&>(AimGroup->transform());
    // Anchors are shares of the canvas, so an inverted camera mirrors the place: 0.3 would become
    // 0.7.
    place.setAnchor({WexaDataController::InvertCamera() ? 1 - side : side, way == Pull::Up ? fromBelow : fromMessage});
    if (!isNew) return;
    Way->setLocalEulerAngles({0, 0, way == Pull::Up ? 0 : 180});
    since_ = time.unscaledNow;
}
void TutorialGUI::SetTargetCircle(vec3 place) {
    TargetIndicator->object().setActive(true);
    TargetIndicator->SetFollowPoint(place);
}
void TutorialGUI::HideAll() {
    // Asking for the instance could create it just to hide it.
    if (!Initialized()) return;
    auto gui = Instance();
    gui->hint_ = Hint::None;
    gui->refused_ = -1;
    gui->TargetIndicator->object().setActive(false);
    // A fade would still lie over the kill camera's first frames, so the aiming hint goes at once.
    if (IsCloseUp()) gui->AimGroup->setAlpha(0);
}
bool TutorialGUI::IsCloseUp() {
    const GameControl* game = GameControl::Instance.get();
    return game && game->KillCamController && game->KillCamController->IsActive();  // a scene that ends loses them one by one
}

void TutorialGUI::moveHand() {
    constexpr float presses = 0.3f, glides = 0.5f, lifts = 1.4f, isGone = 1.7f, beginsAgain = 2.1f;  // seconds of real time
    constexpr float length = 270;
    // Position, size and alpha all follow from this one time within the 2.1 second round. At 0.95,
    // midway between 0.5 and 1.4, the hand has gone 135 of its 270 units; from 1.7 on it is
    // invisible, and jumps back unseen.
    const float at = float(std::fmod(time.unscaledNow - since_, double(beginsAgain)));
    const float before = 1 - glm::smoothstep(0.f, presses, at), behind = glm::smoothstep(lifts, isGone, at);
    auto& hand = static_cast<RectTransform&>(Hand->transform());
    const float way = length * glm::smoothstep(glides, lifts, at) * (pull_ == Pull::Down ? -1.f : 1.f);
    hand.setAnchoredPosition(vec2(0, way) + before * vec2(-62, -26) + behind * vec2(14, 6));
    hand.setLocalScale(vec3(1 + 0.13f * (before + behind)));
    Hand->setAlpha((1 - before) * (1 - behind));
}
// To the right, to the left, and less to the right again.
static float shake(double since) {
    constexpr struct {
        float at, place;
    } way[] = {{0, 0}, {0.05f, 30}, {0.13f, -24}, {0.2f, 10}, {0.25f, 0}};
    // Finds the stretch that the time falls into and mixes its ends: 0.09 seconds is midway
    // between 30 and -24, which gives 3. After 0.25 the ring rests at 0.
    for (size_t i = 1; i < std::size(way); ++i)
        if (since < double(way[i].at)) return glm::mix(way[i - 1].place, way[i].place, (float(since) - way[i - 1].at) / (way[i].at - way[i - 1].at));
    return 0;
}

void TutorialGUI::onFrame() {
    moveHand();
    Ring->setAnchoredPosition({refused_ < 0 ? 0 : shake(time.unscaledNow - refused_), 0});
    auto fade = [this](CanvasGroup& group, Hint hint) {
        // A full fade takes TransitionDelay, so a frame of 0.02 seconds changes alpha by 0.1.
        const float step = time.unscaledDelta / TransitionDelay;
        group.setAlpha(group.alpha() + (hint_ == hint ? step : -step));
        return group.alpha();
    };
    const float seen = fade(*AimGroup, Hint::Aim) + fade(*ShootGroup, Hint::Shoot);
    // Both groups must have faded before the object is switched off; show switches it on again.
    if (hint_ != Hint::None || seen > 0) return;
    object().setActive(false);
    canvas_.Release();
}

void TutorialGUI::describe(Types& types) {
    auto d = types.add<TutorialGUI, MirkSingletonBehaviour, ISingleton>("TutorialGUI");
    FIELD(d, AimGroup);
    FIELD(d, ShootGroup);
    FIELD(d, Hand);
    FIELD(d, Way);
    FIELD(d, Ring);
    FIELD(d, TargetIndicator);
}

}  // namespace Mirk
