// SmithGUI: the smith's pages before the blurred yard. He makes arrows on the first one; from there the player turns to the bows and to
// the traps. Each opening begins with the arrows.
//
//   SmithGUI::Show(this, MID_ON_SMITH_HIDE);
#pragma once
#include "screens/shop/specialdealgui.h"
#include "screens/smith/bowinformationgui.h"
#include "screens/smith/bowitemgui.h"
#include "screens/smith/smitharrowitemgui.h"
#include "screens/smith/smithproductiongroupgui.h"
#include "screens/smith/smithstorelimitgui.h"
#include "screens/smith/trapgui.h"

namespace Mirk {

class SmithGUI final : public FadeableGUI<SmithGUI>,
                       public IFadeableGUIEvents,
                       public Listens<ISpeedUpListener, IJobFinishListener, IJobRemovedListener, ITrapJobFinishListener, ITrapJobRemovedListener,
                                      IEquipmentListener, IGoldListener, IPurchaseFinishedListener, IWexaDataStateListener> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/SmithGUI"};
    enum { GUI_ARROWS, GUI_BOWS, GUI_TRAPS };
    static inline int CurrentGUI = GUI_ARROWS;

    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    bool hide() override;
    void RefreshArrowPanel();
    void RefreshTrapPanel();

    // ---- the blocks of the first page, as the first lesson reveals them
    void ShowTopGUI() { TopHerp->show(); }
    void ShowMiddleGUI() { MiddleHerp->show(); }
    void ShowBottomGUI() { BottomHerp->show(); }
    void ShowStoreUpgradeGUI() { StoreUpgradeHerp->show(); }

    void OnVisible() override;
    void OnInvisible() override;
    void OnSpeedUpPurchased(bool success) override { if (success) RefreshArrowPanel(); }
    void OnJobFinished(const FinishedJob&) override { RefreshArrowPanel(); }
    void OnJobRemoved(const FinishedJob&) override { RefreshArrowPanel(); }
    void OnTrapJobFinished(const FinishedJob&) override { RefreshTrapPanel(); }
    void OnTrapJobRemoved(const FinishedJob&) override { RefreshTrapPanel(); }
    void OnEquipmentChanged() override { RefreshArrowPanel(); }
    void OnGoldChanged(int, int) override { markNext(); }
    void OnPurchaseFinished(bool success, Price*) override { if (success) RefreshArrowPanel(), RefreshTrapPanel(); }  // a bargain may bring both
    void OnWexaDataLoaded(WexaData*) override { refresh(); }
    static void describe(Types&);

private:
    std::vector<Ref<HerpElement>> SmithHerps() const { return {TopHerp, MiddleHerp, BottomHerp, StoreUpgradeHerp}; }
    void refresh();
    void ProcessLeftPanel();
    void ShowSelectedGUI();
    void RefreshSidePanel();
    void RefreshRefillButton();
    void markNext();                            // the kind of arrows that the bow needs next is gold
    void SwitchGUI();                           // pressed, as the next three
    void SwitchToTrapGUI();
    void OnRefillAll();
    void OnHideButton() { hide(); }             // the yard's view of him comes back by itself

    Ref<Text> BottomFlagText, LeftPanelTopText, RefillText;
    Ref<Image> BottomFlagEnds;                  // in the colour of the map
    Ref<RuntimeImage> LeftPanelTopImage;
    Ref<SceneObject> LeftPanelTop, LeftPanelTrapButton, SideGreenIcon, RefillAllPanel;
    MirkBundleObject ArrowsSpriteBundleObject, BowsSpriteBundleObject;
    Ref<HerpElement> TopHerp, MiddleHerp, BottomHerp, StoreUpgradeHerp;  // they make up the first page
    std::vector<Ref<HerpElement>> BowHerps;
    std::vector<Ref<SmithArrowItemGUI>> ArrowItems;                      // in the order of the shop
    Ref<SmithProductionGroupGUI> SmithProductionGroup;
    Ref<SmithStoreLimitGUI> SmithStoreLimit;
    Ref<BowInformationGUI> BowInformation;
    std::vector<Ref<BowItemGUI>> BowItems;
    Ref<TrapGUI> Traps;
    Ref<SpecialDealGUI> SpecialDeal;            // the yard's lies behind his pages
    double refillOffered_ = -1;                 // when that began, in real time
};

}  // namespace Mirk
