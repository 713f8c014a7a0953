// TransformValue: a place, a turn and a scale that were noted down, to go back to or to blend towards.
// With cachedTransform it follows a living transform instead, as long as that one exists.
#pragma once
#include "engine/scene/transform.h"
#include "foundation/mirk.h"

namespace Mirk {

struct TransformValue {
    vec3 Position{0};
    quat Rotation{1, 0, 0, 0};
    vec3 Scale{1};
    Ref<Transform> cachedTransform;

    TransformValue() = default;
    explicit TransformValue(const Transform& transform, bool local = false);  // the scale is always the local one
    TransformValue(const Transform& transform, Transform* cached) : TransformValue(transform) { cachedTransform = cached; }

    TransformValue Current() const;  // of the living transform, if there is one
    void SetTo(Transform& transform) const;
    void SetLocal(Transform& transform) const;

    static void describe(Types&);

    static void Lerp(const TransformValue& from, const TransformValue& to, Transform& transform, float t);
    static void LerpPosition(const TransformValue& from, const TransformValue& to, Transform& transform, float t);
    static void LerpRotation(const TransformValue& from, const TransformValue& to, Transform& transform, float t);
    static void LerpLocal(Transform& transform, const TransformValue& to, float t);  // from where it is now
};

}  // namespace Mirk
