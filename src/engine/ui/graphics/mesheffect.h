// Mesh effects change what a Graphic on the same object has made, one after the other in component order.
#pragma once
#include "engine/scene/component.h"
#include "engine/ui/graphics/uimesh.h"

namespace engine {

class Graphic;

class MeshEffect : public Component {
public:
    virtual void modify(UiMesh& mesh) = 0;
    Graphic* graphic() const;                // null when the object has none
    void setVerticesDirty();

    void onEnable() override { setVerticesDirty(); }
    void onDisable() override { setVerticesDirty(); }
    static void describe(Types&);
};

// A copy of the picture in one colour, moved a little, below it.
class ShadowEffect : public MeshEffect {
public:
    Color effectColor() const { return effectColor_; }
    vec2 effectDistance() const { return effectDistance_; }
    bool useGraphicAlpha() const { return useGraphicAlpha_; }
    void setEffectColor(Color color);
    void setEffectDistance(vec2 distance);
    void setUseGraphicAlpha(bool on);

    void modify(UiMesh& mesh) override;
    static void describe(Types&);

protected:
    // Appends an unchanged copy of the vertices from `from` on, and turns them themselves into the moved, coloured copy:
    // the picture always ends last and lies on top. Answers where the unchanged copy begins.
    size_t applyShadow(std::vector<UiVertex>& stream, size_t from, vec2 offset) const;

    Color effectColor_{0, 0, 0, .5f};
    vec2 effectDistance_{1, -1};
    bool useGraphicAlpha_ = true;            // where the picture is fainter, its shadow is too
};

// The same to the four diagonal sides.
class OutlineEffect : public ShadowEffect {
public:
    void modify(UiMesh& mesh) override;
    static void describe(Types&);
};

}  // namespace engine
