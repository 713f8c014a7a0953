// Component: what gives a scene object its behaviour. The engine calls its hooks; a class overrides those it needs.
//
// Order of a life: onFieldsSet, onWake (once, at the first activation), onEnable, onStart (once, before the first
// frame), then every frame onFixed / onFrame / onLate, onDisable, onDestroy. Hooks may change anything, also
// destroy their own object: it counts as absent at once, its memory goes at the end of the frame.
#pragma once
#include "engine/core/type.h"
#include "engine/scene/routine.h"

namespace engine {

class Camera;
class Collider;
class SceneObject;
class Transform;

class Component : public Object {
public:
    SceneObject& object() const { return *object_; }
    Transform& transform() const;
    const Type& type() const { return *type_; }

    bool enabled() const { return enabled_; }
    void enable(bool on);
    bool awake() const { return awake_; }
    bool activeAndEnabled() const;  // enabled, and its object is active in the scene

    // Looks on the own object first; see SceneObject for more.
    template <class T> T* get() const;
    template <class T> T* getInParents() const;
    template <class T> T* getInChildren(bool inactiveToo = false) const;

    // The first step runs inside this call. The routine ends with this component, when its object is deactivated,
    // and with the object whose member it is; disabling only the component doesn't end it.
    RoutineHandle startRoutine(Routine routine);
    void stopRoutine(RoutineHandle handle);
    void stopRoutines();

    virtual bool wakesLast() const { return false; }  // after all others that wake in the same call: a scene's control

    virtual void onFieldsSet() {}   // values of the template or of the copied original are in place
    virtual void onWake() {}
    virtual void onEnable() {}
    virtual void onStart() {}
    virtual void onFixed() {}
    virtual void onFrame() {}
    virtual void onLate() {}
    virtual void onDisable() {}
    virtual void onDestroy() {}

    virtual void onPause(bool) {}   // the program goes to the background, or comes back
    virtual void onQuit() {}        // always after onPause(true)

    virtual void onTouch(Collider&) {}          // a trigger began to touch another collider
    virtual void onHit(Collider&, float) {}     // a loose body struck another; with the speed of the blow
    virtual void onBeforeRender(Camera&) {}     // of a component on the camera's object
    virtual void onAfterRender(Camera&) {}

    virtual void onParentChanging() {}          // of this object or one above it
    virtual void onParentChanged() {}
    virtual void onRectChanged() {}             // the next four are sent by the ui, to disabled components too
    virtual void onCanvasChanged() {}
    virtual void onGroupChanged() {}

    enum Hook : uint32_t { StartHook = 1, FixedHook = 2, FrameHook = 4, LateHook = 8, TouchHook = 16, ParentHooks = 32 };
    // Which hooks a class overrides: told apart by the class that a member pointer names.
    // One that this can't reach was made protected by the class that overrides it.
    template <class T>
    static constexpr uint32_t hooksOf() {
        uint32_t hooks = 0;
#define ENGINE_HOOK(bit, name) \
        if constexpr (requires { &T::name; }) { if (!std::is_same_v<decltype(&T::name), decltype(&Component::name)>) hooks |= bit; } else hooks |= bit;
        ENGINE_HOOK(StartHook, onStart)
        ENGINE_HOOK(FixedHook, onFixed)
        ENGINE_HOOK(FrameHook, onFrame)
        ENGINE_HOOK(LateHook, onLate)
        ENGINE_HOOK(TouchHook, onTouch)
        ENGINE_HOOK(ParentHooks, onParentChanging)
        ENGINE_HOOK(ParentHooks, onParentChanged)
#undef ENGINE_HOOK
        return hooks;
    }
    static void describe(Types&);

private:
    friend class SceneObject;
    friend class World;
    friend class Pass;
    friend class Copy;
    friend class TemplateLoader;
    void wake();
    void tell();  // brings the component's hooks up to date with its flags
    void endRoutines();

    SceneObject* object_ = nullptr;
    const Type* type_ = nullptr;
    int32_t place_[5] = {-1, -1, -1, -1, -1};  // in the passes of the world
    bool enabled_ = true, awake_ = false, toldEnabled_ = false, started_ = false, dying_ = false, buried_ = false;
    bool hosts_ = false;  // has started a routine
};

}  // namespace engine
