// Zigzag: one stroke of lightning from place to place, a band with a white heart. It keeps its shape only for a moment.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "engine/render/linerenderer.h"

namespace Mirk {

float Flicker();                           // -1 to 1: what flickers must not change what the game draws by lot

class Zigzag final : public BaseBehaviour {
public:
    static constexpr float Flickers = 0.07f;  // seconds for which it keeps its shape
    std::vector<Ref<LineRenderer>> Lines;  // that lie over each other
    Ref<Transform> From, To;               // where both are set it strikes by itself, again and again
    float Jag = 0.34f;                     // how far its corners stand out

    void Strike(vec3 from, vec3 to);       // with a new shape
    void Hide();
    void onLate() override;
    void onDisable() override { Hide(); }
    static void describe(Types&);

private:
    float next_ = 0;
};

}  // namespace Mirk
