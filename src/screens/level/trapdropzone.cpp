/*
 * Ties one zone on the canvas to one place of the level. Setup gives it the place and joins the
 * drag events; Release takes both away, and a zone without a place is out of use. Refresh paints
 * the resting state from the place itself, so it can be called after whatever has changed. During
 * a drag the zone shows or hides itself by the kind that is carried.
 */
#include "screens/level/trapdropzone.h"
#include "battle/gamecontrol.h"
#include "battle/lanes.h"
#include "battle/level/pathcontroller.h"
#include "battle/traps/trapcontroller.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/ui/recttransform.h"
#include "screens/level/trapplacementgui.h"
#include "ui/effects/uiworldfollower.h"

namespace Mirk {

void TrapDropZone::Setup(TrapSceneData& place) {
    place_ = &place;
    object().setActive(true);
    get<UIWorldFollower>()->SetFollowPoint(Interpolation(GameControl::Instance->PathController->Path(place.Path), place.DeltaTime));
    auto& words = static_cast<RectTransform&>(Plate->transform());
    const float row = words.size().y;           // the sentry's place lies close beside another one
    // With a row 40 high, the words sit at -20, or at -60 for a sentry's place, which keeps the
    // two apart.
    words.setAnchoredPosition({0, place.SentryOnly ? -row * 1.5f : -row * 0.5f});
    Join();
    // Comes after place_ is set, which Refresh reads without a check; other callers look at
    // Place() first.
    Refresh();
}
void TrapDropZone::Release() {
    place_ = nullptr;
    Leave();
    object().setActive(false);
}

void TrapDropZone::Refresh() {
    const bool isFree = place_->IsInvalid();
    Highlight->object().setActive(isFree);
    SentrySign->setActive(isFree && place_->SentryOnly);
    Selected->setActive(!isFree);
    Plate->enable(!isFree);
    Plate->get<Image>()->enable(!isFree);
    Words->setText(LanguageManager::Get(isFree ? LanguageManagerGenerated::empty_trap : LanguageManagerGenerated::remove_trap));
    Arrow->setActive(false);
    SetTarget(false);
}
void TrapDropZone::SetTarget(bool on) { Highlight->setColor(on ? TargetColor : FreeColor); }

float TrapDropZone::Distance(vec2 point) const {
    const vec2 way = point - static_cast<RectTransform&>(transform()).anchoredPosition();
    const bool near = std::fabs(way.x) < ReachAside && way.y < ReachUp && way.y > -ReachDown;
    // Height decides just whether the point is in reach; the result is the sideways distance. An
    // offset of (50, 100) gives 50, while (50, -100) is below ReachDown and gives infinity.
    return place_ && near ? std::fabs(way.x) : std::numeric_limits<float>::infinity();
}

void TrapDropZone::OnDragStarted(bool isSentry) {
    // A zone that doesn't suit the carried kind is switched off but stays on the bus, so
    // OnDragFinished can bring it back.
    object().setActive(place_->SentryOnly == isSentry);
    Arrow->setActive(place_->IsInvalid());
}
void TrapDropZone::OnDragFinished() {
    object().setActive(true);
    Refresh();
}

void TrapDropZone::takeBack() {
    // A released zone has nothing to give back.
    if (!place_) return;
    GameControl::Instance->TrapController->TakeBack(*place_);
    // The panel repaints this zone together with the stock and the numbers of free places.
    TrapPlacementGUI::Instance()->OnTrapStateChanged();
}

void TrapDropZone::describe(Types& types) {
    auto d = types.add<TrapDropZone, BaseBehaviour>("TrapDropZone");
    FIELD(d, Highlight); FIELD(d, Arrow); FIELD(d, SentrySign); FIELD(d, Selected); FIELD(d, Words); FIELD(d, Plate);
    FIELD(d, FreeColor); FIELD(d, TargetColor);
    d.action("TakeBack", &TrapDropZone::takeBack);
}

}  // namespace Mirk
