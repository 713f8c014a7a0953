// PurchaseGUI: the one dialog of the game that buys, confirms and asks. Its caller says what stands in it and what each button
// does: a button without an action isn't there. The dialog never closes by itself, except when the scene changes; whoever opened
// it keeps a PooledRef, which reads as absent once it has gone.
//
//   PooledRef<PurchaseGUI> dialog = PurchaseGUIPool::Get(OverlayLayer::Dialog);
//   dialog->SetDescription(LanguageManagerGenerated::get_ask_bloodmode());
//   dialog->YesAction = [=] { ...; dialog->Hide(); };
//   dialog->Draw();
#pragma once
#include <functional>
#include "app/pools/pooledref.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/layout/layoutgroup.h"
#include "engine/ui/text/text.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/panels/common.h"

namespace Mirk {

class PurchaseGUI final : public BaseBehaviourPoolable {
public:
    using Action = std::function<void()>;
    Action CancelAction, BuyAction, UseAction, YesAction;
    bool CloseVisible = false;                   // a button that does what cancel does; without that, it only closes
    bool AlwaysActive = false;                   // it can be answered even while a lesson holds everything else
    bool YesLoses = false;                       // who says yes gives something up: his button is red
    Ref<SceneObject> BuyButton;                  // which lessons point at

    void SetImageSprite(const MirkBundleObject& picture);
    void SetImageText(std::string_view text);    // beside the picture
    void SetDescription(std::string_view text);
    void SetHeaderText(std::string_view text);
    void SetPrice(int price) { SetPrice(std::to_string(price)); }
    void SetPrice(std::string_view price);
    void SetPriceSprite(const MirkBundleObject& currency);
    void SetBuyText(std::string_view text);
    void SetUseText(std::string_view text);
    void SetYesText(std::string_view text);
    void SetCancelText(std::string_view text);

    void Draw();                                 // shows it with all that was set
    void HideButtons();
    void Hide() { Despawn(); }
    OverlayLayer CanvasLayer() const { return layer_; }

    void Reset() override { clear(); }
    void Free() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    friend class PurchaseGUIPool;
    void init(OverlayLayer layer);
    void clear();
    void call(Action action);                    // a copy: the dialog may be closed by it, and lent to somebody else
    void waitOutDoublePress();                   // it answers nothing that has just come, and presses nothing below what has just gone
    void OnCancelButton() { call(CancelAction); }
    void OnCloseButton();
    void OnBuyButton() { call(BuyAction); }
    void OnUseButton() { call(UseAction); }
    void OnYesButton() { call(YesAction); }

    enum { MID_DOUBLE_PRESS_OVER = MID_DESPAWN_UNSAFE + 1 };
    OverlayLayer layer_ = OverlayLayer::Dialog;
    UIBlock doublePress_;
    JobCancellationToken doublePressToken_;
    CanvasUse canvas_;
    Ref<SceneObject> ItemImageObject, ImageTextObject, Header, CancelButton, CloseButton, UseButton, YesButton;
    Ref<RuntimeImage> ItemImage, BuyButtonImage, UseButtonImage;
    Ref<Text> ItemDescription, ImageText, HeaderText, CancelButtonText, CloseButtonText, BuyButtonText, UseButtonText, YesButtonText;
    std::vector<Asset<Texture>> YesPictures;     // at rest and pressed, then the same where it loses
    Ref<Text> BuyPriceText, UsePriceText;        // beside the currency
    Ref<HorizontalLayout> HorizontalGroup;       // of the buttons
    Ref<RectTransform> Panel, Content;
    std::vector<int32_t> Spacings{60, 20};       // of the buttons: without and with one to use
    std::vector<int32_t> PanelSize{420, 500}, ContentTop{0, -40};  // without and with a header
};

// All dialogs. They are kept for the whole run, whatever scene they were shown in.
class PurchaseGUIPool {
public:
    static PurchaseGUI* Get(OverlayLayer layer);
    static PurchaseGUI* GetLatestActive();       // the last one that is open; null: none is
};

}  // namespace Mirk
