// CanvasDrawing: all that lies on one root canvas, in order, and the triangles it was drawn with last. These are
// worked out again only when something has changed; elements that share material and texture are drawn in one go
// wherever nothing between them overlaps.
#pragma once
#include <vector>
#include "engine/render/render.h"
#include "engine/ui/graphics/canvasrenderer.h"

namespace engine {

class Canvas;
class RectMask;
class RectTransform;

class CanvasDrawing {
public:
    struct Item {
        Ref<CanvasRenderer> renderer;
        int mask = -1;                 // the innermost that clips it
        uint32_t version = 0;          // of its transform, when it was last drawn
        float scale = 1;               // on the canvas, when it was last drawn
        uint32_t placed = 0;           // the same, when it was last tested against its mask
    };
    const std::vector<Item>& items() const { return items_; }  // lowest first

    void arrange(const Canvas& canvas);               // gives depths, clips and culls; after layout, before graphics are rebuilt
    void draw(const Canvas& canvas, const mat4& view);  // view: from the world to the picture
    size_t drawCalls() const { return partCount_; }   // of the last drawing

private:
    struct Mask {
        Ref<RectMask> mask;
        int outer = -1;
        Rect rect;                     // in the space of the canvas, within the outer ones
        bool changed = true;
    };
    struct Part {
        Asset<Material> material;
        Asset<Texture> texture;
        Rect bounds;
        std::vector<int> members;
    };
    struct Chunk {                     // what fits into 16-bit indices
        std::vector<FlatVertex> vertices;
        std::vector<uint16_t> indices;
        std::vector<FlatPart> parts;
    };
    struct Placed {                    // an item as it is being drawn
        const CanvasRenderer* renderer;
        mat4 toCanvas;
        Rect bounds;
        std::array<int, 4> tint;       // 256 is full strength
        bool cut;                      // reaches beyond its clipping
    };
    void collect(const SceneObject& object, int mask);
    void clip(const Canvas& canvas);
    bool outdated();
    void bake(const Canvas& canvas);
    void sortIntoParts();
    void emit(const Placed& placed);
    void emitTriangle(std::array<FlatVertex, 3> triangle, const Rect* clip);
    Chunk& room(size_t vertices);

    uint32_t arrangement_ = 0;
    bool rearranged_ = true;
    std::vector<Item> items_;
    std::vector<Mask> masks_;
    std::vector<Placed> placed_;
    std::vector<Part> parts_;
    size_t partCount_ = 0, chunkCount_ = 0;   // the rest is kept for its memory
    std::vector<Chunk> chunks_;
};

}  // namespace engine
