// RectTransform: the place of a ui element, a rectangle that follows the rectangle of its parent.
//
// In templates:  <rect name="Coins" anchors="1 1 1 1" pivot="1 1" at="-28 -28" size="240 60"/>
//   anchors  where its sides hold on to the parent: left, bottom, right, top, each from 0 to 1; the middle by default
//   pivot    the point of the rectangle that is placed, turned and scaled about: 0 0 is the lower left corner
//   at       distance of the pivot from its anchor
//   size     beyond what the anchors span: the whole size where they meet
// Beside a plain Transform, or without a parent, anchors lie in one point at its origin.
#pragma once
#include <array>
#include "engine/scene/transform.h"

namespace engine {

class RectTransform : public Transform {
public:
    vec2 anchorMin() const { return {anchors_.x, anchors_.y}; }
    vec2 anchorMax() const { return {anchors_.z, anchors_.w}; }
    vec2 pivot() const { return pivot_; }
    vec2 anchoredPosition() const { return at_; }
    vec2 sizeDelta() const { return size_; }
    void setAnchors(vec2 min, vec2 max);
    void setAnchor(vec2 point) { setAnchors(point, point); }
    void setPivot(vec2 pivot);
    void setAnchoredPosition(vec2 position);
    void setAnchoredPosition3D(vec3 position);
    vec3 anchoredPosition3D() const { return {at_, position_.z}; }
    void setSizeDelta(vec2 size);

    // Distance of the lower left and the upper right corner from their anchors.
    vec2 offsetMin() const { return at_ - size_ * pivot_; }
    vec2 offsetMax() const { return at_ + size_ * (1.f - pivot_); }
    void setOffsets(vec2 min, vec2 max);
    void setOffsetMin(vec2 offset) { setOffsets(offset, offsetMax()); }
    void setOffsetMax(vec2 offset) { setOffsets(offsetMin(), offset); }

    Rect rect() const { world(); return rect_; }  // in its own space, where the pivot is 0 0
    vec2 size() const { world(); return {rect_.width, rect_.height}; }
    void setSize(int axis, float size);           // 0: width, 1: height; anchors stay
    void setSize(vec2 size);
    std::array<vec3, 4> worldCorners() const;     // lower left, upper left, upper right, lower right

    // A place given directly moves the anchored position.
    void setLocalPosition(vec3 position) override;

    // Grows whenever some rectangle comes, goes, or changes its parent or its place among its siblings.
    static uint32_t arrangement() { return arrangement_; }
    static void rearranged() { ++arrangement_; }

    void onEnable() override;
    void onDisable() override;
    void onParentChanging() override;
    void onParentChanged() override;
    void onSiblingsChanged() override;
    static RectTransform* of(const SceneObject& object);  // null: a plain Transform
    static void describe(Types&);

protected:
    void refreshLocal() const override;

private:
    RectTransform* above() const;                 // null: no parent, or one without a rectangle
    vec2 anchorPoint() const;                     // in the parent's space: where the pivot lies at an anchored position of 0
    void reshaped();
    void tellSize();
    void childrenChanged() const;                 // of the parent: this is one of them

    inline static uint32_t arrangement_ = 1;
    vec4 anchors_{.5f, .5f, .5f, .5f};
    vec2 pivot_{.5f, .5f};
    vec2 at_{0};
    vec2 size_{100, 100};
    mutable Rect rect_;
    vec2 toldSize_{0};                            // what onRectChanged was last told about
};

}  // namespace engine
