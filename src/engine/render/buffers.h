// What the drawing keeps on the graphics card. Inner part of this folder.
#pragma once
#include <vector>
#include "engine/render/glname.h"
#include "engine/render/drawlist.h"

namespace engine {

struct Rendering::Buffers {
    Buffers();

    struct View {  // as the shaders declare it
        mat4 viewProjection{1};
        vec4 eye{0};
        vec4 rayCorner{0}, rayAcross{0}, rayUp{0};  // what the camera looks along: at the lower left, and what is added
        Surroundings surroundings;
    } view;
    void uploadView();
    void uploadFlat(const FlatVertex* vertices, size_t count, const void* indices, size_t indexBytes);
    void uploadBones(const std::vector<vec4>& bones, int width);

    GlName<GlKind::Buffer> viewBuffer, vertices, indices, instances;
    GlName<GlKind::VertexArray> flat, none;
    GlName<GlKind::Texture> bones;
    int boneRows = 0;
    bool software = false;  // no graphics card: the processor draws
};

}  // namespace engine
