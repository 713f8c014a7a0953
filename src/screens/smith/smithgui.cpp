/*
 * Runs the smith's screen with its three pages: arrows, bows and traps. CurrentGUI says which is
 * open; the switch methods change it and then call ProcessLeftPanel, which shows that page, hides
 * the others and redraws the side buttons. OnVisible starts listening and fills all three through
 * refresh, whichever is open. show and hide are a pair: each does its work only when the screen
 * really opens or closes, so the blur starts and stops once.
 */
#include "screens/smith/smithgui.h"
#include "battle/tower/shooters.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/smith/arrowstacks.h"
#include "engine/core/time.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

namespace {
void show(const std::vector<Ref<HerpElement>>& blocks) {
    for (auto& block : blocks) block->show();
}
void hide(const std::vector<Ref<HerpElement>>& blocks) {
    for (auto& block : blocks) block->hide();
}
}  // namespace

// The first lesson begins before an empty page.
bool SmithGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    if (IsActive()) return false;
    CurrentGUI = GUI_ARROWS;
    Smith::Settle();
    // Herps is emptied only for the call of the base below, so that the lesson opens without these
    // blocks, and is put back afterwards for later use.
    auto blocks = Herps;
    if (TutorialManager::Tutorial_Smith_Say_Hi()) Herps.clear();
    else SpecialDeal->Show();
    FadeableGUI::show(told, methodID);
    Herps = std::move(blocks);
    ProcessLeftPanel();
    if (MainMenuControl::Current) MainMenuControl::Current->StartBlurEffect();
    return true;
}
bool SmithGUI::hide() {
    if (!FadeableGUI::hide()) return false;
    if (MainMenuControl::Current) MainMenuControl::Current->StopBlurEffect();
    // The blocks of all pages are hidden, whichever is open. Mirk:: reaches the helpers above,
    // which the member hide would cover.
    Mirk::hide(BowHerps);
    Mirk::hide(SmithHerps());
    Traps->Hide();
    SpecialDeal->Hide();
    return true;
}
void SmithGUI::OnVisible() {
    Join();
    refresh();
}
void SmithGUI::OnInvisible() {
    Leave();
    for (auto& stack : Profile::Arrows()) Select(*stack);  // no longer new to him
}
void SmithGUI::refresh() {
    // Card i stands for bow i, so there may be no more cards than bows.
    for (int i = 0; i < std::ssize(BowItems); ++i) BowItems[size_t(i)]->Setup(i);
    BowInformation->Refresh();
    RefreshArrowPanel();
    RefreshTrapPanel();
}

// ---- pages

void SmithGUI::ProcessLeftPanel() {
    // From the bows he has to go back to the arrows before the trap button shows again.
    LeftPanelTrapButton->setActive(CurrentGUI == GUI_ARROWS && TrapDatabase::Instance().Traps[0].IsUnlocked());
    ShowSelectedGUI();
}
void SmithGUI::ShowSelectedGUI() {
    if (TutorialManager::Tutorial_Smith_Say_Hi()) return;
    CurrentGUI == GUI_ARROWS ? Mirk::show(SmithHerps()) : Mirk::hide(SmithHerps());
    CurrentGUI == GUI_BOWS ? Mirk::show(BowHerps) : Mirk::hide(BowHerps);
    CurrentGUI == GUI_TRAPS ? Traps->Show() : Traps->Hide();
    // CurrentGUI is the index, so the order here must follow the GUI_ values; setting 1 on the
    // bows page gives "bows_label_1".
    static constexpr const char* titles[] = {"arrows_label_{0}", "bows_label_{0}", "trap_label_{0}"};
    BottomFlagText->setText(LanguageManager::Get(FastString::Format(titles[CurrentGUI], int(Profile::SelectedSetting()))));
    BottomFlagEnds->setColor(Shooters::Instance().Colors.at(size_t(Profile::SelectedSetting())));
    RefreshSidePanel();
}
void SmithGUI::RefreshSidePanel() {
    const bool arrows = CurrentGUI == GUI_ARROWS;
    // This button leads away from the open page: the arrows offer the bows, the other two pages
    // offer the arrows. On the arrows it waits for the level of the second bow; elsewhere it
    // stays, as the way back.
    LeftPanelTop->setActive(!arrows || Profile::CurrentLevel() >= EquipmentDatabase::Equipments()[1].LevelRequired);
    LeftPanelTopImage->SetTextureObj(arrows ? BowsSpriteBundleObject : ArrowsSpriteBundleObject);
    LeftPanelTopText->setText(LanguageManager::Get(arrows ? LanguageManagerGenerated::bows : LanguageManagerGenerated::arrows));
    SideGreenIcon->setActive(arrows && EquipmentDatabase::HasUnseenBows());
}
void SmithGUI::SwitchGUI() {
    CurrentGUI = CurrentGUI == GUI_ARROWS ? GUI_BOWS : GUI_ARROWS;
    // The highlight is set before the page appears.
    if (CurrentGUI == GUI_BOWS) BowInformation->LookAtNext();
    AudioManagerGenerated::Screens_tab.Play();
    ProcessLeftPanel();
}
void SmithGUI::SwitchToTrapGUI() {
    CurrentGUI = GUI_TRAPS;
    AudioManagerGenerated::Screens_tab.Play();
    ProcessLeftPanel();
}

// ---- arrows

void SmithGUI::RefreshArrowPanel() {
    for (auto& stack : Profile::Arrows()) {
        const int place = ArrowDatabase::Instance().Get(stack->InternalType).OrderInShop;
        // Kinds whose place lies past the last card are left out: with 8 cards, place 8 gets none.
        if (place < std::ssize(ArrowItems)) ArrowItems[size_t(place)]->Setup(stack, *SmithProductionGroup);
    }
    SmithProductionGroup->Refresh();
    SmithStoreLimit->Refresh();
    RefreshRefillButton();
    // IsWanted reads the stack of a card, so marking has to follow Setup.
    markNext();
}
void SmithGUI::markNext() {
    // The first wanted card wins, so the order of the cards is the ranking; if none is wanted,
    // next is end() and no card is marked.
    auto next = std::ranges::find_if(ArrowItems, [](auto& item) { return item->IsWanted(); });
    for (auto item = ArrowItems.begin(); item != ArrowItems.end(); ++item) (*item)->MarkNext(item == next);
}
void SmithGUI::RefreshRefillButton() {
    using Lessons = TutorialManager;
    const bool isLesson = Lessons::activeTutorialID == Lessons::Tutorial_Smith_ID || Lessons::activeTutorialID == Lessons::Tutorial_Bow_ID;
    const bool offered = !isLesson && !Smith::Arrows::Quantity() && CanRefill();
    // Only the moment of appearing is noted; a refresh while the panel stands doesn't start the
    // waiting time in OnRefillAll again.
    if (offered && !RefillAllPanel->active()) refillOffered_ = time.unscaledNow;
    RefillAllPanel->setActive(offered);
    if (offered) RefillText->setText(TextPart(RefillPrice()));
}
void SmithGUI::OnRefillAll() {
    if (time.unscaledNow < refillOffered_ + Common::DoublePress) return;  // it has come where he was hurried
    if (TryPurchaseArrowRefill()) AudioManagerGenerated::Screens_buy.Play();
    RefreshArrowPanel();
}

void SmithGUI::RefreshTrapPanel() {
    Traps->Refresh();
    // The limit is refreshed here as well, so that this method can be called without
    // RefreshArrowPanel.
    SmithStoreLimit->Refresh();
}

void SmithGUI::describe(Types& types) {
    auto d = types.add<SmithGUI, FadeablePanel, ISingleton, IFadeableGUIEvents>("SmithGUI");
    FIELD(d, BottomFlagText);
    FIELD(d, BottomFlagEnds);
    FIELD(d, LeftPanelTopText);
    FIELD(d, RefillText);
    FIELD(d, LeftPanelTopImage);
    FIELD(d, LeftPanelTop);
    FIELD(d, LeftPanelTrapButton);
    FIELD(d, SideGreenIcon);
    FIELD(d, RefillAllPanel);
    FIELD(d, ArrowsSpriteBundleObject);
    FIELD(d, BowsSpriteBundleObject);
    FIELD(d, TopHerp);
    FIELD(d, MiddleHerp);
    FIELD(d, BottomHerp);
    FIELD(d, StoreUpgradeHerp);
    FIELD(d, BowHerps);
    FIELD(d, ArrowItems);
    FIELD(d, SmithProductionGroup);
    FIELD(d, SmithStoreLimit);
    FIELD(d, BowInformation);
    FIELD(d, BowItems);
    FIELD(d, Traps);
    FIELD(d, SpecialDeal);
    ACTION(d, SwitchGUI);
    ACTION(d, SwitchToTrapGUI);
    ACTION(d, OnRefillAll);
    ACTION(d, OnHideButton);
}

}  // namespace Mirk
