// Input modules turn touches, mouse and keys into events. The usual one is StandardInput; a game can derive from it,
// or bring its own, to feed other hands than the player's.
#pragma once
#include <memory>
#include <span>
#include "engine/device/input.h"
#include "engine/scene/component.h"
#include "engine/ui/events/uievent.h"

namespace engine {

class EventSystem;

class InputModule : public Component {
public:
    virtual void process() = 0;                    // once a frame while it is the active one
    virtual void activate() {}
    virtual void deactivate() {}
    virtual bool pointerOver(int pointer) const = 0;
    EventSystem& eventSystem() const;
    static void describe(Types&);
};

class StandardInput : public InputModule {
public:
    void process() override;                       // keys, then touches, and the mouse while nothing touches
    void deactivate() override;
    bool pointerOver(int pointer) const override;

    // The event of a pointer, made when it is first asked for.
    PointerEvent& pointer(int id);
    static void describe(Types&);

protected:
    virtual std::span<const Touch> touches() const;
    virtual bool mouseCounts() const;              // whether the mouse is looked at in this frame: not while it is a finger
    virtual void processTouches();
    virtual void processMouse();
    virtual void processKeys();

    // The steps of one pointer. `point` finds out what lies under it.
    void point(PointerEvent& event, vec2 position);
    void press(PointerEvent& event);
    void release(PointerEvent& event);
    void drag(PointerEvent& event);
    void enter(PointerEvent& event, SceneObject* target);  // tells who is left and who is entered; null: nobody

private:
    void endDrag(PointerEvent& event);
    std::vector<std::unique_ptr<PointerEvent>> pointers_;
    std::vector<RaycastHit> hits_;
};

}  // namespace engine
