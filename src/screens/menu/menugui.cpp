/*
 * Shows and hides the buttons around the yard according to atSmith_ and to the lessons already
 * completed. MainMenuControl calls ShowSmith and ShowMenu as it turns the camera, and these set
 * the flag. HideAll leaves the flag alone, so a later ShowAll brings back the set that belongs to
 * the same place. Options, achievements and missions go through makeRoom, and their callback ends
 * the blur, which leads back to ShowAll.
 */
#include "screens/menu/menugui.h"
#include "content/tables/equipmentdatabase.h"
#include "economy/services/crosspromotioncontroller.h"
#include "economy/smith/arrowstacks.h"
#include "engine/device/folders.h"
#include "engine/ui/recttransform.h"
#include "persistence/cloud/urlnamespace.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dialogs/optionsgui.h"
#include "screens/menu/achievementsgui.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/missionsgui.h"
#include "screens/menu/moregamesgui.h"
#include "screens/smith/smithgui.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {
namespace {
bool knowsTheDays() {  // he has begun the first one
    return TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_FirstDay_ID) && TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Battle_ID);
}
bool hasMetSmith() { return TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Smith_ID); }
}  // namespace

// The links are looked up only here; ShowAll doesn't ask for them again.
void MenuGUI::Show(bool isSmithOpened) {
    Canvas& canvas = ScreenSpaceCanvas::Get(Layer);
    canvas_ = CanvasUse(canvas);
    object().setParent(&canvas.object(), false);
    atSmith_ = isSmithOpened;
    showLinks();
    ShowAll();
}
void MenuGUI::showLinks() {
    Chat->setActive(!URLNamespace::Link("chat").empty());
    auto* game = CrossPromotionController::Request();
    MoreGames->setActive(game);
    if (game) MoreGamesIcon->SetTextureObj(game->Icon);
    // With both buttons the bar is 360 + 2 * 108 = 576 wide, with one 468, with none 360.
    constexpr float usual = 360, button = 108; // the bar's width, and what each of these adds
    static_cast<RectTransform&>(BottomPanel->transform()).setSize(0, usual + button * float(Chat->active() + MoreGames->active()));
}
// Before the first lessons are done, this shows the menu's content with the archers and nothing at
// the smith's. Both start cards are put away first, so that the small one doesn't stay beside the
// large one.
void MenuGUI::ShowAll() {
    if (!atSmith_) ShowMenuContent();
    if (!knowsTheDays()) return;
    HideStart();
    if (!atSmith_) return;
    MenuHerp->show();
    SpecialDeal->Show();
    BottomPanel->Hide();
    ShowStartGame();
}
void MenuGUI::HideAll() {
    if (atSmith_) {
        MenuHerp->hide();
        SpecialDeal->Hide();
    } else {
        HideMenuContent();
    }
    HideStart();
}
// The way to the smith and the offer wait until his lesson is completed; the survival entry
// doesn't.
void MenuGUI::ShowMenuContent() {
    BottomPanel->Close();
    markSmith();
    if (hasMetSmith()) {
        SmithHerp->show();
        DynamicIap->TryShow();
    }
    Survival->Show();
}
void MenuGUI::HideMenuContent() {
    Survival->Hide();
    BottomPanel->Hide();
    SmithHerp->hide();
    DynamicIap->Hide();
}

// The start card is not shown yet: MainMenuControl::onRest brings it when the camera has arrived.
void MenuGUI::ShowSmith() {
    atSmith_ = true;
    HideMenuContent();
    MenuHerp->show();
    SpecialDeal->Show();
}
void MenuGUI::ShowMenu() {
    atSmith_ = false;
    MenuHerp->hide();
    ShowMenuContent();
    HideStart();
    SpecialDeal->Hide();
    // ShowMenuContent only leaves this button as it was when the smith hasn't been met, so it is
    // hidden explicitly.
    if (!hasMetSmith()) SmithHerp->hide();
}
void MenuGUI::ShowStartGame() {
    markSmith();
    StartGame->Show();
}
void MenuGUI::markSmith() {
    // One answer for all marks: unseen bows or unseen arrows are enough. It is asked anew whenever
    // the menu's content or the large start card is shown.
    for (auto& mark : SmithGreenIcons) mark->setActive(EquipmentDatabase::HasUnseenBows() || HasUnseenArrows());
}
void MenuGUI::ShowStartBeside() {
    SpecialDeal->Hide();
    StartGame->Hide();
    StartBeside->Show();
}
void MenuGUI::HideStart() {
    StartGame->Hide();
    StartBeside->Hide();
}

// ---- pressed

void MenuGUI::OnStartGame() { CommonButtonActions::OnStartGameButton(); }
void MenuGUI::OnSmithButton() { atSmith_ ? MainMenuControl::Current->OpenSmith() : MainMenuControl::Current->GotoSmith(); }
void MenuGUI::OnMenuButton() {
    // GotoCharacters clears the flag as well, through ShowMenu, but here it is already false while
    // the smith's pages are being hidden.
    atSmith_ = false;
    SmithGUI::Hide();
    MainMenuControl::Current->GotoCharacters();
}
// Must come before the panel is shown. The panel gets this object as its receiver, and OnCallback
// then undoes the blur.
void MenuGUI::makeRoom() {
    HideAll();
    MainMenuControl::Current->StartBlurEffect();
}
void MenuGUI::OnOptionsButton() {
    makeRoom();
    OptionsGUI::Show(this);
}
void MenuGUI::OnAchievementsButton() {
    makeRoom();
    AchievementsGUI::Show(this);
}
void MenuGUI::OnMissionsButton() {
    makeRoom();
    MissionsGUI::Show(this);
}
// The id is ignored, since the three panels opened with this receiver need the same answer.
void MenuGUI::OnCallback(int, float) { MainMenuControl::Current->StopBlurEffect(); }
void MenuGUI::OnMoreGamesButton() { MoreGamesGUI::Show(); }
void MenuGUI::OnChatButton() {
    engine::openLink(URLNamespace::Link("chat"));
}

void MenuGUI::describe(Types& types) {
    auto d = types.add<MenuGUI, MirkSingletonBehaviour, ISingleton>("MenuGUI");
    FIELD(d, MenuHerp);
    FIELD(d, SmithHerp);
    FIELD(d, SpecialDeal);
    FIELD(d, DynamicIap);
    FIELD(d, Survival);
    FIELD(d, StartGame);
    FIELD(d, StartBeside);
    FIELD(d, SmithGreenIcons);
    FIELD(d, BottomPanel);
    FIELD(d, Chat);
    FIELD(d, MoreGames);
    FIELD(d, MoreGamesIcon);
    ACTION(d, OnStartGame);
    ACTION(d, OnSmithButton);
    ACTION(d, OnMenuButton);
    ACTION(d, OnOptionsButton);
    ACTION(d, OnAchievementsButton);
    ACTION(d, OnMissionsButton);
    ACTION(d, OnChatButton);
    ACTION(d, OnMoreGamesButton);
}

}  // namespace Mirk
