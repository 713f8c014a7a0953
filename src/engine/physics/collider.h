// Colliders: the shapes by which scene objects are hit by casts, touch each other and hold loose bodies.
// They follow their object at once, also between physics steps, and count while they are enabled.
//
//   <SphereCollider radius="0.25" trigger="true"/>
//   <CapsuleCollider radius="0.2" height="1.6" center="0 0.8 0"/>     upright; the height includes both caps
//   <BoxCollider size="400 0 400"/>                                  without height: a floor, hit from both sides
//
// A trigger only notices; all others also stop loose bodies. A collider belongs to the nearest rigid body at or above
// its object; those of one body never touch each other.
#pragma once
#include "engine/physics/shape.h"
#include "engine/scene/sceneobject.h"

namespace engine {

class RigidBody;

class Collider : public Component {
public:
    bool trigger() const { return trigger_; }
    void setTrigger(bool on) { change(trigger_, on); }
    vec3 center() const { return center_; }             // in local space
    void setCenter(vec3 center) { change(center_, center); }

    Shape shape() const;                                // in the world, as it stands now
    Bounds bounds() const { return shape().bounds(); }
    vec3 closestOnBounds(vec3 point) const;             // the point itself when it lies inside
    RigidBody* body() const;                            // the one that it belongs to, or none

    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

protected:
    template <class T>
    void change(T& field, T value) {
        if (field == value) return;
        field = value;
        changed();
    }
    virtual void fill(Shape& shape, vec3 scale) const = 0;  // kind and measures

private:
    friend class Physics;
    void changed();
    bool trigger_ = false;
    vec3 center_{0};
    int32_t place_ = -1;              // in the list of physics
    int32_t next_ = -1;               // place of another one on the same object
};

class SphereCollider : public Collider {
public:
    float radius() const { return radius_; }
    void setRadius(float radius) { change(radius_, radius); }
    static void describe(Types&);

private:
    void fill(Shape& shape, vec3 scale) const override;
    float radius_ = 0.5f;
};

class CapsuleCollider : public Collider {
public:
    enum Axis : int { X, Y, Z };
    float radius() const { return radius_; }
    void setRadius(float radius) { change(radius_, radius); }
    float height() const { return height_; }
    void setHeight(float height) { change(height_, height); }
    static void describe(Types&);

private:
    void fill(Shape& shape, vec3 scale) const override;
    float radius_ = 0.5f, height_ = 2;
    Axis axis_ = Y;
};

class BoxCollider : public Collider {
public:
    vec3 size() const { return size_; }
    void setSize(vec3 size) { change(size_, size); }
    static void describe(Types&);

private:
    void fill(Shape& shape, vec3 scale) const override;
    vec3 size_{1};
};

}  // namespace engine
