// IngameSlotGUI: one kind of arrow in the display: its picture and how many are left. A press selects it.
#pragma once
#include <memory>
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/motion/tween.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "ui/effects/uipulsing.h"

namespace Mirk {

class IngameSlotGUI : public BaseBehaviour, public Listens<ISlotListener, ISlotQuantityListener> {
public:
    Ref<RuntimeImage> ArrowSprites;
    Ref<Graphic> ArrowSpritesSelection;          // the golden edge
    Ref<Text> ArrowQuantities;
    Ref<SceneObject> BuyIcons;                   // it is empty, and more can be had
    Ref<UIPulsing> Pulsing;                      // few are left
    Color UsualColor = white, LowColor = white, RefillColor = white;  // of their number; the last one while it grows

    void Setup(int index, std::shared_ptr<IngameWeaponSlot> slot, vec2 position);
    void FixSelection();                         // its edge is right at once
    void OnSelectedSlotChanged(int index, IngameWeaponSlot* slot) override;
    void OnSlotQuantityChanged(IngameWeaponSlot* slot, int quantity) override;
    void onDestroy() override;
    static void describe(Types&);

private:
    void select();                               // pressed
    void RepaintQuantity(int shown, int all);
    int slotIndex_ = -1;
    std::shared_ptr<IngameWeaponSlot> slotItem_;
    Pooled<IntTween> tween_;
    std::string text_;
};

}  // namespace Mirk
