// Raycasters find what lies under a pointer. Each enabled one is asked; the event system takes the uppermost hit.
#pragma once
#include <climits>
#include "engine/scene/component.h"
#include "engine/ui/events/uievent.h"

namespace engine {

class Canvas;

class Raycaster : public Component {
public:
    virtual void raycast(const PointerEvent& pointer, std::vector<RaycastHit>& hits) = 0;  // appends
    virtual Camera* eventCamera() const = 0;       // null on an overlay
    // Overlays come before all others: the orders by which they are compared among themselves.
    virtual int sortOrderPriority() const { return INT_MIN; }
    virtual int renderOrderPriority() const { return INT_MIN; }

    static const std::vector<Ref<Raycaster>>& all();
    static bool above(const RaycastHit& a, const RaycastHit& b);

    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);
};

// All graphics of the canvas on the same object that are raycast targets.
class GraphicRaycaster : public Raycaster {
public:
    bool ignoreReversed = true;                    // what shows its back can't be touched

    void raycast(const PointerEvent& pointer, std::vector<RaycastHit>& hits) override;
    Camera* eventCamera() const override;
    int sortOrderPriority() const override;
    int renderOrderPriority() const override;
    static void describe(Types&);

private:
    Canvas* canvas() const;
};

// Whether a pointer there can touch anything that the camera (null: the screen) shows.
bool insideView(vec2 screenPoint, Camera* camera);
// Distance along the line of sight to the plane of an object; below 0 for what lies behind. 0 without a camera.
float distanceTo(const Transform& transform, vec2 screenPoint, Camera* camera);
bool showsBack(const Transform& transform, Camera* camera);

}  // namespace engine
