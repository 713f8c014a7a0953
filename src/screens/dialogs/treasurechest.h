// TreasureChest: the chest that stands on a panel. It comes down, shakes, and its lid springs up before a glow. Whoever shows it says how
// far it is, in seconds since it touched down: so what leaps out of it follows the same clock.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "engine/ui/canvasgroup.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

class TreasureChest final : public BaseBehaviour {
public:
    static constexpr float Falls = -0.24f, Shakes = 0.4f, Springs = 0.75f;

    void ShowAt(float seconds);
    vec3 Mouth() const { return Body->toWorld({0, 150, 0}); }  // in the world
    static void describe(Types&);

private:
    Ref<RectTransform> Body;                     // stands on its lower edge
    Ref<Image> Picture;
    std::vector<Asset<Texture>> Lids;            // from shut to wide open,
    std::vector<float> Angles;                   // in degrees
    Ref<CanvasGroup> Dust, Glow, Rays;           // beside it when it lands; around it and behind it when it is open
};

}  // namespace Mirk
