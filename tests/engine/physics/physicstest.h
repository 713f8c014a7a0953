/*
 * Gives physics tests a one-line way to place colliders, and a step() that runs time, physics and
 * the world's end of frame in that order.
 */
#pragma once
#include "engine/enginetest.h"
#include "engine/physics/physics.h"
#include "engine/physics/rigidbody.h"

namespace engine {

class PhysicsTest : public EngineTest {
protected:
    PhysicsTest() {
        // Tests change which layers touch, so each starts from the default table.
        layers() = {};
    }
    template <class C>
    C& make(vec3 position, SceneObject* parent = nullptr) {
        SceneObject& o = world().create("Thing", parent);
        o.transform().setLocalPosition(position);
        return o.add<C>();
    }
    static void step(int frames = 1) {
        for (int i = 0; i < frames; ++i) {
            time.beginFrame();
            physics().step();
            world().endFrame();
        }
    }
};

}  // namespace engine
