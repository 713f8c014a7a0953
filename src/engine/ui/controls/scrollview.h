// ScrollView: a window onto content that is larger than itself. The player drags it, throws it, or turns the wheel.
// Put a RectMask on the object that is the window, and something that can be touched on it or below it.
#pragma once
#include "engine/scene/component.h"
#include "engine/ui/controls/boundevent.h"
#include "engine/ui/events/uievent.h"

namespace engine {

class RectTransform;
class ScrollBar;

enum class ScrollEnds : int32_t { Free, Elastic, Clamped };  // what happens when the content is pulled past its end

class ScrollView : public Component,
                   public virtual IInitializeDrag, public virtual IBeginDrag, public virtual IDrag, public virtual IEndDrag, public virtual IScroll {
public:
    BoundEvent<vec2> changed;                 // with the normalized position

    RectTransform* content() const { return content_.get(); }
    void setContent(RectTransform* content) { content_ = content; }
    RectTransform& window() const;            // its own rectangle where no other is named
    bool horizontal() const { return horizontal_; }
    bool vertical() const { return vertical_; }

    // x 0: left end, y 1: upper end; beyond 0 to 1 while it is pulled past an end.
    vec2 normalizedPosition() const;
    void setNormalizedPosition(vec2 position);
    void setNormalizedPosition(int axis, float position);
    vec2 velocity() const { return velocity_; }   // units a second
    void setVelocity(vec2 velocity) { velocity_ = velocity; }
    void stopMovement() { velocity_ = vec2(0); }
    virtual void reveal(const RectTransform& part);  // moves just so far that all of it shows

    void onInitializeDrag(PointerEvent& event) override;
    void onBeginDrag(PointerEvent& event) override;
    void onDrag(PointerEvent& event) override;
    void onEndDrag(PointerEvent& event) override;
    void onScroll(PointerEvent& event) override;
    void onEnable() override;
    void onLate() override;
    void onDisable() override;
    static void describe(Types&);

protected:
    bool dragging() const { return dragging_; }

private:
    Rect contentRect() const;                     // in the window's space
    vec2 overshoot(vec2 moved) const;             // how far it must go back, were it moved so
    void place(vec2 position);
    void glide(float seconds);
    void showBars();

    Ref<RectTransform> content_, window_;
    Ref<ScrollBar> horizontalBar_, verticalBar_;
    bool horizontal_ = true, vertical_ = true;
    ScrollEnds ends_ = ScrollEnds::Elastic;
    float elasticity_ = .1f;                      // about the seconds until it is back
    bool inertia_ = true;
    float deceleration_ = .135f;                  // what is left of the speed after a second
    float wheel_ = 60;                            // units for each notch

    bool dragging_ = false;
    vec2 velocity_{0}, dragFrom_{0}, contentFrom_{0}, before_{0};
    vec2 told_{-1e9f};
    Subscription barMoves_[2];
};

}  // namespace engine
