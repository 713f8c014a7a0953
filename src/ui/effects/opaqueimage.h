// OpaqueImage: a picture that is drawn where a pool lies, whatever its own place is: the plates of a page, all below whatever stands
// on them. It takes its place once, so it suits what doesn't move. Without a pool on its canvas nothing is seen of it.
#pragma once
#include "engine/ui/graphics/image.h"
#include "foundation/mirk.h"

namespace Mirk {

class OpaqueRendererPool final : public Component {
public:
    CanvasRenderer& Get(const RectTransform& rect);
    static void describe(Types&);
};

class OpaqueImage final : public Image {
public:
    void onDisable() override;
    static void describe(Types&);

protected:
    void updateGeometry() override;
    void updateMaterial() override;

private:
    CanvasRenderer* place();
    Ref<CanvasRenderer> place_;
};

}  // namespace Mirk
