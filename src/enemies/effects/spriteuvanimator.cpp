/*
 * Shows a list of pictures in turn, on an Image or else a SpriteRenderer; a full round takes Speed
 * seconds.
 */
#include "enemies/effects/spriteuvanimator.h"
#include "engine/render/spriterenderer.h"
#include "engine/ui/graphics/image.h"

namespace Mirk {

void SpriteUVAnimator::onEnable() {  // neighbours don't flicker in step
    vec3 place = transform().position();
    // The place sets the start within a round: x 1 and z 0 give 0.7, with a Speed of 2 that is 1.4
    // seconds.
    clock_ = glm::fract(place.x * 3.7f + place.z * 5.3f) * Speed;
}
void SpriteUVAnimator::onFrame() {
    if (Sprites.empty() || Speed <= 0) return;
    clock_ = std::fmod(clock_ + time.delta, Speed);
    // With 4 pictures and a Speed of 2, a clock of 1.1 gives 2.2 and so index 2. The min keeps a
    // result rounded up to 4 inside the list.
    int now = std::min(int(clock_ / Speed * float(Sprites.size())), int(Sprites.size()) - 1);
    if (std::exchange(shown_, now) == now) return;
    if (auto* image = get<Image>()) image->setPicture(Sprites[size_t(now)]);
    else if (auto* sprite = get<SpriteRenderer>()) sprite->picture = Sprites[size_t(now)];
}

void SpriteUVAnimator::describe(Types& types) {
    auto d = types.add<SpriteUVAnimator, BaseBehaviour>("SpriteUVAnimator");
    FIELD(d, Sprites);
    FIELD(d, Speed);
}

}  // namespace Mirk
