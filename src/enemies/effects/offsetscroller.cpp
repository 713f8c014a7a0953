/*
 * Shifts the main texture of a renderer a little further each frame.
 */
#include "enemies/effects/offsetscroller.h"
#include "engine/render/renderer.h"

namespace Mirk {

void OffsetScroller::onFrame() {
    auto* renderer = get<Renderer>();
    if (!renderer || !renderer->sharedMaterial()) return;
    // Keeps only the fraction, so the offset stays small however long it runs: 0.95 and a step of
    // 0.1 give 0.05.
    offset_ = glm::fract(offset_ + speed * time.delta);
    (UseSharedMaterial ? *renderer->sharedMaterial() : renderer->material()).setOffset("_MainTex", offset_);
}

void OffsetScroller::describe(Types& types) {
    auto d = types.add<OffsetScroller, BaseBehaviour>("OffsetScroller");
    FIELD(d, speed);
    FIELD(d, UseSharedMaterial);
}

}  // namespace Mirk
