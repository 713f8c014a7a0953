// Graphic: the base of everything that shows something on a canvas. A class overrides populate() and gets its mesh
// made whenever it is out of date, in the last stage before drawing, after layout and only while it can be seen.
#pragma once
#include "engine/render/material.h"
#include "engine/scene/component.h"
#include "engine/ui/graphics/canvasrenderer.h"

namespace engine {

class Camera;
class Canvas;
class RectTransform;

class Graphic : public Component {
public:
    Color color() const { return color_; }
    void setColor(Color color);
    virtual Asset<Material> material() const { return material_; }  // none: the usual one of the ui
    virtual void setMaterial(Asset<Material> material);
    virtual Asset<Texture> mainTexture() const { return nullptr; }  // none: the material's own, or white
    bool raycastTarget() const { return raycastTarget_; }
    void setRaycastTarget(bool on) { raycastTarget_ = on; }

    RectTransform& rectTransform() const;
    Rect rect() const;                       // in its own space, where the pivot is 0 0
    vec2 pivot() const;
    Canvas* canvas() const;                  // the nearest above; null when there is none
    CanvasRenderer& canvasRenderer() const { return *renderer_; }
    int depth() const { return renderer_ ? renderer_->depth() : -1; }

    virtual void setVerticesDirty();
    virtual void setMaterialDirty();
    virtual void setLayoutDirty();
    void setAllDirty();

    virtual void rebuild();                  // brings what the renderer shows up to date; nothing while culled
    virtual void setClip(const Rect* rect);  // by a mask above, in the space of the root canvas; null: not clipped

    // Whether a pointer there, inside the rectangle, touches this: asks the filters and groups of its object and above.
    virtual bool raycast(vec2 screenPoint, Camera* camera) const;

    // Moves the tint that the renderer adds to the element's own colour. Not scaled: it goes on while the game stands still.
    virtual void fadeTo(Color tint, float seconds, bool scaled = false);
    virtual void fadeAlphaTo(float alpha, float seconds, bool scaled = false);

    void onWake() override;
    void onEnable() override;
    void onDisable() override;
    void onRectChanged() override;
    void onParentChanged() override;
    void onCanvasChanged() override;
    static void describe(Types&);

protected:
    virtual void populate(UiMesh& mesh);     // a plain rectangle in its colour; mesh is empty
    virtual void updateGeometry();           // populate, then the mesh effects in their order
    virtual void updateMaterial();

    Color color_ = white;
    Asset<Material> material_;
    bool raycastTarget_ = true;

private:
    friend class Ui;
    Routine fading(Color from, Color to, float seconds, bool scaled);
    Ref<CanvasRenderer> renderer_;
    mutable Ref<Canvas> canvas_;
    mutable bool canvasKnown_ = false;
    bool verticesDirty_ = true, materialDirty_ = true, queued_ = false;
    RoutineHandle fade_;
};

}  // namespace engine
