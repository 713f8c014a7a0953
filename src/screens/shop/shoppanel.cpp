/*
 * Lays a panel over whatever runs beneath it and puts that back on closing. OnVisible notes in two
 * flags what it changed itself, and OnInvisible undoes just that.
 */
#include "screens/shop/shoppanel.h"
#include "app/flow/gamemanager.h"
#include "battle/gamecontrol.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menustatgui.h"

namespace Mirk {

void ShopPanel::OnSingletonInitComplete() {
    DefaultCanvas = &OverlayCanvas::Get(OverlayLayer::Shop);
    FadeablePanel::OnSingletonInitComplete();
    sceneChange_ = GameManager::OnLevelLoadStarted.add([this] { forcehide(); });  // it would lie over what is asked meanwhile
}
void ShopPanel::OnVisible() {
    object().setSiblingIndex(INT32_MAX);
    if (GameControl::Instance && GameControl::Instance->IsPlaying()) GameManager::AddTimeScaleModifier(timeKey(), 0);
    auto purse = MenuStatGUI::Instance();
    // The purse is only borrowed: if its right side already shows, the flag stays false and
    // closing leaves it up.
    if ((showsPurse_ = !purse->RightVisible())) purse->ShowRight(false);
    // Without a yard, or with one that is already blurred, coversYard_ stays false, so closing
    // doesn't end a blur that this panel didn't begin.
    if (!MainMenuControl::Current || MainMenuControl::Current->IsBlurred()) return;
    coversYard_ = true;
    MenuGUI::Instance()->HideAll();
    MainMenuControl::Current->StartBlurEffect();
}
void ShopPanel::OnInvisible() {
    GameManager::RemoveTimeScaleModifier(timeKey());
    if (std::exchange(showsPurse_, false)) MenuStatGUI::Instance()->HideRight();
    if (std::exchange(coversYard_, false) && MainMenuControl::Current) MainMenuControl::Current->StopBlurEffect();
}

void ShopPanel::describe(Types& types) {
    auto d = types.add<ShopPanel, FadeablePanel, IFadeableGUIEvents>("ShopPanel");
    ACTION(d, OnHideButton);
}

}  // namespace Mirk
