// Camera: what is seen from its object, looking along +z with y up, and onto which target.
// World, screen and viewport points are turned into each other by the matrices that it really draws with.
#pragma once
#include "engine/render/rendertexture.h"
#include "engine/scene/component.h"
#include "engine/scene/layers.h"

namespace engine {

enum class ClearFlags : int32_t { Color, Depth, Nothing };

// What lies inside the picture of a camera.
class Frustum {
public:
    explicit Frustum(const mat4& viewProjection = mat4(1));
    bool sees(const Bounds& bounds) const;  // at least a part of it

private:
    vec4 planes_[6];                // they look inwards
};

class Camera : public Component {
public:
    float fieldOfView = 60;         // vertical, in degrees
    bool orthographic = false;
    float orthographicSize = 5;     // half the height that is seen
    float nearPlane = .3f, farPlane = 1000;
    float clearance = 0;            // what is smaller than that and stands closer isn't drawn: nobody sticks in the lens
    ClearFlags clearFlags = ClearFlags::Color;
    Color background{0, 0, 0, 1};
    uint32_t layers = allLayers;    // one bit for each layer that it sees
    std::string only;               // the same in a template: names of layers, with spaces between
    uint32_t eventMask = allLayers;  // layers whose objects get pointer events through it
    int32_t order = 0;              // later ones draw over earlier ones
    bool isMain = false;

    static Camera* main();          // the first active one that is marked as such; null when there is none
    static const std::vector<Ref<Camera>>& all();  // active and enabled, in the order of drawing

    const Asset<RenderTexture>& target() const { return target_; }  // empty: the screen
    void setTarget(Asset<RenderTexture> target) { target_ = std::move(target); }
    vec2 size() const;              // of the target, in pixels
    float aspect() const { return size().x / size().y; }
    void render();                  // once, now; also while it is switched off

    mat4 view() const;              // from the world into the camera's space
    mat4 projection() const;
    void setView(const mat4& view) { view_ = view; }
    void setProjection(const mat4& projection) { projection_ = projection; }  // it doesn't follow a resized window
    void resetView() { view_.reset(); }
    void resetProjection() { projection_.reset(); }

    // Screen points are in pixels from the lower left corner, viewport points go from 0 to 1. z is the distance
    // along the line of sight, below 0 for what lies behind.
    vec3 worldToViewport(vec3 point) const;
    vec3 worldToScreen(vec3 point) const;
    vec3 screenToWorld(vec3 point) const;
    vec2 screenToViewport(vec2 point) const { return point / size(); }
    vec2 viewportToScreen(vec2 point) const { return point * size(); }
    Ray screenRay(vec2 point) const;  // from the near plane
    Frustum frustum() const { return Frustum(projection() * view()); }

    void onFieldsSet() override;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    Asset<RenderTexture> target_;
    std::optional<mat4> view_, projection_;
};

}  // namespace engine
