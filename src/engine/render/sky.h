// Sky: what lies behind everything, and the fog in which the distance takes its colour. It turns with its object.
#pragma once
#include "engine/render/renderer.h"

namespace engine {

class Sky : public Renderer {
public:
    // Colours from the top down, and the heights in degrees above the horizon where each is pure.
    Color color0{.271f, .251f, .486f, 1}, color1{.604f, .376f, .565f, 1}, color2{.898f, .533f, .447f, 1}, color3{1, .784f, .525f, 1};
    vec4 heights{5, .3f, -3.8f, -9.5f};
    // The sun: yaw and height in degrees as seen along the object's +z, its radius and that of its glow.
    vec2 sunPlace{-19.5f, -1.9f};
    float sunRadius = 1.8f, glowRadius = 23;
    Color sunColor{1, .973f, .863f, 1}, glowColor{1, .82f, .55f, 1};

    float fogBegin = 27, fogGrowth = .007f, fogMost = .85f;
    Color fogSunward{.863f, .584f, .522f, 1}, fogAway{.302f, .235f, .486f, 1};
    vec2 fogYaws{-8, 23};              // where it has the one and the other

    Bounds bounds() const override { return {vec3(0), vec3(1e9f)}; }
    void draw(DrawList& list) override;
    static void describe(Types&);
};

}  // namespace engine
