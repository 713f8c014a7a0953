// Foreground: a picture over the world at a fixed place of the screen: near grass, a shade along the lower edge.
#pragma once
#include "engine/render/renderer.h"

namespace engine {

class Foreground : public Renderer {
public:
    Foreground() { sortingOrder = 1000; }
    Asset<Texture> picture;
    Color color = white;
    float scale = 1.f / 1008;          // heights of the screen for each unit in which the picture was made
    vec2 place{0};                     // of the screen and of the picture alike: 0 0 is the lower left corner, 1 0 the right one;
                                       // the other way round before a mirrored camera
    bool wide = false;                 // from one side of the screen to the other
    bool flipX = false;
    float sway = 0;                    // by how much of its height it bends in the wind

    Bounds bounds() const override { return {vec3(0), vec3(1e9f)}; }
    void draw(DrawList& list) override;
    static void describe(Types&);
};

}  // namespace engine
