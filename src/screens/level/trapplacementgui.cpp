/*
 * Runs the placing of traps, one lane at a time. activate gives the places of the faced lane to
 * the zones, and a lane change releases them until the turn is finished. A drag goes through
 * Carry, MoveCarried and Drop, which share carried_ and target_; letGo ends it, whether the trap
 * has landed or not. OnTrapStateChanged is the common repaint after each change of places or
 * stock. The traps themselves are kept by the level's TrapController, not here.
 */
#include "screens/level/trapplacementgui.h"
#include "app/events/eventqueue.h"
#include "battle/gamecontrol.h"
#include "battle/level/pathcontroller.h"
#include "battle/traps/trapcontroller.h"
#include "content/tables/trapdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/ui/recttransform.h"
#include "screens/level/gamegui.h"
#include "screens/level/gamepausegui.h"
#include "screens/menu/startgamegui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/effects/uiworldfollower.h"

namespace Mirk {

static TrapController& traps() { return *GameControl::Instance->TrapController; }
static PathController& paths() { return *GameControl::Instance->PathController; }

// ---- in and out

bool TrapPlacementGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    if (!FadeableGUI::show(told, methodID)) return false;
    Free->setParent(GameGUI::Instance()->Above.get(), false);
    Free->setActive(true);
    StartGameButton->Show();
    // The position in the list is the kind, so the order of Selectors must match the trap table.
    for (size_t kind = 0; kind < Selectors.size(); ++kind) Selectors[kind]->Setup(int(kind));
    Join();
    activate();
    // Must follow activate: the lesson looks for a zone that already has its place.
    beginLesson();
    return true;
}
void TrapPlacementGUI::beginLesson() {
    using Lesson = TutorialManager;
    // The lesson uses the first kind in stock and the first zone that can take it.
    const auto selector = std::ranges::find_if(Selectors, [](auto& s) { return traps().Stock(s->Kind()) > 0; });
    // This search runs even if no selector was found, so the lambda checks for end() before it
    // reads one.
    const auto zone = std::ranges::find_if(DropZones, [&](auto& z) { return selector != Selectors.end() && z->Place() && traps().CanPut(*z->Place(), (*selector)->Kind()); });
    if (!Lesson::NeedToShowIngameTrapTutorial() || selector == Selectors.end() || zone == DropZones.end()) return;
    GamePauseGUI::Show();                      // the level would do so at its start
    Lesson::Begin(Lesson::Tutorial_Trap_Ingame_ID);
    TutorialElement::Put((*selector)->object(), Lesson::Tutorial_Trap_Ingame_ID, {.Step = 1, .Message = 1, .ByWork = true}).DragTo = &(*zone)->object();
}
bool TrapPlacementGUI::hide() {
    if (!IsActive()) return false;
    // The hand is emptied before the zones lose their places, so target_ doesn't outlast them.
    letGo();
    Leave();
    release();
    Free->setActive(false);
    StartGameButton->Hide();
    return FadeableGUI::hide();
}
void TrapPlacementGUI::onDisable() {
    // Covers a panel that is switched off without hide().
    Leave();
    FadeableGUI::onDisable();
}
void TrapPlacementGUI::start() { traps().OnPlacementFinished(); }

// ---- the faced lane

void TrapPlacementGUI::activate() {
    // Clears the last lane first; zones that the new lane doesn't need then stay hidden.
    release();
    const int lane = paths().CurrentPathIndex();
    size_t next = 0;
    // Zones are filled in the order of the level's list: three places on the lane use the first
    // three. Places beyond the number of zones would get none.
    for (auto& place : traps().Traps())
        if (place->Path == lane && next < DropZones.size()) DropZones[next++]->Setup(*place);
    PathSelector->SetFollowPoint(Interpolation(paths().Path(lane), LanesBegin));
    // A negative index means there is no lane on that side, so its button goes.
    const bool isTop = paths().NextTopLaneIndex() < 0, isBottom = paths().NextBottomLaneIndex() < 0;
    UpArrowButton->object().setActive(!isTop);
    DownArrowButton->object().setActive(!isBottom);
    OnTrapStateChanged();
}
void TrapPlacementGUI::release() {
    for (auto& zone : DropZones) zone->Release();
}
void TrapPlacementGUI::OnLaneTransitionStarted(int, int) {
    // A trap in hand doesn't survive the turn, since the zones under it are about to change.
    letGo();
    release();
    PathSelector->enable(false);  // it stays where it is, while the world turns
    UpArrowButton->object().setActive(false);
    DownArrowButton->object().setActive(false);
}
void TrapPlacementGUI::turnTo(int lane) {
    // The neighbour may be -1 at the outermost lanes; such a press does nothing.
    if (lane >= 0) paths().TurnToPath(lane);
}
void TrapPlacementGUI::up() { turnTo(paths().NextTopLaneIndex()); }
void TrapPlacementGUI::down() { turnTo(paths().NextBottomLaneIndex()); }

void TrapPlacementGUI::OnTrapStateChanged() {
    // Zones without a place are passed over, because Refresh reads the place.
    for (auto& zone : DropZones)
        if (zone->Place()) zone->Refresh();
    for (auto& selector : Selectors) selector->RefreshQuantity();
    const int free = traps().FreeTraps(), here = traps().FreeTrapsOnPath(paths().CurrentPathIndex());
    RemainingTrapCount->setText(std::to_string(free));
    RemainingTrapCount->setColor(free ? FreeColor : FullColor);
    Warning->setActive(!free || !here);
    // With 3 places free elsewhere and none here, the words speak of this lane; with none at all,
    // of every lane. While this lane has room the text is left alone.
    if (!here) TrapWarningText->setText(LanguageManager::Get(free ? LanguageManagerGenerated::trap_path_full : LanguageManagerGenerated::trap_all_path_full));
}

// ---- a trap in hand

bool TrapPlacementGUI::Carry(int kind, vec2 point) {
    // One trap at a time: a second drag is refused and the first goes on.
    if (carried_ >= 0) return false;
    carried_ = kind;
    CarriedImage->SetTextureObj(TrapDatabase::Instance().Traps.at(size_t(kind)).Image.value_or(MirkBundleObject()));
    Carried->object().setActive(true);
    // Lets the zones show themselves or step aside for a sentry or another trap, before the first
    // target is sought.
    EventQueue::NotifyOnDragStarted(kind == TrapDatabase::SENTRY);
    MoveCarried(point);
    return true;
}
void TrapPlacementGUI::MoveCarried(vec2 point) {
    if (carried_ < 0) return;
    // Turns screen pixels into units of the canvas, which Distance expects: at a scale of 2, (400,
    // 200) becomes (200, 100). The point is a copy, so the caller's stays as it was.
    point /= Canvas::above(object())->scaleFactor();
    Carried->setAnchoredPosition(point);
    TrapDropZone* nearest = nullptr;
    // A zone out of reach returns infinity, which isn't below 1e6, so it can't be chosen. Of two
    // at the same distance the earlier one stays.
    for (auto& zone : DropZones)
        if (zone->Place() && traps().CanPut(*zone->Place(), carried_) && zone->Distance(point) < (nearest ? nearest->Distance(point) : 1e6f)) nearest = zone.get();
    // Colours change just when the target does, not on every move.
    if (nearest == target_.get()) return;
    if (target_) target_->SetTarget(false);
    target_ = nearest;
    if (target_) target_->SetTarget(true);
}
void TrapPlacementGUI::Drop() {
    // Decided before letGo, which clears both carried_ and target_.
    const bool lands = carried_ >= 0 && target_ && target_->Place();
    if (lands) traps().Put(*target_->Place(), carried_);
    letGo();
    // The lesson moves on when the trap has landed; a drop beside the zones leaves the step open.
    if (lands && TutorialManager::Tutorial_Trap_Ingame_Drag_And_Drop()) TutorialManager::CompleteCurrentElement();
    OnTrapStateChanged();
}
void TrapPlacementGUI::letGo() {
    // Taking the kind out and testing it in one step makes a call with an empty hand do nothing,
    // so hide and a lane change can call this freely and no false end of a drag is announced.
    if (std::exchange(carried_, -1) < 0) return;
    target_ = nullptr;
    Carried->object().setActive(false);
    EventQueue::NotifyOnDragFinished();
}

void TrapPlacementGUI::describe(Types& types) {
    auto d = types.add<TrapPlacementGUI, FadeablePanel, ISingleton>("TrapPlacementGUI");
    FIELD(d, Selectors); FIELD(d, DropZones); FIELD(d, PathSelector); FIELD(d, UpArrowButton); FIELD(d, DownArrowButton);
    FIELD(d, StartGameButton); FIELD(d, Free); FIELD(d, RemainingTrapCount); FIELD(d, TrapWarningText); FIELD(d, Warning);
    FIELD(d, FreeColor); FIELD(d, FullColor); FIELD(d, Carried); FIELD(d, CarriedImage);
    d.action("OnPathUp", &TrapPlacementGUI::up);
    d.action("OnPathDown", &TrapPlacementGUI::down);
    d.action("OnStartGame", &TrapPlacementGUI::start);
}

}  // namespace Mirk
