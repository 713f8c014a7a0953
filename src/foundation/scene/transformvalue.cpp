/*
 * Notes down a transform's place, turn and scale, and writes them back or blends towards them.
 * Current decides between the noted values and those of the living transform; SetTo and the blends
 * in world space go through it, while the local calls use the noted fields alone.
 */
#include "foundation/scene/transformvalue.h"

namespace Mirk {

TransformValue::TransformValue(const Transform& t, bool local)
    : Position(local ? t.localPosition() : t.position()), Rotation(local ? t.localRotation() : t.rotation()), Scale(t.localScale()) {}

// The living transform is read anew at each call, in world space except for the scale.
TransformValue TransformValue::Current() const { return cachedTransform ? TransformValue(*cachedTransform) : *this; }

void TransformValue::SetTo(Transform& transform) const {
    TransformValue now = Current();
    transform.place(now.Position, now.Rotation);
    transform.setLocalScale(now.Scale);
}
// Position and Rotation are taken as local here, so they should come from a value made with local
// set.
void TransformValue::SetLocal(Transform& transform) const {
    transform.setLocalPosition(Position);
    transform.setLocalRotation(Rotation);
    transform.setLocalScale(Scale);
}

void TransformValue::Lerp(const TransformValue& from, const TransformValue& to, Transform& transform, float t) {
    LerpPosition(from, to, transform, t);
    LerpRotation(from, to, transform, t);
    // Only the target follows its living transform; from keeps its noted values, so the blend has
    // a fixed beginning.
    transform.setLocalScale(lerp(from.Scale, to.Current().Scale, t));
}
void TransformValue::LerpPosition(const TransformValue& from, const TransformValue& to, Transform& transform, float t) {
    transform.setPosition(lerp(from.Position, to.Current().Position, t));
}
void TransformValue::LerpRotation(const TransformValue& from, const TransformValue& to, Transform& transform, float t) {
    transform.setRotation(blend(from.Rotation, to.Current().Rotation, t));
}
void TransformValue::describe(Types& types) {
    auto d = types.add<TransformValue>("TransformValue");
    FIELD(d, Position); FIELD(d, Rotation); FIELD(d, Scale); FIELD(d, cachedTransform);
}
// Since it starts from the present state, calling it repeatedly with t 0.5 halves the remaining
// distance each time.
void TransformValue::LerpLocal(Transform& transform, const TransformValue& to, float t) {
    transform.setLocalPosition(lerp(transform.localPosition(), to.Position, t));
    transform.setLocalRotation(blend(transform.localRotation(), to.Rotation, t));
    transform.setLocalScale(lerp(transform.localScale(), to.Scale, t));
}

}  // namespace Mirk
