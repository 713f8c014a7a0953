// SpriteRenderer: a picture that stands in the world in its object's x and y, seen from both sides.
#pragma once
#include "engine/render/renderer.h"

namespace engine {

class SpriteRenderer : public Renderer {
public:
    Asset<Texture> picture;            // may be replaced at any time
    Color color = white;
    float pixelsPerUnit = 100;
    vec2 pivot{.5f, .5f};              // the point of the picture that lies on the object
    Rect part{0, 0, 1, 1};             // of the picture
    bool flipX = false, flipY = false;

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    static void describe(Types&);

private:
    Rect place() const;                // in the space of the object
};

}  // namespace engine
