// Pictures that stand still in the world and are drawn together.
#pragma once
#include "persistence/records/bundle.h"

namespace Mirk {

class StaticRuntimeBatchingItem {
public:
    virtual ~StaticRuntimeBatchingItem() = default;

    int32_t sortingOrder = 0;
    Bounds bounds;
    std::optional<MirkBundleObject> m_TextureObj;
    bool isStaticMesh = false;
};

class RuntimeSprite : public StaticRuntimeBatchingItem {
public:
    vec4 drawingDimensions{0};   // left, bottom, right, top, in the sprite's units
    mat4 localToWorldMatrix{0};
};

}  // namespace Mirk
