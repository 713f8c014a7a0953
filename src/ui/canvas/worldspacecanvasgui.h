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

// A panel on such a canvas that is as large as a reference screen, and grows with the player's window as panels before the camera do.
class WorldSpaceCanvasScaler final : public BaseBehaviour {
public:
    vec2 ReferenceResolution{800, 600};
    float MatchWidthOrHeight = 0;              // 0: by its width, 1: by its height, between: a mean
    void onEnable() override;
    static void describe(Types&);
};

}  // namespace Mirk
