// MeshRenderer: a mesh where its object stands. Many with one mesh and one look are drawn together.
#pragma once
#include "engine/render/mesh.h"
#include "engine/render/renderer.h"

namespace engine {

class MeshRenderer : public Renderer {
public:
    Asset<Mesh> mesh;

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    static void describe(Types&);
};

}  // namespace engine
