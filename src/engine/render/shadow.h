// Shadow: the soft round shadow under a figure, always on the ground.
#pragma once
#include "engine/render/renderer.h"

namespace engine {

class Shadow : public Renderer {
public:
    Shadow() { sortingOrder = -100; }
    float radius = 1.25f;              // for an object of scale 1
    float strength = .66f;
    float ground = 0;                  // height of the ground in the world
    Color color{.114f, .071f, .22f, 1};

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    static void describe(Types&);
};

}  // namespace engine
