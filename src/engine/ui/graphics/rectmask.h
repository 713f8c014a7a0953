// RectMask: what lies below its object shows, and can be touched, only inside its rectangle.
#pragma once
#include "engine/ui/events/raycastfilter.h"
#include "engine/scene/sceneobject.h"
#include "engine/ui/recttransform.h"

namespace engine {

class RectMask final : public Component, public virtual RaycastFilter {
public:
    vec4 padding{0};                 // left, bottom, right, top; below 0 it grows
    Rect area() const;               // in its own space

    bool accepts(vec2 screenPoint, Camera* camera) const override;
    void onEnable() override { RectTransform::rearranged(); }
    void onDisable() override { RectTransform::rearranged(); }
    static void describe(Types&);
};

}  // namespace engine
