#include "screens/menu/menugui.h"
#include "content/texts/languagemanager.h"
#include "engine/device/folders.h"
#include "engine/ui/recttransform.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dialogs/optionsgui.h"
#include "screens/menu/achievementsgui.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menustatgui.h"
#include "screens/menu/missionsgui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/common.h"
#include "ui/panels/notificationgui.h"

namespace Mirk {
namespace {
bool knowsTheDays() {  // he has begun the first one
    return TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_FirstDay_ID) && TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Battle_ID);
}
bool knowsTheSmith() { return TutorialManager::IsTutorialCompleted(TutorialManager::Tutorial_Smith_ID); }
}  // namespace

void MenuGUI::Show(bool isSmithOpened) {
    Canvas& canvas = ScreenSpaceCanvas::Get(Layer, false, true, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
    canvas_ = CanvasUse(canvas);
    object().setParent(&canvas.object(), false);
    atSmith_ = isSmithOpened;
    ShowAll();
}
void MenuGUI::ShowAll() {
    if (!atSmith_) ShowMenuContent();
    if (!knowsTheDays()) return;
    if (atSmith_) {
        MenuHerp->show();
        SmithHerp->show();
        SpecialDeal->Show();
        BottomPanel->Hide();
    }
    StartGame->Hide();
}
void MenuGUI::HideAll() {
    if (atSmith_) {
        MenuHerp->hide();
        SmithHerp->hide();
        SpecialDeal->Hide();
    } else {
        HideMenuContent();
    }
    StartGame->Hide();
}
void MenuGUI::ShowMenuContent() {
    BottomPanel->Close();
    if (knowsTheSmith()) SmithHerp->show();
}
void MenuGUI::HideMenuContent() {
    BottomPanel->Hide();
    SmithHerp->hide();
}

void MenuGUI::ShowSmith() {
    atSmith_ = true;
    HideMenuContent();
    MenuHerp->show();
    SmithHerp->show();
    SpecialDeal->Show();
}
void MenuGUI::ShowMenu() {
    atSmith_ = false;
    MenuHerp->hide();
    ShowMenuContent();
    StartGame->Hide();
    SpecialDeal->Hide();
    if (!knowsTheSmith()) SmithHerp->hide();
}
void MenuGUI::ShowStartGame() {
    SpecialDeal->Hide();
    SmithHerp->hide();
    StartGame->Show();
}

// ---- pressed

void MenuGUI::OnStartGame() {
    if (WexaDataController::Arrows().at(0)->Quantity() <= 0) return NotificationGUI::DisplayText(LanguageManager::Get("no_normal_arrow"), Negative);
    CommonButtonActions::OnStartGameButton();
}
void MenuGUI::OnSmithButton() { atSmith_ ? MainMenuControl::Current->OpenSmith() : MainMenuControl::Current->GotoSmith(); }
void MenuGUI::OnMenuButton() { MainMenuControl::Current->GotoCharacters(); }
void MenuGUI::makeRoom() {
    HideAll();
    MainMenuControl::Current->StartBlurEffect();
}
void MenuGUI::OnOptionsButton() {
    makeRoom();
    OptionsGUI::Show(this, MID_ON_OPTIONS_HIDE);
}
void MenuGUI::OnAchievementsButton() {
    MenuStatGUI::Instance()->HideLeft();
    makeRoom();
    AchievementsGUI::Show(this, MID_ON_ACHIEVEMENTS_HIDE);
}
void MenuGUI::OnMissionsButton() {
    MenuStatGUI::Instance()->HideLeft();       // gold and gems stay: they are what it is about
    makeRoom();
    MissionsGUI::Show(this, MID_ON_MISSIONS_HIDE);
}
void MenuGUI::OnCallback(int methodID, float) {
    if (methodID != MID_ON_OPTIONS_HIDE) MenuStatGUI::Instance()->Show(true);
    MainMenuControl::Current->StopBlurEffect();
}
void MenuGUI::OnChatButton() {
    if (PlayersChat.starts_with("https://")) engine::openLink(PlayersChat);
}

void MenuGUI::describe(Types& types) {
    auto d = types.add<MenuGUI, MirkSingletonBehaviour, ISingleton>("MenuGUI");
    FIELD(d, MenuHerp);
    FIELD(d, SmithHerp);
    FIELD(d, SpecialDeal);
    FIELD(d, StartGame);
    FIELD(d, BottomPanel);
    FIELD(d, PlayersChat);
    ACTION(d, OnStartGame);
    ACTION(d, OnSmithButton);
    ACTION(d, OnMenuButton);
    ACTION(d, OnOptionsButton);
    ACTION(d, OnAchievementsButton);
    ACTION(d, OnMissionsButton);
    ACTION(d, OnChatButton);
}

}  // namespace Mirk
