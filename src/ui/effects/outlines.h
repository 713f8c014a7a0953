// Small effects on the mesh of a picture or a text.
#pragma once
#include "engine/ui/graphics/mesheffect.h"
#include "foundation/mirk.h"

namespace Mirk {

// Draws it larger or smaller about its pivot; its place in a layout stays.
class UIScaleMeshEffect final : public MeshEffect {
public:
    float scaleFactor() const { return scaleFactor_; }
    void SetScaleFactor(float factor);
    void modify(UiMesh& mesh) override;
    static void describe(Types&);

private:
    float scaleFactor_ = 1;
};

// A thick outline with corners: copies on a grid of so many steps to each side.
class BoxOutline final : public ShadowEffect {
public:
    static constexpr int maxHalfSampleCount = 20;
    void SetHalfSampleCount(int x, int y);
    void modify(UiMesh& mesh) override;
    static void describe(Types&);

private:
    int32_t halfSampleCountX_ = 1, halfSampleCountY_ = 1;
};

// A round one: copies on rings, more of them on each. Only what isn't see-through has one.
class ColorOutline : public ShadowEffect {
public:
    void SetCircleCount(int count) { set(circleCount_, std::max(count, 1)); }
    void SetFirstSample(int copies) { set(firstSample_, std::max(copies, 2)); }   // on the innermost ring
    void SetSampleIncrement(int copies) { set(sampleIncrement_, std::max(copies, 1)); }
    void modify(UiMesh& mesh) override;
    static void describe(Types&);

private:
    void set(int32_t& field, int value) {
        field = value;
        setVerticesDirty();
    }
    int32_t circleCount_ = 10, firstSample_ = 10, sampleIncrement_ = 1;
};

// The same with the picture itself in one colour: its shape alone.
class ScaledOutline final : public ColorOutline {
public:
    static constexpr Color32 Tint{255, 235, 4, 255};
    void modify(UiMesh& mesh) override;
    static void describe(Types&);
};

}  // namespace Mirk
