// CanvasRenderer: what one object shows on its canvas. A Graphic fills it; others may fill one by hand.
#pragma once
#include <optional>
#include "engine/render/material.h"
#include "engine/scene/component.h"
#include "engine/ui/graphics/uimesh.h"

namespace engine {

class Graphic;

class CanvasRenderer final : public Component {
public:
    // Place in the canvas's order of drawing, also for one that shows nothing; -1: no canvas has it yet.
    int depth() const { return depth_; }
    bool culled() const { return culled_; }          // outside of its clipping: nobody needs to work for it

    const UiMesh& mesh() const { return mesh_; }
    void setMesh(UiMesh& mesh);                      // takes the content and leaves the old one to be filled again
    void clear();
    const Asset<Material>& material() const { return material_; }
    const Asset<Texture>& texture() const { return texture_; }
    void setMaterial(Asset<Material> material);      // none: the usual one of the ui
    void setTexture(Asset<Texture> texture);         // none: the material's own, or white
    Color color() const { return color_; }           // on top of the colours of the vertices
    float alpha() const { return color_.a; }
    void setColor(Color color);
    void setAlpha(float alpha) { setColor({color_.r, color_.g, color_.b, alpha}); }
    const std::optional<Rect>& clip() const { return clip_; }
    void setClip(std::optional<Rect> rect);          // in the space of the root canvas

    // For what is drawn pixel by pixel, like letters: it stands on whole pixels of the screen. When it has come to rest at
    // another scale on its canvas, its graphic is rebuilt for that one.
    void setPixelExact(bool on) { pixelExact_ = on; }
    float scale() const { return scale_; }

    Graphic* graphic() const { return graphic_.get(); }

    void onEnable() override;
    void onDisable() override;
    void onGroupChanged() override;
    static void describe(Types&);

private:
    friend class CanvasDrawing;
    friend class Graphic;
    UiMesh mesh_;
    Rect bounds_;                                    // of the mesh
    Asset<Material> material_;
    Asset<Texture> texture_;
    Color color_ = white;
    std::optional<Rect> clip_;
    Ref<Graphic> graphic_;
    float groupAlpha_ = 1, scale_ = 1;
    int depth_ = -1;
    bool culled_ = false, changed_ = true, groupChanged_ = true, pixelExact_ = false;
};

}  // namespace engine
