/*
 * Shows an offer with a time limit and buys it through the controller. Each content is first
 * turned into a shop item, so that the same cards can show it as in a bundle. The panel keeps only
 * the address of the offer, which the countdown and the purchase use later, so the offer must stay
 * in place as long as they run.
 */
#include "screens/shop/dynamiciapcontentgui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/texts/languagemanager.h"
#include "economy/services/iapstoreproxy.h"
#include "screens/shop/contentitemgui.h"
#include "ui/effects/guifirework.h"

namespace Mirk {
namespace {

// What the shop itself would show for it.
PurchaseItem cardOf(const DynamicContent& content) {
    const bool arrow = content.Type == CurrencyType::Arrow, trap = content.Type == CurrencyType::Trap;
    // This is a copy, so the changes below don't reach the table. Whatever is neither arrow, trap
    // nor gem is shown as gold.
    PurchaseItem card = *PurchaseItemDatabase::Find(arrow ? "special_offer_normal_arrow" : trap ? "special_offer_trap"
                                                    : content.Type == CurrencyType::Gem ? "special_offer_gem" : "special_offer_gold");
    // Arrows and traps take name and picture from their own tables by index; gold and gems keep
    // those of the item copied above.
    auto become = [&](const Item& goods) { card.Name = goods.Name, card.Image = goods.Image; };
    if (arrow) become(ArrowDatabase::Instance().Get(content.Index));
    if (trap) become(TrapDatabase::Instance().Traps.at(size_t(content.Index)));
    card.Reward = float(content.Amount);
    return card;
}
void write(Text& text, const std::string& key) {
    // An offer may leave a label out; its text is then cleared, so none stays from the offer
    // before.
    text.setText(key.empty() ? "" : LanguageManager::Get(key));
}

}  // namespace

void DynamicIAPContentGUI::Show(const DynamicIAPRuntimeSetting& offer) {
    const StoreProduct* product = IAPStoreProxy::GetProduct(offer.IAPItem);
    // Without a product there is no price to show. Leaving before offer_ changes keeps an open
    // panel and its purchase on the offer it already shows.
    if (!product) return;
    offer_ = &offer;
    write(*HeaderText, offer.HeaderLabel);
    write(*SideText, offer.SideLabel);
    BackgroundImage->SetTextureObj(offer.Background);
    PriceText->setText(product->PriceText);
    for (int i = 0, n = Sheet->Lay(int(offer.Contents.size())); i < n; ++i) Sheet->Card<ContentItemGUI>(i).Setup(cardOf(offer.Contents[size_t(i)]));
    TimeText->Run([&offer] { return DynamicIAPController::TimeLeft(offer); }, [this] { hide(); });
    show(nullptr, Common::ID_NONE);
}

void DynamicIAPContentGUI::OnPurchaseButton() {
    if (wait_.IsOpen() || !IsActive()) return;
    wait_.Begin();
    // The offer is remembered as it was at the press. Every answer ends the wait, but only a paid
    // one for the offer still on display brings the sound and closes the panel.
    DynamicIAPController::TryPurchase(*offer_, {*this, [this, offer = offer_](bool paid) {
        wait_.End();
        if (!paid || !IsActive() || offer_ != offer) return;
        AudioManagerGenerated::Screens_gem.Play();
        GUIFireWork::PopRandom(3);
        hide();
    }});
}

void DynamicIAPContentGUI::describe(Types& types) {
    auto d = types.add<DynamicIAPContentGUI, ShopPanel, ISingleton>("DynamicIAPContentGUI");
    FIELD(d, Sheet);
    FIELD(d, HeaderText);
    FIELD(d, SideText);
    FIELD(d, PriceText);
    FIELD(d, BackgroundImage);
    FIELD(d, TimeText);
    ACTION(d, OnPurchaseButton);
}

}  // namespace Mirk
