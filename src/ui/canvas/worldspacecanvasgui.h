// WorldSpaceCanvasGUI: the canvas that stands in the world, for what explains a thing right beside it.
#pragma once
#include "app/singletons/singleton.h"
#include "engine/ui/canvas.h"

namespace Mirk {

class WorldSpaceCanvasGUI final : public MirkSingleton<WorldSpaceCanvasGUI> {
public:
    engine::Canvas& Canvas() const { return *get<engine::Canvas>(); }
    void OnSingletonInitComplete() override;
    static void describe(Types& types) { types.add<WorldSpaceCanvasGUI, MirkSingletonBehaviour, ISingleton>("WorldSpaceCanvasGUI"); }
};

}  // namespace Mirk
