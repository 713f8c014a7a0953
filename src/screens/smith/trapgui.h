// TrapGUI: the smith's page of the traps: one of them large, with what it can do and how much better it could, the others at the side.
// Whoever holds the button orders one after the other.
#pragma once
#include "screens/smith/smithproductiongroupgui.h"
#include "screens/smith/trapitemgui.h"
#include "screens/smith/trappropertygui.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class TrapGUI final : public BaseBehaviour {
public:
    void MirkAwake() override;
    void Show();
    void Hide();
    void Refresh();
    void SetSelected(int kind);

    // What lessons point at.
    Ref<RepeatButton> TrapAddToProductionItem;
    static void describe(Types&);

private:
    std::vector<Ref<HerpElement>> TrapHerps;
    std::vector<Ref<TrapItemGUI>> TrapItems;              // all but the chosen one
    std::vector<Ref<TrapPropertyGUI>> TrapProperties;
    Ref<SmithProductionGroupGUI> TrapProduction;
    Ref<RuntimeImage> TrapImage;
    Ref<Image> FlagImage;                                 // beside its name, in its colour
    Ref<Text> TrapNameText, TrapLevel, TrapDescriptionContent, Quantity, TrapPriceText, TimeText, SpaceText;
    int selectedTrapIndex = 0;
};

}  // namespace Mirk
