#include "devtools/walks/screenwatch.h"
#include <algorithm>
#include "app/flow/loadinghandler.h"
#include "battle/gamecontrol.h"
#include "engine/device/input.h"
#include "engine/scene/world.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"
#include "foundation/scene/hierarchy.h"
#include "ui/panels/common.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

static bool isOffered(const Selectable& control) {
    const SceneObject& object = control.object();
    return control.activeAndEnabled() && control.interactable() && Canvas::above(object) && object.transform().scale() != vec3(0) && groupState(object).blocksRaycasts;
}
std::vector<ScreenWatch::Sight> ScreenWatch::controls() {
    std::vector<Sight> all;
    for (auto& control : Selectable::all())
        if (control && isOffered(*control)) all.push_back({control, middleOf(control->shown())});
    return all;
}

std::optional<ScreenWatch::Fault> ScreenWatch::Look() {
    constexpr int every = 6, rest = 4;               // frames; looks
    if (time.frame % every) return {};
    auto now = controls();
    still_ = now == seen_ ? still_ + 1 : 0;
    seen_ = std::move(now);
    if (canGoOn(seen_)) wayOn_ = time.unscaledNow;
    if (time.unscaledNow > wayOn_ + Patience) return Fault{"a dead end: nothing could be pressed for 20 s"};
    return still_ == rest ? examine(seen_) : std::nullopt;
}

static bool fillsScreen(const SceneObject& element) {
    auto* canvas = Canvas::above(element);
    auto* rect = RectTransform::of(element);
    const vec2 size = input().screenSize() - 1.f;
    auto reaches = [&](vec2 corner) { return covers(*rect, corner, canvas->rootCanvas().eventCamera()); };
    return canvas && rect && reaches({1, 1}) && reaches({1, size.y}) && reaches(size) && reaches({size.x, 1});
}
static bool isPutAway(const SceneObject& element) {
    for (const SceneObject* above = &element; above; above = above->parent())
        if (auto* herp = above->get<HerpElement>(); herp && (!herp->isVisible() || herp->isTransforming())) return true;
    return false;
}

// What lies behind a plane over the whole screen, as an open panel has it, is out of the game for a while.
std::optional<ScreenWatch::Fault> ScreenWatch::examine(const std::vector<Sight>& controls) {
    auto* system = EventSystem::current();
    if (!system || Common::UITransitionCount()) return {};
    for (auto& [control, place] : controls) {
        PointerEvent probe;
        probe.position = place;
        std::vector<RaycastHit> hits;
        system->raycast(probe, hits);
        auto own = std::ranges::find_if(hits, [&](auto& hit) { return IsPartOf(hit.object.get(), control->shown()); });
        if (own == hits.begin() && own != hits.end()) continue;
        if (std::any_of(hits.begin(), own, [](auto& hit) { return fillsScreen(*hit.object); }) || isPutAway(control->object())) continue;
        const std::string name = control->object().path();
        if (hits.empty()) return Fault{name + " can't be touched at " + std::to_string(int(place.x)) + " " + std::to_string(int(place.y)), {&control->object()}};
        return Fault{name + " lies under " + hits[0].object->path(), {&control->object(), hits[0].object}};
    }
    return {};
}

bool ScreenWatch::canGoOn(const std::vector<Sight>& controls) {
    if (LoadingHandler::IsLoading() || (GameControl::Instance && GameControl::Instance->IsPlaying() && time.scale > 0)) return true;
    auto* system = EventSystem::current();
    auto isMet = [&](const Sight& sight) { return IsPartOf(system->uppermostAt(sight.place), sight.control->shown()); };
    return system && std::ranges::any_of(controls, isMet);
}

}  // namespace Mirk
