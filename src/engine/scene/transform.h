// Transform: where a scene object stands, relative to its parent and in the world.
// World values are worked out when somebody asks, and kept until something above changes.
#pragma once
#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

class Transform : public Component {
public:
    vec3 localPosition() const { refreshLocal(); return position_; }
    quat localRotation() const { return rotation_; }
    vec3 localScale() const { return scale_; }
    virtual void setLocalPosition(vec3 position);
    void setLocalRotation(quat rotation);
    void setLocalScale(vec3 scale);
    void setLocalScale(float scale) { setLocalScale(vec3(scale)); }

    vec3 position() const { return vec3(world()[3]); }
    quat rotation() const;
    vec3 scale() const;  // overall, down the hierarchy
    void setPosition(vec3 position);
    void setRotation(quat rotation);
    void place(vec3 position, quat rotation) { setPosition(position); setRotation(rotation); }

    vec3 eulerAngles() const { return engine::eulerAngles(rotation()); }
    vec3 localEulerAngles() const { return engine::eulerAngles(rotation_); }
    void setEulerAngles(vec3 angles) { setRotation(euler(angles)); }
    void setLocalEulerAngles(vec3 angles) { setLocalRotation(euler(angles)); }

    vec3 right() const { return rotation() * vec3(1, 0, 0); }
    vec3 up() const { return rotation() * vec3(0, 1, 0); }
    vec3 forward() const { return rotation() * vec3(0, 0, 1); }
    void lookAt(vec3 point, vec3 up = {0, 1, 0});

    const mat4& world() const;                 // from local space to the world
    vec3 toWorld(vec3 point) const { return vec3(world() * vec4(point, 1)); }
    vec3 toLocal(vec3 point) const;
    vec3 directionToWorld(vec3 direction) const { return rotation() * direction; }
    vec3 directionToLocal(vec3 direction) const { return glm::inverse(rotation()) * direction; }
    uint32_t version() const { world(); return version_; }  // changes whenever world() does

    // Who keeps shapes in step with transforms (colliders) watches them: the slots of those that moved, or whose
    // object changed its layer, stand in moved() until the watcher empties the list and asks for their world().
    void watch();
    static std::vector<uint32_t>& moved();

    // The hierarchy, as seen from transforms; SceneObject owns it.
    Transform* parent() const;
    void setParent(Transform* parent, bool keepWorld = true);
    int childCount() const;
    Transform& child(int index) const;
    Transform* find(std::string_view path) const;  // "Body/Head"; null when there is none

    void onFieldsSet() override { changed(); }
    virtual void onSiblingsChanged() {}        // the object has another place among its siblings
    static void describe(Types&);

protected:
    friend class SceneObject;
    virtual void refreshLocal() const {}       // a rectangle's place follows from its parent's size
    void changed();                            // something local has changed: all below is out of date
    void report();                             // to who watches
    mutable vec3 position_{0};
    quat rotation_{1, 0, 0, 0};
    vec3 scale_{1};

private:
    mutable mat4 world_{1};
    mutable uint32_t version_ = 0;
    mutable bool stale_ = true;                // then all below is stale too
    bool watched_ = false;
};

}  // namespace engine
