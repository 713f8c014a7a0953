// SkinnedRenderer: a mesh whose vertices hang on bones. The list of bones may be changed at any time: bone i carries
// the vertices with that number, wherever it stands. What hangs on a bone of no size, or on an absent one, isn't seen.
#pragma once
#include "engine/render/mesh.h"
#include "engine/render/renderer.h"

namespace engine {

class SkinnedRenderer : public Renderer {
public:
    Asset<Mesh> mesh;
    std::vector<Ref<Transform>> bones;

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    static void describe(Types&);
};

}  // namespace engine
