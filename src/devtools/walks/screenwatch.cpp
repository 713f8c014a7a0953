#include "devtools/walks/screenwatch.h"
#include <algorithm>
#include "app/flow/loadinghandler.h"
#include "battle/gamecontrol.h"
#include "devtools/overlay/debugui.h"
#include "engine/device/input.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"
#include "foundation/scene/hierarchy.h"
#include "ui/panels/common.h"
#include "ui/panels/descriptiongui.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

static bool isOverlay(const SceneObject& object) { return DebugUI::Initialized() && IsPartOf(&object, DebugUI::Instance()->object()); }
static bool isOffered(const Selectable& control) {
    const SceneObject& object = control.object();
    return control.activeAndEnabled() && control.interactable() && !isOverlay(object) && Canvas::above(object) && object.transform().scale() != vec3(0) && groupState(object).blocksRaycasts;
}
std::vector<ScreenWatch::Sight> ScreenWatch::controls() {
    std::vector<Sight> all;
    for (auto& control : Selectable::all())
        if (control && isOffered(*control)) all.push_back({control, middleOf(control->shown())});
    return all;
}

// What comes and goes takes no input meanwhile, so it isn't among the controls, but it may lie over them.
static bool doesAnythingMove() {
    std::vector<HerpElement*> all;
    world().findAllActive(all);
    return std::ranges::any_of(all, &HerpElement::isTransforming);
}

std::optional<ScreenWatch::Fault> ScreenWatch::Look() {
    if (time.frame % every) return {};
    auto now = controls();
    const bool isSlowed = std::exchange(scale_, time.scale) != time.scale || (time.scale > 0 && time.scale < 1);  // something may only seem to rest
    still_ = now == seen_ && EventSystem::current() && !Common::UITransitionCount() && !isSlowed ? still_ + 1 : 0;
    seen_ = std::move(now);
    if (canGoOn(seen_)) wayOn_ = time.unscaledNow;
    if (time.unscaledNow > wayOn_ + Patience) return Fault{"a dead end: nothing could be pressed for 20 s"};
    if (still_ == rest && doesAnythingMove()) --still_;
    return still_ == rest ? examine(seen_) : std::nullopt;
}

static bool fillsScreen(const SceneObject& element) {
    auto* canvas = Canvas::above(element);
    auto* rect = RectTransform::of(element);
    const vec2 size = input().screenSize() - 1.f;
    auto reaches = [&](vec2 corner) { return covers(*rect, corner, canvas->rootCanvas().eventCamera()); };
    return canvas && rect && reaches({1, 1}) && reaches({1, size.y}) && reaches(size) && reaches({size.x, 1});
}
// A canvas in the world is only in the picture when the camera looks there.
static bool isOutOfView(const Selectable& control, vec2 place) {
    const Canvas& canvas = Canvas::above(control.object())->rootCanvas();
    return canvas.mode() == CanvasMode::World && !insideView(place, canvas.eventCamera());
}
static bool isPutAway(const SceneObject& element) {
    for (const SceneObject* above = &element; above; above = above->parent())
        if (auto* herp = above->get<HerpElement>(); herp && (!herp->isVisible() || herp->isTransforming())) return true;
    return false;
}

static bool doTheSame(const SceneObject& cover, const Selectable& control) {  // the smith is pressed from two sides
    auto *above = cover.getInParents<Button>(), *below = control.get<Button>();
    auto isSame = [](const BoundCall& a, const BoundCall& b) { return a.target == b.target && a.action == b.action && a.number == b.number; };
    return above && below && !below->clicked.calls.empty() && std::ranges::equal(above->clicked.calls, below->clicked.calls, isSame);
}

// What lies behind a plane over the whole screen, as an open panel has it, is out of the game for a while.
std::optional<ScreenWatch::Fault> ScreenWatch::examine(const std::vector<Sight>& controls) {
    for (auto& [control, place] : controls) {
        PointerEvent probe;
        probe.position = place;
        std::vector<RaycastHit> hits;
        EventSystem::current()->raycast(probe, hits);
        std::erase_if(hits, [](auto& hit) { return isOverlay(*hit.object); });
        auto own = std::ranges::find_if(hits, [&](auto& hit) { return IsPartOf(hit.object.get(), control->shown()); });
        if (own == hits.begin() && own != hits.end()) continue;
        const bool isBehindPlane = std::any_of(hits.begin(), own, [](auto& hit) { return fillsScreen(*hit.object); });
        if (isBehindPlane || isPutAway(control->object()) || isOutOfView(*control, place)) continue;
        if (fillsScreen(control->object())) continue;          // it is pressed beside a panel
        if (hits.empty() && time.scale == 0) continue;         // it was on its way into the picture when the game was stopped
        const std::string name = control->object().path();
        if (hits.empty()) return Fault{name + " can't be touched at " + std::to_string(int(place.x)) + " " + std::to_string(int(place.y)), {&control->object()}};
        if (doTheSame(*hits[0].object, *control)) continue;
        if (hits[0].object->getInParents<DescriptionGUI>()) continue;  // the next press takes the bubble away
        return Fault{name + " lies under " + hits[0].object->path(), {&control->object(), hits[0].object}};
    }
    return {};
}

bool ScreenWatch::canGoOn(const std::vector<Sight>& controls) {
    if (LoadingHandler::IsLoading() || (GameControl::Instance && GameControl::Instance->IsPlaying() && time.scale > 0)) return true;
    auto* system = EventSystem::current();
    auto isMet = [&](const Sight& sight) {  // in a lesson one thing in a list is free, and the list isn't
        const SceneObject& object = sight.control->object();
        return IsPartOf(system->uppermostAt(sight.place), sight.control->shown()) || IsPartOf(system->uppermostAt(middleOf(object)), object);
    };
    return system && std::ranges::any_of(controls, isMet);
}

}  // namespace Mirk
