// LitFigure: a figure of the world, shown once more over a picture that was darkened: of whom somebody speaks.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "engine/render/rendertexture.h"
#include "engine/scene/routine.h"

namespace Mirk {

class LitFigure final : public BaseBehaviour {  // beside a RawImage that covers the screen
public:
    void Show(SceneObject* figure);            // null: nobody
    void onDisable() override { Show(nullptr); }
    static void describe(Types& types) { types.add<LitFigure, BaseBehaviour>("LitFigure"); }

private:
    Routine draw();
    Asset<RenderTexture> picture_;
    std::vector<Ref<SceneObject>> parts_;      // that can be seen
    RoutineHandle drawing_;
};

}  // namespace Mirk
