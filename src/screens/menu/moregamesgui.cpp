/*
 * Opens a poster for the game that CrossPromotionController has picked, and follows its link when
 * pressed.
 */
#include "screens/menu/moregamesgui.h"
#include "economy/services/crosspromotioncontroller.h"
#include "engine/device/system.h"

namespace Mirk {

bool MoreGamesGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    auto* game = CrossPromotionController::Picked();
    // Without a game the panel is not opened at all, and the picture is set only once the base has
    // agreed to show it.
    if (!game || !FadeableGUI::show(told, methodID)) return false;
    BackgroundImage->SetTextureObj(game->Background);
    return true;
}
void MoreGamesGUI::OnGoToStoreButton() {
    if (auto* game = CrossPromotionController::Picked()) openLink(game->URL);
}
void MoreGamesGUI::describe(Types& types) {
    auto d = types.add<MoreGamesGUI, FadeablePanel, ISingleton>("MoreGamesGUI");
    FIELD(d, BackgroundImage);
    ACTION(d, OnGoToStoreButton);
    ACTION(d, OnCloseButton);
}

}  // namespace Mirk
