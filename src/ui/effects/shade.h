// Shade: darkens what lies below it, but leaves a window around one element, its corners cut like all others.
#pragma once
#include "engine/ui/graphics/graphic.h"
#include "foundation/mirk.h"

namespace Mirk {

class Shade final : public Graphic {
public:
    void SetWindow(const SceneObject* element);  // where it is now; null: no window
    static void describe(Types& types) { types.add<Shade, Graphic>("Shade"); }

protected:
    void populate(UiMesh& mesh) override;

private:
    Rect window_;                              // in its own space; empty: none
};

}  // namespace Mirk
