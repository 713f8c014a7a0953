/*
 * Shows how much of the smith's room is taken and sells the next level of it. A press opens a
 * purchase panel; paying goes through the Store, whose callback raises the level and closes the
 * panel. During the smith's lesson the upgrade costs nothing, and the buy button goes straight to
 * that last step.
 */
#include "screens/smith/smithstorelimitgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/payments/store.h"
#include "economy/smith/smith.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

void SmithStoreLimitGUI::onEnable() {
    Join();
    Refresh();
}
void SmithStoreLimitGUI::onDisable() {
    Leave();
    // The panel's actions point back to this object, so it is closed along with it.
    OnStoreUpgradeCancel();
}
void SmithStoreLimitGUI::Refresh() {
    const int taken = Smith::CurrentJobItems(), room = Smith::MaxQuantityBasedOnLevel();
    StoreLimitQuantity->setText(FastString::Format("{0}/{1}", taken, room));
    // The casts matter: 15 of 20 fills 0.75 of the bar, where whole numbers would give 0.
    Fill->setFillAmount(float(taken) / float(room));
}

void SmithStoreLimitGUI::OnStoreLimitUpgrade() {
    // One panel at a time: another press while it is open changes nothing.
    if (currentPurchaseGUI) return;
    const PurchaseItem& upgrade = Smith::StoreUpgradeItem();
    currentPurchaseGUI = PurchaseGUIPool::Get(OverlayLayer::Dialog);
    const bool isPresent = TutorialManager::activeTutorialID == TutorialManager::Tutorial_Smith_ID;  // of the first lesson
    currentPurchaseGUI->SetPrice(isPresent ? 0 : upgrade.PriceInt());
    currentPurchaseGUI->SetPriceSprite(Store::PriceSprite(upgrade));
    currentPurchaseGUI->SetDescription(LanguageManager::GetFormat(LanguageManagerGenerated::purchase_store_upgrade, Smith::MaxQuantityBasedOnLevel(), Smith::MaxQuantityBasedOnNextLevel()));
    currentPurchaseGUI->CancelAction = [this] { OnStoreUpgradeCancel(); };
    // isPresent is captured by value, so the way of paying stays the one that matches the price
    // shown, even if the lesson moves on meanwhile.
    currentPurchaseGUI->BuyAction = [=, this] { isPresent ? OnPurchaseFinish() : OnStoreUpgradeBuy(); };
    currentPurchaseGUI->Draw();
    // The lesson's step on this button is completed by OnPurchaseFinish, once the level has been
    // raised.
    if (isPresent) TutorialElement::Put(*currentPurchaseGUI->BuyButton, TutorialManager::Tutorial_Smith_ID, {.Step = 11, .ByWork = true});
}
void SmithStoreLimitGUI::OnStoreUpgradeBuy() {
    Store::TryPurchase(Smith::StoreUpgradeItem().price(), [this] { OnPurchaseFinish(); });
}
void SmithStoreLimitGUI::OnPurchaseFinish() {
    WexaDataController::IncreaseSmithLevel(1);
    AudioManagerGenerated::Screens_buy.Play();
    if (TutorialManager::Tutorial_Smith_Store_Upgrade_Purchase()) TutorialManager::CompleteCurrentElement();
    OnStoreUpgradeCancel();
}
void SmithStoreLimitGUI::OnStoreUpgradeCancel() {
    // This also runs after a purchase and on disabling, when there may be no panel.
    if (currentPurchaseGUI) currentPurchaseGUI->Hide();
}

void SmithStoreLimitGUI::describe(Types& types) {
    auto d = types.add<SmithStoreLimitGUI, BaseBehaviour>("SmithStoreLimitGUI");
    FIELD(d, StoreLimitQuantity);
    FIELD(d, Fill);
    ACTION(d, OnStoreLimitUpgrade);
}

}  // namespace Mirk
