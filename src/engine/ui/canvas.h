// Canvas: the sheet on which ui elements lie. It gives its own rectangle size and place, except in the world.
//
//   Overlay  over everything, in pixels of the screen: world units are pixels, the origin is the lower left corner
//   Camera   on a plane in front of a camera, filling its view; behind every overlay, whatever their orders say
//   World    where its object stands
#pragma once
#include <memory>
#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

class Camera;
class CanvasDrawing;

enum class CanvasMode : int32_t { Overlay, Camera, World };

class Canvas final : public Component {
public:
    Canvas();
    ~Canvas() override;
    CanvasMode mode() const { return mode_; }
    int order() const { return order_; }              // higher ones lie over lower ones of the same mode
    float scaleFactor() const { return scaleFactor_; }  // pixels for each unit
    float pixelsPerUnit() const { return pixelsPerUnit_; }  // of pictures, where one unit of their own is one of the canvas
    float planeDistance() const { return planeDistance_; }
    Camera* camera() const { return camera_.get(); }  // none: a camera canvas is drawn like an overlay, but behind them
    void setMode(CanvasMode mode);
    void setOrder(int order) { order_ = order; }
    void setScaleFactor(float factor);
    void setPixelsPerUnit(float pixels);
    void setPlaneDistance(float distance);
    void setCamera(Camera* camera);

    bool root() const;                                // no other canvas is above it
    const Canvas& rootCanvas() const;                 // the uppermost: it draws what lies on all below
    int renderOrder() const;                          // among canvases of the same order
    bool onScreen() const;                            // drawn over what cameras see, in pixels of the screen
    Camera* eventCamera() const;                      // through which pointers see it; null: directly, in pixels
    CanvasDrawing& drawing() const { return *drawing_; }
    vec2 targetSize() const;                          // of the screen or of the camera's target, in pixels
    void place();                                     // its rectangle, by mode, screen and camera

    // The nearest one above that is active and enabled, the object's own included; null when there is none.
    static Canvas* above(const SceneObject& object);

    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    CanvasMode mode_ = CanvasMode::Overlay;
    int32_t order_ = 0;
    float scaleFactor_ = 1, pixelsPerUnit_ = 100, planeDistance_ = 100;
    Ref<Camera> camera_;
    struct Place {
        vec2 size{0};
        vec3 position{0};
        quat rotation{1, 0, 0, 0};
        float scale = 0;
        bool operator==(const Place&) const = default;
    } placed_;
    uint32_t version_ = 0;                            // of its transform, when it was placed
    std::unique_ptr<CanvasDrawing> drawing_;
};

}  // namespace engine
