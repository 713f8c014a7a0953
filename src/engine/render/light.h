// Light: the sun, or something that glows. How it falls on faces, sunlight.h tells.
#pragma once
#include "engine/render/renderer.h"
#include "engine/render/sunlight.h"

namespace engine {

enum class LightKind : int32_t { Sun, Point };

class Light : public Renderer {
public:
    LightKind kind = LightKind::Point;
    Color color{1, .68f, .29f, 1};
    // Sun: the way to it, turned with the object. The one of highest sorting order shines.
    vec3 toSun{.48f, .62f, .62f};
    // Point: shows as a soft round glow, and brightens faces within its reach. It fades where its object shrinks to nothing.
    float intensity = 1;
    float glow = 1;                    // radius; 0: none
    float reach = 0;

    Bounds bounds() const override;
    void draw(DrawList& list) override;
    static void describe(Types&);
};

}  // namespace engine
