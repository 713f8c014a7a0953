// What the event system tells the components of an object, and the interfaces by which they hear it. Every enabled
// handler on the object gets an event, in component order; nothing reaches disabled or inactive ones.
#pragma once
#include <vector>
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {

class Camera;
class Raycaster;
class SceneObject;

struct UiEvent {
    bool used = false;                     // somebody has dealt with it: the event system does nothing more of its own
};

struct RaycastHit {                        // an element under a pointer
    Ref<SceneObject> object;
    Ref<Raycaster> raycaster;
    float distance = 0;
    int order = 0, depth = 0;              // of its canvas, and on it
    int index = 0;                         // in the order in which hits were found
    vec2 screenPosition{0};
};

enum class PointerButton : int32_t { Primary, Secondary, Middle };

// A pointer as it stands: a finger under its own number, or the mouse.
struct PointerEvent : UiEvent {
    static constexpr int mouse = -1;       // its buttons are -1, -2 and -3
    int pointer = 0;
    PointerButton button = PointerButton::Primary;
    vec2 position{0}, delta{0}, pressPosition{0}, scroll{0};
    double clickTime = -1;                 // unscaled
    int clickCount = 0;
    bool eligibleForClick = false, dragging = false, useDragThreshold = true;
    RaycastHit hit, pressHit;
    Ref<SceneObject> entered;              // the object under the pointer, as it was last told
    Ref<SceneObject> pressed, lastPressed; // who handled the press
    Ref<SceneObject> rawPressed;           // what was under it
    Ref<SceneObject> dragged;
    std::vector<Ref<SceneObject>> hovered; // entered and all above it, from below

    Camera* enterCamera() const;           // that sees what is under the pointer; null on an overlay
    Camera* pressCamera() const;
};

enum class MoveDirection : int32_t { Left, Up, Right, Down };
struct MoveEvent : UiEvent {
    MoveDirection direction = MoveDirection::Left;
};

#define UI_HANDLER(interface, method, event)  \
    class interface {                         \
    public:                                   \
        virtual ~interface() = default;       \
        virtual void method(event&) = 0;      \
    };
UI_HANDLER(IPointerEnter, onPointerEnter, PointerEvent)
UI_HANDLER(IPointerExit, onPointerExit, PointerEvent)
UI_HANDLER(IPointerDown, onPointerDown, PointerEvent)
UI_HANDLER(IPointerUp, onPointerUp, PointerEvent)
UI_HANDLER(IPointerClick, onPointerClick, PointerEvent)
UI_HANDLER(IInitializeDrag, onInitializeDrag, PointerEvent)  // a press that may become a drag
UI_HANDLER(IBeginDrag, onBeginDrag, PointerEvent)
UI_HANDLER(IDrag, onDrag, PointerEvent)                      // who wants any of the drag events has this one
UI_HANDLER(IEndDrag, onEndDrag, PointerEvent)
UI_HANDLER(IDrop, onDrop, PointerEvent)                      // told before the dragged object hears of the end
UI_HANDLER(IScroll, onScroll, PointerEvent)
UI_HANDLER(ISelect, onSelect, UiEvent)
UI_HANDLER(IDeselect, onDeselect, UiEvent)
UI_HANDLER(IUpdateSelected, onUpdateSelected, UiEvent)       // every frame while selected
UI_HANDLER(IMove, onMove, MoveEvent)
UI_HANDLER(ISubmit, onSubmit, UiEvent)
UI_HANDLER(ICancel, onCancel, UiEvent)
#undef UI_HANDLER

}  // namespace engine
