/*
 * Shakes a transform by moving it to one random point after another around its start, then puts it
 * back and calls OnComplete.
 */
#include "foundation/scene/shake.h"

namespace Mirk {

Routine Shake(Ref<Transform> transform, float length, float ampx, float ampy, float ampDuration, std::function<void()> OnComplete) {
    vec3 start = transform->position(), scale = transform->scale();
    float total = 0;
    while (total < length) {
        double from = time.real();
        float x = random.range(-ampx, ampx) * scale.x, y = random.range(-ampy, ampy) * scale.y;
        // The remaining seconds scale the offset, so it shrinks as total nears length.
        vec3 end = start + vec3(x, y, 0) * (length - total);
        float duration = glm::distance(start, end) * ampDuration;
        for (float way = 0; way < 1;) {
            total += time.unscaledDelta;
            // Without any way to go the share is 1, which avoids dividing by zero.
            float share = duration > 0 ? float(time.real() - from) / duration : 1;
            way = smoothStep(0, 1.01f, share);  // arrives a little early
            transform->setPosition(lerp(transform->position(), end, way));
            co_await nextFrame();
            // The transform may vanish during the wait; then OnComplete isn't called.
            if (!transform) co_return;
        }
    }
    transform->setPosition(start);
    if (OnComplete) OnComplete();
}

}  // namespace Mirk
