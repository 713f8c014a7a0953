// ContentItemGUI: one thing out of a bundle. It can't be bought alone.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "persistence/records/shop.h"

namespace Mirk {

class ContentItemGUI final : public BaseBehaviour {
public:
    void Setup(const PurchaseItem& item);
    static void describe(Types&);

private:
    Ref<Text> Label, RewardText;
    Ref<RuntimeImage> ItemImage;
    Ref<SceneObject> AdditionalBonus;
};

}  // namespace Mirk
