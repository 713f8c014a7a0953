// MenuGUI: the buttons around the yard. They follow the camera: with the archers the way to the smith and the bar at the lower edge,
// at the smith's the way back, the card of the chosen day and the way to his pages, beside which the card is small. Panels that need the
// whole picture send all of them away, and they come back as they were.
#pragma once
#include "app/singletons/singleton.h"
#include "screens/menu/menumover.h"
#include "screens/menu/startgamegui.h"
#include "screens/menu/survivaldatagui.h"
#include "screens/shop/dynamiciapbehaviour.h"
#include "screens/shop/specialdealgui.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class MenuGUI final : public MirkSingleton<MenuGUI>, public virtual ICallbackReceiver {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/MenuGUI"};
    static constexpr PanelLayer Layer = PanelLayer::MenuButtons;
    Ref<HerpElement> MenuHerp, SmithHerp;
    Ref<SpecialDealGUI> SpecialDeal;
    Ref<DynamicIAPBehaviour> DynamicIap;
    Ref<SurvivalDataGUI> Survival;
    Ref<StartGameGUI> StartGame, StartBeside;  // at the smith's, and beside his pages
    std::vector<Ref<SceneObject>> SmithGreenIcons;  // he has something that the player hasn't seen yet
    Ref<MenuMover> BottomPanel;
    Ref<SceneObject> Chat, MoreGames;          // where these have pages
    Ref<RuntimeImage> MoreGamesIcon;

    void Show(bool isSmithOpened);             // as the scene begins
    void ShowAll();
    void HideAll();
    void ShowSmith();                          // the camera turns there
    void ShowMenu();                           // and back
    void ShowStartGame();
    void ShowStartBeside();
    void HideStart();

    void OnCallback(int, float) override;      // a panel closes for which it has made room
    static void describe(Types&);

private:
    void ShowMenuContent();
    void HideMenuContent();
    void markSmith();
    void showLinks();
    void makeRoom();                           // for a panel before the blurred yard
    void OnStartGame();                        // pressed
    void OnSmithButton();
    void OnMenuButton();
    void OnOptionsButton();
    void OnAchievementsButton();
    void OnMissionsButton();
    void OnChatButton();
    void OnMoreGamesButton();

    bool atSmith_ = false;
    CanvasUse canvas_;
};

}  // namespace Mirk
