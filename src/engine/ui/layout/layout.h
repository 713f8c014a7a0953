// Layout: sizes and places that follow from what elements want. It runs once a frame before graphics are rebuilt, or
// at once for one subtree. First the widths are asked for from below and given from above, then the heights, which may
// depend on the widths.
#pragma once
#include "engine/core/math.h"

namespace engine {

class RectTransform;
class SceneObject;

struct LayoutSize {
    float min = 0, preferred = 0;
    float flexible = 0;                       // share of what is left over; anywhere below 0: no opinion
};

// A component that says how much room its object wants.
class LayoutInput {
public:
    virtual ~LayoutInput() = default;
    virtual void measure(int axis) { (void)axis; }     // whoever is below has been measured
    virtual LayoutSize wanted(int axis) const = 0;     // 0: width, 1: height
    virtual int layoutPriority() const { return 0; }   // the highest one with an opinion counts
};

// A component that gives its children, or its own rectangle, their size and place.
class LayoutController {
public:
    virtual ~LayoutController() = default;
    virtual void arrange(int axis) = 0;
    virtual bool arrangesItself() const { return false; }
};

LayoutSize wantedSize(const SceneObject& object, int axis);
void layoutLater(RectTransform& rect);        // it wants something else, or its children have changed
void layoutNow(RectTransform& rect);          // it and all below, before the call returns
void layoutAll();                             // whatever waits; once a frame
bool layingOut();

}  // namespace engine
