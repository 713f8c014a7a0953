// BowItemGUI: one of the five bows of the selected map: in hand, at home, or still the smith's. A press looks at it.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class BowItemGUI final : public BaseBehaviour, public Listens<IEquipmentListener, IEquipmentHighlightListener> {
public:
    void Setup(int bow);
    void Refresh();

    void OnEquipmentChanged() override { Refresh(); }
    void OnEquipmentHighlightChanged() override { Refresh(); }
    void onEnable() override;
    void onDisable() override { Leave(); }
    static void describe(Types&);

private:
    void OnSelect();                            // pressed, as the next one
    void OnEquipButton();

    Ref<Text> NameText, PriceText, LockText;
    Ref<RuntimeImage> BowImage;
    Ref<SceneObject> Frame, EquipPanel, Tick, PricePanel, LockImage, GreenIcon;
    int currentEquipmentIndex = -1;
};

}  // namespace Mirk
