/*
 * Slides a bar between three anchored places and turns its two signs into one another on the way.
 * Show(), Close() and Hide() all end in move(), which sets the state and the switches at once and
 * then starts a periodic job. That job calls OnCallback(), which moves the bar by the share it is
 * given and at the end turns off what the new state has no use for.
 */
#include "screens/menu/menumover.h"
#include "economy/rewards/dailymissionmanager.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

void MenuMover::Show() { move(StateEnum::Opened, OpenAnchor); }
void MenuMover::Close() { move(StateEnum::Closed, ClosedAnchor); }
void MenuMover::Hide() { move(StateEnum::Hidden, HiddenAnchor); }

void MenuMover::move(StateEnum state, vec2 anchor) {
    object().setActive(true);
    OpenInputField->setActive(state == StateEnum::Closed);
    CloseInputField->setActive(state == StateEnum::Opened);
    // Turned on before the slide, but off only at MID_MOVE_END, so the buttons stay in sight while
    // the bar goes down.
    if (state == StateEnum::Opened) Buttons->setActive(true);
    const bool claimable = state != StateEnum::Hidden && DailyMissionManager::HasClaimableDailMission();
    UpGreenIcon->setActive(claimable && state == StateEnum::Closed);
    MissionGreenIcon->setActive(claimable && state == StateEnum::Opened);
    startState_ = std::exchange(state_, state);
    if (state == StateEnum::Hidden) {
        UpArrow->fadeAlphaTo(0, 0);
        CloseButton->fadeAlphaTo(0, 0);
    } else if (startState_ == StateEnum::Hidden) {
        // OnCallback() blends the signs only between Closed and Opened, so a bar that comes out of
        // Hidden needs them set here: alpha 1 for the arrow if Closed, 0 if Opened.
        showArrow(state == StateEnum::Closed);
    }
    // The first move starts from HiddenAnchor, wherever the transform stands. Later ones start
    // from the present place, so a slide that is cut short turns round without a jump.
    startAnchor_ = std::exchange(placed_, true) ? static_cast<RectTransform&>(transform()).anchoredPosition() : HiddenAnchor;
    destinationAnchor_ = anchor;
    MoveToken.Cancel();
    MoveToken = CallbackManager::PeriodicCallback(this, MID_MOVE, MID_MOVE_END, TransitionDuration, GameTime);
}
void MenuMover::showArrow(float alpha) {
    UpArrow->fadeAlphaTo(alpha, 0);
    CloseButton->fadeAlphaTo(1 - alpha, 0);
}
void MenuMover::OnCallback(int methodID, float share) {
    if (methodID == MID_MOVE_END) {
        object().setActive(state_ != StateEnum::Hidden);
        Buttons->setActive(state_ == StateEnum::Opened);
        return;
    }
    // From Closed to Opened with the default anchors, a share of 0.5 gives y = -110 + 110 * 0.5 =
    // -55.
    static_cast<RectTransform&>(transform()).setAnchoredPosition(startAnchor_ + (destinationAnchor_ - startAnchor_) * share);
    if (startState_ == StateEnum::Closed && state_ == StateEnum::Opened) showArrow(1 - share);
    if (startState_ == StateEnum::Opened && state_ == StateEnum::Closed) showArrow(share);
}
void MenuMover::onDisable() { MoveToken.Cancel(); }

void MenuMover::describe(Types& types) {
    auto d = types.add<MenuMover, BaseBehaviour>("MenuMover");
    FIELD(d, OpenAnchor);
    FIELD(d, ClosedAnchor);
    FIELD(d, HiddenAnchor);
    FIELD(d, TransitionDuration);
    FIELD(d, OpenInputField);
    FIELD(d, CloseInputField);
    FIELD(d, UpArrow);
    FIELD(d, CloseButton);
    FIELD(d, Buttons);
    FIELD(d, UpGreenIcon);
    FIELD(d, MissionGreenIcon);
    ACTION(d, Show);
    ACTION(d, Close);
}

}  // namespace Mirk
