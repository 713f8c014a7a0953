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

// A round one: copies on rings, more of them on each.
class ColorOutline final : public ShadowEffect {
public:
    void modify(UiMesh& mesh) override;
    static void describe(Types&);

private:
    int32_t circleCount_ = 2, firstSample_ = 8, sampleIncrement_ = 4;
};

}  // namespace Mirk
