// UIWorldFollower: keeps an element over something in the world, as the main camera sees it. The element's anchors lie in the
// lower left corner of its canvas.
#pragma once
#include <optional>
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class UIWorldFollower : public BaseBehaviour {
public:
    float Lowest = -1e9f;                          // below that whoever stands under it is out of the picture, and it goes, too
    void SetFollowTransform(Transform* followed);  // null: it stays where it is
    void SetFollowPoint(vec3 point);               // where nobody stands
    void onLate() override;                        // behind the camera it can't be seen
    static void describe(Types&);

private:
    Ref<Transform> followTransform_;
    std::optional<vec3> point_;
};

}  // namespace Mirk
