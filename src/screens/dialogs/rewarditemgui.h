// RewardItemGUI: one of the things that lie in a chest, on its plate. It may leap there out of the open chest; then the plate is empty
// until it lands.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/pictures/runtimeimage.h"
#include "economy/rewards/chestreward.h"
#include "engine/ui/recttransform.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class RewardItemGUI final : public BaseBehaviour {
public:
    static constexpr float Flight = 0.45f, Counting = 0.4f;  // seconds in the air, and until its number is whole

    void Setup(const RewardItem& item);                      // it lies there
    void ShowLeap(float seconds, vec3 from, float aside);    // since it left; from: in the world; aside: how far round it flies
    const MirkBundleObject& Thing() const { return Image->textureObj(); }
    void MirkAwake() override;
    static void describe(Types&);

private:
    void write(int amount);

    Ref<RuntimeImage> Image;
    Ref<Text> MiddleText, BottomText;
    Ref<RectTransform> Plate, Tail;                          // gives way where the thing lands; trails behind it
    Ref<SceneObject> Splinters;
    vec2 home_{0};                                           // of the thing, from the middle of its plate
    std::string pattern_;                                    // of its number
    int amount_ = 0, written_ = -1;
};

}  // namespace Mirk
