/*
 * Lends dialogs from one pool and fills, draws and takes them back. Get puts a dialog on the
 * canvas of its layer; the caller then sets texts, pictures and actions, and Draw derives from
 * them what is to be seen. Buttons run their action through call, which holds input back for a
 * moment if the dialog has closed meanwhile. The list of those handed out serves GetLatestActive
 * and the closing of all when a scene change starts.
 */
#include "ui/panels/purchasegui.h"
#include <mutex>
#include "app/flow/gamemanager.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/core/palette.h"
#include "engine/scene/template.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/recttransform.h"

namespace Mirk {
namespace {
// A reference in it reads as absent once its dialog has closed, and is swept out at the next Get
// or GetLatestActive. The list is never destroyed, so it can still be used while the program ends.
std::vector<PooledRef<PurchaseGUI>>& handedOut() {  // in their order
    static auto* all = new std::vector<PooledRef<PurchaseGUI>>;
    return *all;
}
void forgetClosed() {
    std::erase_if(handedOut(), [](auto& dialog) { return !dialog; });
}
void closeAll() {
    // The list is emptied first, so whatever changes it during a Hide can't disturb this loop.
    for (auto& dialog : std::exchange(handedOut(), {}))
        if (dialog) dialog->Hide();
}
}  // namespace

PurchaseGUI* PurchaseGUIPool::Get(OverlayLayer layer) {
    static auto* pool = new PoolManagement::Pool;
    static std::once_flag listens;  // its buttons would call what has gone
    // Once for the whole run, or each Get would add closeAll again.
    std::call_once(listens, [] { GameManager::OnLevelLoadStarted.add(closeAll).keep(); });
    auto original = Resources::load<Template>("GUI/PurchaseGUI");
    auto record = pool->Take(original->root());
    auto& dialog = *record->gameObject->get<PurchaseGUI>();
    dialog.init(layer);
    dialog.OnSpawned(record);
    // Keeps the list from growing with each dialog ever opened.
    forgetClosed();
    handedOut().emplace_back(&dialog);
    return &dialog;
}
PurchaseGUI* PurchaseGUIPool::GetLatestActive() {
    // Leaves the open ones, so the last entry is the answer: with A, B and C opened and C closed,
    // it is B.
    forgetClosed();
    return handedOut().empty() ? nullptr : handedOut().back().get();
}

void PurchaseGUI::init(OverlayLayer layer) {
    Canvas& canvas = OverlayCanvas::Get(layer);
    layer_ = layer;
    canvas_ = CanvasUse(canvas);
    object().setParent(&canvas.object(), false);
    // Last among its siblings, so it is drawn over the dialogs already on that canvas.
    object().setSiblingIndex(INT32_MAX);
    object().setActive(true);
    waitOutDoublePress();
}
// Back to an empty dialog, both on Reset and on Free, so nothing of one caller reaches the next.
// Dropping the actions also drops what they captured.
void PurchaseGUI::clear() {
    CancelAction = BuyAction = UseAction = YesAction = {};
    CloseVisible = AlwaysActive = YesLoses = false;
    for (auto* picture : {&ItemImage, &BuyButtonImage, &UseButtonImage}) (*picture)->SetTextureObj({});
    ImageTextObject->setActive(false);
    // Draw reads from this whether there is a header, so it must be off until SetHeaderText turns
    // it on.
    Header->setActive(false);
    SetDescription("");
    SetBuyText(LanguageManagerGenerated::get_buy());
    SetUseText(LanguageManagerGenerated::get_use_label());
    SetYesText(LanguageManagerGenerated::get_yes_label());
    SetCancelText(LanguageManagerGenerated::get_no());
}
void PurchaseGUI::Free() {
    BaseBehaviourPoolable::Free();
    clear();
    canvas_.Release();
}

// ---- what stands in it

void PurchaseGUI::SetImageSprite(const MirkBundleObject& picture) { ItemImage->SetTextureObj(picture); }
void PurchaseGUI::SetImageText(std::string_view text) {
    ImageTextObject->setActive(true);
    ImageText->setText(text);
}
void PurchaseGUI::SetDescription(std::string_view text) { ItemDescription->setText(text); }
void PurchaseGUI::SetHeaderText(std::string_view text) {
    Header->setActive(true);
    HeaderText->setText(text);
}
// Sets both buttons, but a price is seen only together with a currency from SetPriceSprite:
// without one, Draw hides its plate.
void PurchaseGUI::SetPrice(std::string_view price) {
    BuyPriceText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::yes, price));
    UsePriceText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::use, price));
}
void PurchaseGUI::SetPriceSprite(const MirkBundleObject& currency) {
    BuyButtonImage->SetTextureObj(currency);
    UseButtonImage->SetTextureObj(currency);
}
void PurchaseGUI::SetBuyText(std::string_view text) { BuyButtonText->setText(text); }
void PurchaseGUI::SetUseText(std::string_view text) { UseButtonText->setText(text); }
void PurchaseGUI::SetYesText(std::string_view text) { YesButtonText->setText(text); }
void PurchaseGUI::SetCancelText(std::string_view text) {
    CancelButtonText->setText(text);
    CloseButtonText->setText(text);
}

// Works from what is set at this moment; an action or picture set later needs another Draw.
void PurchaseGUI::Draw() {
    auto shows = [](const RuntimeImage& image) { return image.textureObj().GUID.has_value(); };
    ItemImageObject->setActive(shows(*ItemImage));
    BuyButtonImage->object().parent()->setActive(shows(*BuyButtonImage));  // the plate on which the price stands
    UseButtonImage->object().parent()->setActive(shows(*UseButtonImage));
    UseButton->setActive(bool(UseAction));
    BuyButton->setActive(bool(BuyAction));
    CancelButton->setActive(bool(CancelAction));
    CloseButton->setActive(CloseVisible);
    YesButton->setActive(bool(YesAction));
    // Resting and pressed pictures are 0 and 1, or 2 and 3 where yes loses; at throws if the list
    // is shorter.
    YesButton->get<Image>()->setPicture(YesPictures.at(YesLoses ? 2 : 0));
    YesButton->get<Selectable>()->setPressedPicture(YesPictures.at(YesLoses ? 3 : 1));
    YesButtonText->setColor(*parseColor(YesLoses ? "Bone" : "Ink"));
    // The condition is the index: without a UseAction the default is 60, with one it is 20, as one
    // more button needs room.
    HorizontalGroup->setSpacing(float(Spacings.at(bool(UseAction))));
    bool header = Header->active();
    // By default 420 with the content at 0, or 500 with it at -40 under a header.
    Panel->setSize(1, float(PanelSize.at(header)));
    Content->setAnchoredPosition({Content->anchoredPosition().x, float(ContentTop.at(header))});
    // Yes goes before use. With neither, nothing is selected here, so buying and cancelling are
    // never preselected.
    SceneObject* first = YesAction ? YesButton.get() : UseAction ? UseButton.get() : nullptr;
    if (first) Common::RequestSelectObject(first);
}
void PurchaseGUI::call(Action action) {
    const int use = Use();
    if (action) action();
    // The number differs if the action closed the dialog, even if it has been lent again since. A
    // dialog that stays open takes the next press at once.
    if (Use() != use) waitOutDoublePress();
}
void PurchaseGUI::waitOutDoublePress() {
    // The new block is taken before the old one goes, so input doesn't slip through between them.
    // Cancelling the old timer keeps it from ending the new block early.
    doublePress_ = Common::DeactivateUI("the second press of a double press");
    doublePressToken_.Cancel();
    // Has to run on after the dialog has closed, since its callback gives input back.
    doublePressToken_ = CallbackManager::DelayedCallback(this, MID_DOUBLE_PRESS_OVER, Common::DoublePress, RealTime, Persistent);
}
void PurchaseGUI::OnCallback(int methodID, float time) {
    if (methodID == MID_DOUBLE_PRESS_OVER) doublePress_.Release();
    else BaseBehaviourPoolable::OnCallback(methodID, time);
}
// The actions stay set, so another Draw brings the buttons back.
void PurchaseGUI::HideButtons() {
    for (auto* button : {&CloseButton, &UseButton, &CancelButton, &BuyButton, &YesButton}) (*button)->setActive(false);
}
void PurchaseGUI::OnCloseButton() {
    if (CancelAction) call(CancelAction);
    else Hide();
}

void PurchaseGUI::describe(Types& types) {
    auto d = types.add<PurchaseGUI, BaseBehaviourPoolable>("PurchaseGUI");
    FIELD(d, ItemImageObject);
    FIELD(d, ImageTextObject);
    FIELD(d, Header);
    FIELD(d, CancelButton);
    FIELD(d, CloseButton);
    FIELD(d, BuyButton);
    FIELD(d, UseButton);
    FIELD(d, YesButton);
    FIELD(d, ItemImage);
    FIELD(d, BuyButtonImage);
    FIELD(d, UseButtonImage);
    FIELD(d, ItemDescription);
    FIELD(d, ImageText);
    FIELD(d, HeaderText);
    FIELD(d, CancelButtonText);
    FIELD(d, CloseButtonText);
    FIELD(d, BuyButtonText);
    FIELD(d, UseButtonText);
    FIELD(d, YesButtonText);
    FIELD(d, YesPictures);
    FIELD(d, BuyPriceText);
    FIELD(d, UsePriceText);
    FIELD(d, HorizontalGroup);
    FIELD(d, Panel);
    FIELD(d, Content);
    // A template may replace these three lists; each needs two entries, as Draw picks with 0 or 1.
    FIELD(d, Spacings);
    FIELD(d, PanelSize);
    FIELD(d, ContentTop);
    ACTION(d, OnCancelButton);
    ACTION(d, OnCloseButton);
    ACTION(d, OnBuyButton);
    ACTION(d, OnUseButton);
    ACTION(d, OnYesButton);
}

}  // namespace Mirk
