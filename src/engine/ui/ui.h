// The ui as the frame loop and the renderer see it.
#pragma once
#include <vector>
#include "engine/core/math.h"
#include "engine/core/type.h"

namespace engine {

class Camera;
class Canvas;
class Graphic;

class Ui {
public:
    void pointers();                          // before the fixed steps: everybody else may ask what a press has hit
    void rebuild();                           // after the late pass: sizes, layout, clipping, graphics
    void drawCanvases(Camera& camera);        // those that it sees, after all else that it sees
    void drawOverlay();                       // over everything

    const std::vector<Ref<Canvas>>& canvases() const { return canvases_; }  // enabled ones, in the order in which they were
    void rebuildLater(Graphic& graphic);
    bool rebuildingGraphics() const { return rebuilding_; }

private:
    friend class Canvas;
    void add(Canvas& canvas);
    void remove(Canvas& canvas);
    void fitScreen();
    template <class F> void drawSorted(const mat4& view, const F& rank);  // rank: none for a canvas that isn't drawn

    std::vector<Ref<Canvas>> canvases_;
    std::vector<Ref<Graphic>> waiting_;
    std::vector<Canvas*> drawing_;            // while they are drawn
    vec2 screen_{0};
    bool rebuilding_ = false;
};
Ui& ui();

void describeUi(Types& types);

}  // namespace engine
