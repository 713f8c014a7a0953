// The bases of nearly every component of the game.
#pragma once
#include "engine/scene/sceneobject.h"
#include "foundation/mirk.h"

namespace Mirk {

class BaseBehaviour : public Component {
public:
    Transform& cachedTransform() const { return transform(); }
    SceneObject& cachedGameObject() const { return object(); }

    virtual void MirkAwake() {}    // once, when the object first becomes active; an override calls its base first
    virtual void OnVisible() {}    // raised by code: an enemy has come into sight
    virtual void OnInvisible() {}

    void onWake() override { MirkAwake(); }
    static void describe(Types& types) { types.add<BaseBehaviour, Component>("BaseBehaviour"); }
};

}  // namespace Mirk
