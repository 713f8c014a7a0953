// Renderer: a component that cameras see. What it looks like, its class adds to the list of each camera that sees it.
#pragma once
#include "engine/core/event.h"
#include "engine/render/material.h"
#include "engine/scene/component.h"

namespace engine {

class DrawList;

class Renderer : public Component {
public:
    int32_t sortingOrder = 0;       // among what is see-through: higher ones lie over lower ones, whatever the distance

    // One material for many, or the first time that material() is called, an instance of this renderer's own.
    const Asset<Material>& sharedMaterial() const { return material_; }
    void setSharedMaterial(Asset<Material> material);
    Material& material();

    virtual Bounds bounds() const = 0;  // in the world
    virtual void draw(DrawList& list) = 0;

    bool visible() const { return visible_; }  // some camera saw it in the last drawn frame
    Event<bool> visibleChanged;

    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

protected:
    // For a renderer without a material: the one that its kind usually has.
    Material& materialOr(const char* shader);

private:
    friend class Rendering;
    Asset<Material> material_;
    bool own_ = false, visible_ = false, seen_ = false;
};

// A box around a local one.
Bounds around(const Bounds& local, const mat4& world);

}  // namespace engine
