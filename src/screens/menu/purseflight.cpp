/*
 * Sends coins one after another from their heaps to the counters they belong to. Start() sets the
 * heaps and the clock; onFrame() works out every coin's place from the time passed alone, and
 * calls stop() when the last has arrived.
 */
#include "screens/menu/purseflight.h"
#include "content/sounds/audiomanagergenerated.h"
#include "engine/core/time.h"
#include "engine/ui/canvas.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

void PurseFlight::Start(std::vector<Heap> heaps) {
    heaps_ = std::move(heaps);
    passed_ = 0;
    // Coins take the heaps in turn: with two heaps, coins 0, 2 and 4 belong to the first. The
    // modulo needs at least one heap.
    for (size_t i = 0; IsFlying() && i < Coins.size(); ++i) Coins[i]->SetTextureObj(heaps_[i % heaps_.size()].Picture);
}
void PurseFlight::stop() {
    heaps_.clear();
    for (auto& coin : Coins) coin->object().setActive(false);
}

// Out to the side and up: the purse hangs above. It may still be on its way in, so its place is asked for anew.
void PurseFlight::onFrame() {
    if (!IsFlying()) return;
    const float before = std::exchange(passed_, passed_ + time.unscaledDelta);
    Camera* camera = Canvas::above(object())->rootCanvas().camera();
    for (size_t i = 0; i < Coins.size(); ++i) {
        const Heap& heap = heaps_[i % heaps_.size()];
        const float start = Step * float(i), share = (passed_ - start) / Duration;
        Coins[i]->object().setActive(share > 0 && share < 1);
        // True in just one frame per coin, the one in which it arrives. If Duration were 0.5 and
        // start 0.2, that is the step of passed_ from 0.69 to 0.71.
        if (share >= 1 && before - start < Duration) {
            if (i == 0) AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_coin_comp_bonus_hit_wav.Play();
            heap.Counter->Pop();
            heap.Counter->StopPop();
        }
        if (!Coins[i]->object().active()) continue;
        // Slow at first and still fast on arrival: half the time gives 0.4 * 0.5 + 0.6 * 0.25 =
        // 0.35 of the way.
        const float s = share * share * (3 - 2 * share) * 0.4f + share * share * 0.6f;
        // From (0, 0) to (100, 200) the corner is (96, 20), which bends the path sideways first.
        const vec2 to = middleOf(heap.Counter->object()), corner(lerp(heap.From.x, to.x, 0.96f), lerp(heap.From.y, to.y, 0.1f));
        const vec2 place = mix(mix(heap.From, corner, s), mix(corner, to, s), s);
        if (auto here = toLocal(transform(), place, camera)) Coins[i]->transform().setLocalPosition(vec3(*here, 0));
        Coins[i]->transform().setLocalScale(1.25f - 0.35f * s);
        Coins[i]->transform().setLocalEulerAngles({0, 0, -200 * s});
    }
    if (passed_ >= Step * float(Coins.size() - 1) + Duration) stop();
}

void PurseFlight::describe(Types& types) {
    auto d = types.add<PurseFlight, BaseBehaviour>("PurseFlight");
    FIELD(d, Coins);
}

}  // namespace Mirk
