/*
 * Places children in a row or column, and fits rectangles to their content. A group gathers its
 * children's wishes twice: measure adds them up into what the group itself wants, and arrange
 * shares out the size that the group was given. LayoutElement supplies wishes by hand, and
 * ContentFitter sets its own rectangle to the wanted size. Changes to their settings go through
 * changed to layoutLater, so nothing moves at once.
 */
#include "engine/ui/layout/layoutgroup.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/recttransform.h"

namespace engine {

namespace {
void changed(const SceneObject& object) {
    if (auto* rect = RectTransform::of(object)) layoutLater(*rect);
}
}  // namespace

// The qualified name is needed: plain changed would find this method again.
void LayoutGroup::changed() { engine::changed(object()); }
void LayoutGroup::setGives(bool widths, bool heights) {
    set(givesWidths_, widths);
    set(givesHeights_, heights);
}
void LayoutGroup::setExpands(bool widths, bool heights) {
    set(expandsWidths_, widths);
    set(expandsHeights_, heights);
}

// Measure and arrange both ask here, so they agree on which children count. Inactive and ignored
// ones, and those without a rectangle, take no room and no spacing.
std::vector<LayoutGroup::Wish> LayoutGroup::wishes(int axis) const {
    std::vector<Wish> all;
    for (SceneObject* child : object().children()) {
        auto* rect = RectTransform::of(*child);
        if (!rect || !child->activeInScene()) continue;
        if (auto* element = child->get<LayoutElement>(); element && element->enabled() && element->ignored()) continue;
        float own = rect->size()[axis];
        // Where the group doesn't give sizes, a child's present size is both its least and its
        // preferred one.
        LayoutSize size = gives(axis) ? wantedSize(*child, axis) : LayoutSize{own, own, 0};
        if (expands(axis)) size.flexible = std::max(size.flexible, 1.f);
        all.push_back({rect, size});
    }
    return all;
}

void LayoutGroup::measure(int axis) {
    LayoutSize total;
    auto all = wishes(axis);
    for (auto& w : all) {
        // Sizes add up along the group and the largest counts across it. In a row, children 50 and
        // 70 wide with a spacing of 10 and padding of 5 at each side want 140; heights of 50 and
        // 70 would want 80.
        auto join = [&](float& into, float value) { into = axis == along_ ? into + value : std::max(into, value); };
        join(total.min, w.size.min);
        join(total.preferred, w.size.preferred);
        join(total.flexible, w.size.flexible);
    }
    float around = padding_[axis] + padding_[axis + 2] + (axis == along_ && !all.empty() ? spacing_ * float(all.size() - 1) : 0);
    // Padding and gaps are fixed lengths, so the flexible share is left without them.
    wanted_[axis] = {total.min + around, total.preferred + around, total.flexible};
}

void LayoutGroup::arrange(int axis) {
    auto* own = RectTransform::of(object());
    if (!own) return;
    auto all = wishes(axis);
    bool along = axis == along_;
    float inner = own->size()[axis] - padding_[axis] - padding_[axis + 2];
    float from = axis ? padding_.w : padding_.x;   // rows begin at the left, columns at the top
    // The alignment counts row by row, three to a row: 5 is row 1 and column 2, which gives .5 for
    // heights and 1 for widths.
    float alignment = float(axis ? int(align_) / 3 : int(align_) % 3) / 2;

    LayoutSize total;
    for (auto& w : all) {
        total.min += w.size.min;
        total.preferred += w.size.preferred;
        total.flexible += w.size.flexible;
    }
    float gaps = along && !all.empty() ? spacing_ * float(all.size() - 1) : 0;
    // Between least and preferred sizes all grow alike; what is left beyond goes to the flexible ones.
    float grown = total.preferred > total.min ? clamp01((inner - gaps - total.min) / (total.preferred - total.min)) : 1;
    float left = std::max(0.f, inner - gaps - total.preferred);
    // With no flexible child the spare length moves the whole line; otherwise it goes into the
    // rooms below.
    if (along && total.flexible == 0) from += left * alignment;
    for (auto& [rect, wish] : all) {
        // Two children of least 40 and preferred 80 in a length of 100 grow by (100 - 80) / (160 -
        // 80) = .25 and get 50 each. Across, a child gets its preferred size as far as the group
        // has room, but never less than its least.
        float size = along ? lerp(wish.min, wish.preferred, grown) : std::max(wish.min, std::min(inner, wish.preferred));
        // A spare length of 60 with flexible shares of 1 and 2 adds 20 and 40.
        float room = !along ? inner : total.flexible > 0 ? size + left * wish.flexible / total.flexible : size;
        // A child that isn't given its size keeps it and is aligned within its room instead of
        // filling it.
        if (gives(axis) && wish.flexible > 0) size = std::max(wish.min, room);
        float at = from + (room - size) * alignment, pivot = rect->pivot()[axis];
        vec2 min = rect->anchorMin(), max = rect->anchorMax(), place = rect->anchoredPosition();
        // Both anchors go to the parent's left or top edge, so places no longer depend on the
        // parent's size. Up is positive, so heights count down from the top: a child 40 high, 10
        // from the top with a pivot of .5, gets -10 - 20 = -30.
        min[axis] = max[axis] = axis ? 1.f : 0.f;
        place[axis] = axis ? -at - size * (1 - pivot) : at + size * pivot;
        if (min != rect->anchorMin() || max != rect->anchorMax()) rect->setAnchors(min, max);
        rect->setAnchoredPosition(place);
        if (rect->size()[axis] != size) rect->setSize(axis, size);
        // The next child starts after the room, not the size, so a child smaller than its room
        // still holds it.
        if (along) from += room + spacing_;
    }
}

void LayoutGroup::describe(Types& types) {
    types.enumeration<Align>("Align", {{"upperLeft", Align::UpperLeft}, {"upperCenter", Align::UpperCenter}, {"upperRight", Align::UpperRight},
                                       {"middleLeft", Align::MiddleLeft}, {"middleCenter", Align::MiddleCenter}, {"middleRight", Align::MiddleRight},
                                       {"lowerLeft", Align::LowerLeft}, {"lowerCenter", Align::LowerCenter}, {"lowerRight", Align::LowerRight}});
    auto d = types.add<LayoutGroup, Component, LayoutInput, LayoutController>("LayoutGroup");
    d.field("padding", &LayoutGroup::padding_);
    d.field("spacing", &LayoutGroup::spacing_);
    d.field("align", &LayoutGroup::align_);
    d.field("givesWidths", &LayoutGroup::givesWidths_);
    d.field("givesHeights", &LayoutGroup::givesHeights_);
    d.field("expandsWidths", &LayoutGroup::expandsWidths_);
    d.field("expandsHeights", &LayoutGroup::expandsHeights_);
}
void HorizontalLayout::describe(Types& types) { types.add<HorizontalLayout, LayoutGroup>("HorizontalLayout"); }
void VerticalLayout::describe(Types& types) { types.add<VerticalLayout, LayoutGroup>("VerticalLayout"); }

void LayoutElement::changed() { engine::changed(object()); }
void LayoutElement::set(vec2& field, vec2 value) {
    // The new value is already stored when changed runs, and setting an equal one asks for no
    // layout.
    if (std::exchange(field, value) != value) changed();
}
void LayoutElement::setPreferred(int axis, float size) {
    // Goes through the setter for both axes with the other one as it was, so the comparison is
    // made there.
    vec2 both = preferred_;
    both[axis] = size;
    setPreferred(both);
}
void LayoutElement::setIgnored(bool on) {
    if (std::exchange(ignore_, on) != on) changed();
}
void LayoutElement::describe(Types& types) {
    auto d = types.add<LayoutElement, Component, LayoutInput>("LayoutElement");
    d.field("ignore", &LayoutElement::ignore_);
    d.field("min", &LayoutElement::min_);
    d.field("preferred", &LayoutElement::preferred_);
    d.field("flexible", &LayoutElement::flexible_);
}

void ContentFitter::changed() { engine::changed(object()); }
void ContentFitter::setFit(Fit width, Fit height) {
    width_ = width;
    height_ = height;
    changed();
}
void ContentFitter::arrange(int axis) {
    auto* rect = RectTransform::of(object());
    if (!rect || fit(axis) == Fit::Free) return;
    // Inputs on this same object are asked, such as a group beside the fitter, whose measure has
    // already run for this axis.
    LayoutSize wanted = wantedSize(object(), axis);
    float size = fit(axis) == Fit::Min ? wanted.min : wanted.preferred;
    // A maximum of 0 or less sets no limit on that axis.
    if (max_[axis] > 0) size = std::min(size, max_[axis]);
    // An unchanged size isn't set again.
    if (rect->size()[axis] != size) rect->setSize(axis, size);
}
void ContentFitter::setMax(vec2 size) {
    max_ = size;
    changed();
}
void ContentFitter::describe(Types& types) {
    types.enumeration<Fit>("Fit", {{"free", Fit::Free}, {"min", Fit::Min}, {"preferred", Fit::Preferred}});
    auto d = types.add<ContentFitter, Component, LayoutController>("ContentFitter");
    d.field("width", &ContentFitter::width_);
    d.field("height", &ContentFitter::height_);
    d.field("max", &ContentFitter::max_);
}

}  // namespace engine
