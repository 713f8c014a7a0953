/*
 * Hands its mesh to the draw list with the object's world matrix, and fits the mesh's bounds into
 * the world; without a mesh it draws nothing and its bounds shrink to a point.
 */
#include "engine/render/meshrenderer.h"
#include "engine/render/drawlist.h"
#include "engine/scene/sceneobject.h"

namespace engine {

Bounds MeshRenderer::bounds() const { return mesh ? around(mesh->bounds(), transform().world()) : Bounds{transform().position(), vec3(0)}; }

void MeshRenderer::draw(DrawList& list) {
    if (mesh) list.mesh(*mesh, materialOr("world"), transform().world(), sortingOrder);
}

void MeshRenderer::describe(Types& types) {
    auto d = types.add<MeshRenderer, Renderer>("MeshRenderer");
    FIELD(d, mesh);
}

}  // namespace engine
