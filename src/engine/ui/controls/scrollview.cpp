/*
 * Moves a content rectangle inside a window by drag, throw, wheel, scroll bar or call. The pointer
 * handlers shift the content at once, while onLate runs each frame to let it glide or to measure
 * the speed of the hand, then sets the bars and tells listeners. Positions are anchored positions
 * of the content, and limits are worked out in the window's space by contentRect and overshoot.
 * velocity_ links the two halves: it is gathered while dragging_ is true and spent by glide
 * afterwards.
 */
#include "engine/ui/controls/scrollview.h"
#include <cmath>
#include "engine/core/time.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/controls/slider.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"

namespace engine {

RectTransform& ScrollView::window() const { return window_ ? *window_ : static_cast<RectTransform&>(transform()); }

// The content is moved and scaled inside the window, never turned.
Rect ScrollView::contentRect() const {
    // Climbs from the content to the window, applying each parent's scale and position. A rect at
    // x 0, 200 wide, scaled by 0.5 and placed at 10, becomes x 10, width 100.
    Rect r = content_->rect();
    vec2 from(r.x, r.y), size(r.width, r.height);
    for (const RectTransform* t = content_.get(); t && t != &window(); t = t->object().parent() ? RectTransform::of(*t->object().parent()) : nullptr) {
        vec2 scale = t->localScale();
        from = vec2(t->localPosition()) + from * scale;
        size *= scale;
    }
    return {from.x, from.y, size.x, size.y};
}

// Returns the correction to add, not the distance gone too far. With content 500 wide in a window
// of 200, the left edge may lie from -300 to 0 off the window's: at 20 the answer is -20, at -340
// it is 40. An axis that is switched off gives 0.
vec2 ScrollView::overshoot(vec2 moved) const {
    vec2 back(0);
    if (ends_ == ScrollEnds::Free) return back;
    Rect c = contentRect(), w = window().rect();
    float min[] = {c.x + moved.x - w.x, c.y + moved.y - w.y};
    float size[] = {c.width - w.width, c.height - w.height};
    for (int axis = 0; axis < 2; ++axis) {
        if (axis ? !vertical_ : !horizontal_) continue;
        float spare = std::max(0.f, size[axis]), at = min[axis];
        // Content 100 high in a window of 300 must have its lower edge 200 above the window's for
        // the tops to meet, so 200 is taken off before comparing with 0.
        if (size[axis] <= 0) at -= axis ? -size[axis] : 0;  // short content rests at the left and at the top
        back[axis] = at > 0 ? -at : at < -spare ? -spare - at : 0;
    }
    return back;
}

// An axis on which the content fits reports its resting end, 0 for x and 1 for y, which also
// avoids dividing by zero or less.
vec2 ScrollView::normalizedPosition() const {
    vec2 at(0, 1);
    if (!content_) return at;
    Rect c = contentRect(), w = window().rect();
    if (c.width > w.width) at.x = (w.x - c.x) / (c.width - w.width);
    if (c.height > w.height) at.y = (w.y - c.y) / (c.height - w.height);
    return at;
}
void ScrollView::setNormalizedPosition(int axis, float position) {
    if (!content_) return;
    Rect c = contentRect(), w = window().rect();
    float spare = axis ? c.height - w.height : c.width - w.width;
    if (spare <= 0) return;
    vec2 place = content_->anchoredPosition();
    // Adds the difference between the present offset and the wanted one. With 300 to spare, 60
    // already scrolled and position 0.5, the content moves by 60 - 150 = -90.
    place[axis] += (axis ? w.y - c.y : w.x - c.x) - position * spare;
    // Leaving here keeps the velocity when nothing would move.
    if (place == content_->anchoredPosition()) return;
    content_->setAnchoredPosition(place);
    velocity_[axis] = 0;
}
void ScrollView::setNormalizedPosition(vec2 position) {
    setNormalizedPosition(0, position.x);
    setNormalizedPosition(1, position.y);
}

// Works on the part's corners in window space. A part that sticks out on both sides is aligned by
// its low edge, since that is tested first. Movement is stopped so that an earlier throw doesn't
// carry the part away again.
void ScrollView::reveal(const RectTransform& part) {
    if (!content_) return;
    auto corners = part.worldCorners();
    vec3 low = window().toLocal(corners[0]), high = window().toLocal(corners[2]);
    Rect w = window().rect();
    float begin[] = {w.x, w.y}, end[] = {w.x + w.width, w.y + w.height};
    vec2 move(0);
    for (int axis = 0; axis < 2; ++axis) {
        if (axis ? !vertical_ : !horizontal_) continue;
        if (low[axis] < begin[axis]) move[axis] = begin[axis] - low[axis];
        else if (high[axis] > end[axis]) move[axis] = end[axis] - high[axis];
    }
    stopMovement();
    content_->setAnchoredPosition(content_->anchoredPosition() + move);
}

// ---- the player's hand

void ScrollView::onInitializeDrag(PointerEvent& event) {
    if (event.button == PointerButton::Primary) stopMovement();
}
void ScrollView::onBeginDrag(PointerEvent& event) {
    if (event.button != PointerButton::Primary || !content_) return;
    auto point = toLocal(window(), event.position, event.pressCamera());
    if (!point) return;
    dragging_ = true;
    // Both starting points are kept and onDrag always reckons from them, so the content returns
    // exactly under the pointer after a pull past the end. The point is taken in the window's
    // space because the content's own space moves with the drag.
    dragFrom_ = *point;
    contentFrom_ = content_->anchoredPosition();
}
void ScrollView::onDrag(PointerEvent& event) {
    if (!dragging_ || event.button != PointerButton::Primary || !content_) return;
    auto point = toLocal(window(), event.position, event.pressCamera());
    if (!point) return;
    vec2 wanted = contentFrom_ + *point - dragFrom_;
    vec2 back = overshoot(wanted - content_->anchoredPosition());
    if (ends_ == ScrollEnds::Elastic) {  // the further it is pulled, the less it gives way
        vec2 size = window().size(), given;
        // The share of the overshoot that is granted. Pulled 100 past the end of a window 550
        // long: 100 / 1.1 * 0.55 = 50. However far the pull, it stays below the window's length.
        for (int axis = 0; axis < 2; ++axis) given[axis] = back[axis] / (1 + std::abs(back[axis]) * .55f / std::max(1.f, size[axis])) * .55f;
        back -= given;
    }
    place(wanted + back);
}
void ScrollView::onEndDrag(PointerEvent& event) {
    if (event.button == PointerButton::Primary) dragging_ = false;
}
void ScrollView::onScroll(PointerEvent& event) {
    if (!content_) return;
    vec2 turn(-event.scroll.x, -event.scroll.y);
    // With only the horizontal axis on, a scroll.y of -1 first gives a turn of (0, 1), then (-1,
    // 0): the content goes left and shows what lies to the right.
    if (!vertical_ && turn.x == 0) turn = {-turn.y, 0};  // down the wheel goes on, here as there
    vec2 move = turn * wheel_;
    // The wheel stops at the end even with Elastic, so no spring back follows a notch.
    if (ends_ != ScrollEnds::Free) move += overshoot(move);
    place(content_->anchoredPosition() + move);
}

void ScrollView::place(vec2 position) {
    vec2 now = content_->anchoredPosition();
    if (!horizontal_) position.x = now.x;
    if (!vertical_) position.y = now.y;
    content_->setAnchoredPosition(position);
}

// ---- what goes on by itself

void ScrollView::glide(float seconds) {
    vec2 position = content_->anchoredPosition(), back = overshoot(vec2(0));
    for (int axis = 0; axis < 2; ++axis) {
        float& speed = velocity_[axis];
        if (ends_ == ScrollEnds::Elastic && back[axis] != 0) {
            // A damped spring, solved exactly, so that no frame length makes it swing.
            float pull = 2 / std::max(1e-4f, elasticity_), calm = std::exp(-pull * seconds), away = -back[axis];
            // Must be worked out before speed is overwritten, as both results need the old speed.
            // With elasticity 0.1, a frame of 0.05 s, 100 past the end and at rest: pull 20, push
            // 100, calm 0.368, so 73.6 remains and speed becomes -736 towards the end.
            float push = (speed + pull * away) * seconds;
            speed = (speed - pull * push) * calm;
            position[axis] += back[axis] + (away + push) * calm;
            // The curve only nears the end without meeting it, so the last bit is skipped;
            // otherwise the position would keep changing by tiny amounts.
            if (std::abs(speed) < 1 && std::abs((away + push) * calm) < .01f) {
                position[axis] = content_->anchoredPosition()[axis] + back[axis];
                speed = 0;
            }
        } else if (inertia_) {
            // The power makes the loss independent of frame length: at 0.135, a speed of 1000 is
            // 135 after one second, in however many frames.
            speed *= std::pow(deceleration_, seconds);
            if (std::abs(speed) < 1) speed = 0;
            position[axis] += speed * seconds;
        } else {
            speed = 0;
        }
    }
    if (ends_ == ScrollEnds::Clamped) position += overshoot(position - content_->anchoredPosition());
    place(position);
}

// The order matters: move first, then store before_, then the bars, then the listeners, who thus
// find everything up to date. However often the content moved, changed is raised at most once a
// call.
void ScrollView::onLate() {
    if (!content_) return;
    float seconds = time.unscaledDelta;
    if (!dragging_) {
        glide(seconds);
    } else if (inertia_ && seconds > 0) {
        vec2 speed = (content_->anchoredPosition() - before_) / seconds;
        // Blends in the newest speed, about a sixth of the difference at 60 frames a second and
        // all of it from 0.1 s on, so one uneven frame before release doesn't decide the throw.
        velocity_ += (speed - velocity_) * std::min(1.f, seconds * 10);
    }
    before_ = content_->anchoredPosition();
    showBars();
    if (vec2 at = normalizedPosition(); at != told_) {
        // Stored before the call, so a listener that moves the content causes a new report in the
        // next frame.
        told_ = at;
        changed(at);
    }
}

void ScrollView::showBars() {
    Rect c = contentRect(), w = window().rect();
    vec2 at = normalizedPosition(), part(c.width > 0 ? w.width / c.width : 1, c.height > 0 ? w.height / c.height : 1);
    Ref<ScrollBar>* bars[] = {&horizontalBar_, &verticalBar_};
    for (int axis = 0; axis < 2; ++axis)
        if (ScrollBar* bar = bars[axis]->get()) {
            // A window of 500 on content of 2000 gives 0.25; on content of 10000 it would give
            // 0.05 and is raised to 0.08.
            float size = std::clamp(part[axis], 0.08f, 1.f);  // a thumb that can be taken, however long the content is
            if (bar->handleSize() != size) bar->setHandleSize(size);
            // Set quietly, or the bar's changed would come back through setNormalizedPosition and
            // stop the glide.
            bar->setValueQuietly(at[axis]);
        }
}

void ScrollView::onEnable() {
    Ref<ScrollBar>* bars[] = {&horizontalBar_, &verticalBar_};
    for (int axis = 0; axis < 2; ++axis)
        if (ScrollBar* bar = bars[axis]->get())
            barMoves_[axis] = bar->changed.add([this, axis](float value) { setNormalizedPosition(axis, value); });
    if (content_) before_ = content_->anchoredPosition();
}
void ScrollView::onDisable() {
    // Without this a drag cut off here would still count after the next onEnable and keep glide
    // from running.
    dragging_ = false;
    stopMovement();
    for (auto& listener : barMoves_) listener.end();
}

void ScrollView::describe(Types& types) {
    types.enumeration<ScrollEnds>("ScrollEnds", {{"free", ScrollEnds::Free}, {"elastic", ScrollEnds::Elastic}, {"clamped", ScrollEnds::Clamped}});
    auto d = types.add<ScrollView, Component, IInitializeDrag, IBeginDrag, IDrag, IEndDrag, IScroll>("ScrollView");
    d.field("changes", &ScrollView::changed, &BoundEvent<vec2>::calls);
    d.field("content", &ScrollView::content_);
    d.field("window", &ScrollView::window_);
    d.field("horizontalBar", &ScrollView::horizontalBar_);
    d.field("verticalBar", &ScrollView::verticalBar_);
    d.field("horizontal", &ScrollView::horizontal_);
    d.field("vertical", &ScrollView::vertical_);
    d.field("ends", &ScrollView::ends_);
    d.field("elasticity", &ScrollView::elasticity_);
    d.field("inertia", &ScrollView::inertia_);
    d.field("deceleration", &ScrollView::deceleration_);
    d.field("wheel", &ScrollView::wheel_);
}

}  // namespace engine
