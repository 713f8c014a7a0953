// SmithArrowItemGUI: the card of one kind of arrows: how many the player has, and what the smith takes for the next ones. A press orders
// them, and who holds it goes on ordering.
#pragma once
#include "app/events/listens.h"
#include "app/motion/tween.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "persistence/records/smithjobs.h"
#include "ui/effects/popscaler.h"
#include "ui/effects/repeatbutton.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class SmithProductionGroupGUI;

class SmithArrowItemGUI final : public BaseBehaviour, public IFadeableGUIEvents, public Listens<ISpecialArrowQuantityListener> {
public:
    void Setup(std::shared_ptr<SpecialArrow> arrow, SmithProductionGroupGUI& production);
    void MarkNext(bool isNext);                 // what the player needs most, and can have
    bool IsWanted() const;                      // it isn't in the making yet, the bow has room for it, and gold is there

    void OnVisible() override;
    void OnInvisible() override;
    void onGroupChanged() override { MarkNext(isNext_); }
    void OnSpecialArrowQuantityChanged(SpecialArrow* arrow, int amount) override;
    static void describe(Types&);

private:
    bool Click();                               // pressed, and held
    bool endsLesson() const;
    void repaint(int quantity);

    Ref<Text> NameText, QuantityText, SpareText, PriceText, BatchText, LockText;
    Ref<RuntimeImage> ItemImage;
    Ref<SceneObject> InfoPanel, QuantityPanel, PricePanel, LockPanel, GreenIcon, Off, Next;
    Ref<PopScaler> QuantityPulse;
    Ref<RepeatButton> Hold;
    Color NoneColor = white, ChangingColor = white;  // of the number, beside its own

    std::shared_ptr<SpecialArrow> currentArrow;
    bool isNext_ = false;
    Ref<SmithProductionGroupGUI> production_;
    Pooled<IntTween> QuantityTween;
};

}  // namespace Mirk
