/*
 * Scales the content evenly until it covers its own rectangle on both axes.
 */
#include "engine/ui/layout/cover.h"
#include "engine/ui/recttransform.h"

namespace engine {

void Cover::fit() {
    auto* own = RectTransform::of(object());
    if (!own || !content_) return;
    // Kept from the first time, because setSize below overwrites the size it came from.
    if (shape_ == vec2(0)) shape_ = content_->size();
    if (shape_.x <= 0 || shape_.y <= 0) return;
    vec2 size = own->size();
    // The larger factor wins: a 200 by 100 shape over 300 by 300 takes 3, not 1.5, and becomes 600
    // by 300.
    content_->setSize(shape_ * std::max(size.x / shape_.x, size.y / shape_.y));
}

void Cover::describe(Types& types) {
    auto d = types.add<Cover, Component>("Cover");
    d.field("content", &Cover::content_);
}

}  // namespace engine
