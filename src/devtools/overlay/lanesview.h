// LanesView: what the player never sees of a battle: the lanes as enemies follow them, with the points that bend them, and the places
// on each enemy where an arrow counts.
#pragma once
#include "engine/scene/component.h"
#include "foundation/mirk.h"

namespace Mirk {

class LanesView final : public Component {
public:
    void onLate() override;                      // enemies and camera have moved
    static void describe(Types& types) { types.add<LanesView, Component>("LanesView"); }
};

}  // namespace Mirk
