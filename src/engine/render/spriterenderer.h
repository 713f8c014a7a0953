// SpriteRenderer: a picture that stands in the world in its object's x and y, seen from both sides.
#pragma once
#include "engine/render/renderer.h"

namespace engine {

class SpriteRenderer : public Renderer {
public:
    Asset<Texture> picture;            // may be replaced at any time
    Color color = white;
    float scale = .01f;                // units of the world for each unit in which the picture was made
    vec2 pivot{.5f, .5f};              // the point of the picture that lies on the object
    Rect part{0, 0, 1, 1};             // of the picture
    bool flipX = false, flipY = false;
    float bend = 0;                    // degrees of the horizon that it spans, standing round its object; 0: flat

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    static void describe(Types&);

protected:
    struct Source {
        Texture* texture = nullptr;    // null: nothing to show yet
        vec2 units{0};                 // the measures of what is shown
        Rect uv{0, 0, 1, 1};           // where it lies in the texture
    };
    virtual Source source() const;

private:
    Rect place(const Source& source) const;  // in the space of the object
    void drawBent(DrawList& list, Color32 tint, const Source& source);
};

}  // namespace engine
