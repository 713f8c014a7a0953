// Cover: keeps the shape of a picture below it and makes it as large as it must be to leave no gap, whatever shape the
// window has. The picture's anchor and pivot say which of its sides always stays in view.
//
//   <rect anchors="0 0 1 1" size="0 0"><Cover content="Land"/>
//     <rect name="Land" anchors="0 0.5 0 0.5" pivot="0 0.5" size="1792 1008">...
#pragma once
#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

class RectTransform;

class Cover : public Component {
public:
    void onEnable() override { fit(); }
    void onRectChanged() override { fit(); }
    static void describe(Types&);

private:
    void fit();
    Ref<RectTransform> content_;
    vec2 shape_{0};  // of the content, as it was first met
};

}  // namespace engine
