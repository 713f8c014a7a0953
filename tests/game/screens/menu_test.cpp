// What stands around the yard: its buttons, and the panels that they open.
#include "app/flow/app.h"
#include "app/flow/loadingscreen.h"
#include "content/sounds/audiomanager.h"
#include "content/sounds/chosenvolumes.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "devtools/services/testads.h"
#include "devtools/services/teststore.h"
#include "devtools/types.h"
#include "economy/services/adservice.h"
#include "economy/services/iapstoreproxy.h"
#include "economy/shop/dynamiciapcontroller.h"
#include "economy/shop/specialdealcontroller.h"
#include "engine/core/clock.h"
#include "engine/ui/controls/slider.h"
#include "game/battle/battletest.h"
#include "persistence/records/device.h"
#include "screens/dialogs/optionsgui.h"
#include "screens/dialogs/statgui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menustatgui.h"
#include "screens/shop/contentgui.h"
#include "screens/shop/shopgui.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {

// One day is entered as won before the scene is loaded, so the menu already finds it when it
// builds itself. The helpers take the panel as a type and look up paths below that panel's own
// object.
struct Menu : BattleTest {
    Menu() {
        Profile::SelectedMapSetting().Normal.emplace().emplace_back(std::make_shared<CompletedLevel>())->m_StarCount = 2;
        engine::scenes().loadOnly("Main_menu");
        play(60);
    }
    template <class Panel> static SceneObject& part(const char* path) { return *Panel::Instance()->object().find(path); }
    // Plays 60 frames after the tap, so that the panel has come or gone. Where the effect must be
    // seen at once, tests call tapOn alone.
    template <class Panel> static void press(const char* path) {
        tapOn(part<Panel>(path));
        play(60);
    }
};

TEST_F(Menu, OptionsAreWrittenAndShownAtOnce) {
    // The tab has to be opened first: the buttons of the bottom panel are reached through it.
    press<MenuGUI>("BottomPanel/Tab/Open");
    press<MenuGUI>("BottomPanel/Buttons/OptionsButton");
    ASSERT_TRUE(OptionsGUI::Instance()->IsActive());
    EXPECT_FALSE(part<MenuGUI>("SmithButton").activeInScene());
    press<OptionsGUI>("Page/Panel/Content/Blood/Switch");
    press<OptionsGUI>("Page/Panel/Content/Pull/Switch");
    press<OptionsGUI>("Page/Panel/Content/Still/Switch");
    // Still works the other way round from the setting behind it: with the switch on, Parallax is
    // off.
    EXPECT_TRUE(Profile::BloodMode() && Profile::InvertControl() && !Profile::Parallax());
    EXPECT_TRUE(part<OptionsGUI>("Page/Panel/Content/Still/Switch").get<RuntimeImageSwitcher>()->IsOn());
    // The volume is changed behind the open page and no frame is played, so its label has to
    // follow the setting itself and not the slider.
    Profile::SetMusic(0.3f);
    EXPECT_EQ(part<OptionsGUI>("Page/Panel/Content/Music/Value").get<Text>()->text(), Profile::MusicFormatted());

    // One step beyond the last language goes round to 10. From there the next step leads to 41
    // once the locale is zh_TW, and Back returns to 10, so the added language has its place in the
    // row in both directions.
    DeviceData::Instance()->SetLanguage(15);  // German, the last one
    press<OptionsGUI>("Page/Panel/Content/Language/Forth");
    EXPECT_EQ(DeviceData::Instance()->Language(), 10);
    setenv("LC_ALL", "zh_TW.UTF-8", true);    // who writes Chinese in the older way finds it again
    press<OptionsGUI>("Page/Panel/Content/Language/Forth");
    EXPECT_EQ(DeviceData::Instance()->Language(), 41);
    press<OptionsGUI>("Page/Panel/Content/Language/Back");
    EXPECT_EQ(DeviceData::Instance()->Language(), 10);
    // The environment belongs to the whole process, so later tests would see this locale, too.
    unsetenv("LC_ALL");
    press<OptionsGUI>("Page/Panel/Close");
    EXPECT_FALSE(OptionsGUI::Instance()->IsActive());
    EXPECT_TRUE(part<MenuGUI>("SmithButton").activeInScene());
}

TEST_F(Menu, EachSliderMovesItsOwnAndAChosenLanguageStays) {
    ChosenVolumes::Init();
    OptionsGUI::Show();
    play(60);
    // The order here must match the names in sliders, because one index serves both: Aim is the
    // third and moves Sensitivity.
    auto all = [] { return std::vector{Profile::Music(), Profile::Sound(), Profile::Sensitivity()}; };
    const char* sliders[] = {"Music", "Sound", "Aim"};
    for (size_t i = 0; i < 3; ++i) {
        // Takes all three values anew in each round and changes one of them. A slider that moved a
        // neighbour's value, or its own and another, would fail here; those moved earlier stay at
        // 0.1.
        auto expected = all();
        expected[i] = 0.1f;
        part<OptionsGUI>((std::string("Page/Panel/Content/") + sliders[i] + "/Slider").c_str()).get<Slider>()->setValue(0.1f);
        EXPECT_EQ(all(), expected) << sliders[i];
    }
    // The sound slider has to reach what is played, not only the stored setting.
    EXPECT_FLOAT_EQ(AudioManager::SoundEffectsVolume(), 0.1f);
    const int before = DeviceData::Instance()->Language();
    press<OptionsGUI>("Page/Panel/Content/Language/Forth");
    const int chosen = DeviceData::Instance()->Language();
    // Without this check the one after the restart would prove nothing, as an unchanged language
    // would pass as well.
    EXPECT_NE(chosen, before);
    press<OptionsGUI>("Page/Panel/Close");
    restart();                                // killed
    // Round brackets make three elements of 0.1; braces would make a list of the two numbers 3 and
    // 0.1.
    EXPECT_EQ(all(), std::vector(3, 0.1f));
    EXPECT_EQ(DeviceData::Instance()->Language(), chosen);
}

TEST_F(Menu, TheWayToThePlayersCodeSpeaksTheChosenLanguage) {
    // Set before the options open, so that the page finds it from the start. The language changes
    // while the page stands, and its warning must then be the text in the new language, not the
    // one it opened with.
    setenv("WEXHOLT_CLOUD", "localhost", true);
    OptionsGUI::Show();
    play(60);
    press<OptionsGUI>("Page/Panel/Content/Language/Forth");
    EXPECT_EQ(part<OptionsGUI>("Page/Panel/Content/ID").get<Text>()->text(), LanguageManagerGenerated::get_sign_in_warning());
    unsetenv("WEXHOLT_CLOUD");
}

// The options close with them. Under another panel that would bring the yard's buttons back, and a second page with them.
TEST_F(Menu, CreditsWaitForWhatLiesOverThem) {
    // Three layers are built up: the options, the credits started from them, and the statistics on
    // top. The 20 seconds give the credits time to end below. The yard must stay blurred until the
    // statistics close, and only then may the options go as well.
    press<MenuGUI>("BottomPanel/Tab/Open");
    press<MenuGUI>("BottomPanel/Buttons/OptionsButton");
    press<OptionsGUI>("Page/Panel/Content/Language/Credits");
    press<MenuStatGUI>("Left/Kills");
    play(60 * 20);
    EXPECT_TRUE(MainMenuControl::Current->IsBlurred());
    press<StatGUI>("Panel/Close");
    play(60);
    EXPECT_FALSE(OptionsGUI::Instance()->IsActive());
    EXPECT_FALSE(MainMenuControl::Current->IsBlurred());
}

TEST_F(Menu, StatisticsComeOverTheYardAndLeaveIt) {
    press<MenuStatGUI>("Left/Kills");
    ASSERT_TRUE(StatGUI::Instance()->IsActive());
    EXPECT_FALSE(MenuStatGUI::Instance()->LeftVisible());
    EXPECT_EQ(part<StatGUI>("Panel/Content/Shots/Number").get<Text>()->text(), "0");
    press<StatGUI>("Panel/Close");
    EXPECT_FALSE(StatGUI::Instance()->IsActive());
    EXPECT_TRUE(MenuStatGUI::Instance()->LeftVisible());

    // The second round has the options in between. Closing the statistics must not clear the blur,
    // since the page below still needs it; closing the options then does.
    press<MenuGUI>("BottomPanel/Tab/Open");
    press<MenuGUI>("BottomPanel/Buttons/OptionsButton");  // they come over the options, too, and leave them the blurred yard
    press<MenuStatGUI>("Left/Kills");
    press<StatGUI>("Panel/Close");
    EXPECT_TRUE(MainMenuControl::Current->IsBlurred());
    press<OptionsGUI>("Page/Panel/Close");
    EXPECT_FALSE(MainMenuControl::Current->IsBlurred());
}

// Players have neither a store nor adverts.
TEST_F(Menu, TheShopHasOnlyWhatCanBePaidHere) {
    SpecialDealController::Init();
    auto goods = [](PurchaseCategoryType page) { return PurchaseItemDatabase::GetAvailableItems(page).size(); };
    // Shows the right side again on each call before it reads the button, so the answer fits the
    // services that are set at that moment.
    auto gemsAreAButton = [] {
        MenuStatGUI::Instance()->Show(StatSide::Right, true);
        return part<MenuStatGUI>("Right/Gems").get<Button>()->interactable();
    };
    // Without a store or adverts there are no gems to get, so their counter is no button and their
    // page refuses to open. What gold and gems can buy is still there: six goods on one page and
    // one on the other.
    EXPECT_EQ(std::tuple(goods(PurchaseCategoryType::Gem), gemsAreAButton()), std::tuple(0u, false));
    EXPECT_EQ(std::tuple(goods(PurchaseCategoryType::Gold), goods(PurchaseCategoryType::PowerUps)), std::tuple(6u, 1u));
    ShopGUI::ShowGem();
    EXPECT_FALSE(ShopGUI::Instance()->IsActive());

    ShopGUI::ShowSpecialOffer();
    play(60);
    // These three are all that the page still offers here. Once they are owned it has nothing to
    // show and closes by itself, in the frames played after the repaint was requested.
    for (auto* id : {"health_pack_1", "health_pack_2", "health_pack_3"}) Profile::PurchasedItems().Add(id);
    ShopGUI::Instance()->RequestRepaint();  // now it is sold out
    play(60);
    EXPECT_FALSE(ShopGUI::Instance()->IsActive());

    TestAds network{1, "Test"};
    // The service is given as a pointer to a local object, so the list must be emptied again
    // before the test ends. With one network there is one way to gems, and their counter becomes a
    // button.
    AdService::SetServices({&network});
    EXPECT_EQ(std::tuple(goods(PurchaseCategoryType::Gem), gemsAreAButton()), std::tuple(1u, true));
    AdService::SetServices({});
}

// The other computer's saved game, which the player has asked for, comes with its own scene, and may ask which one goes on.
TEST_F(Menu, TheShopGoesWithTheScene) {
    SpecialDealController::Init();
    // Two pages are asked for in a row, so the shop has one to go back to when the scene is
    // replaced. Afterwards neither may remain, and the smith's button must be reachable with
    // nothing lying over it.
    ShopGUI::ShowSpecialOffer();
    ShopGUI::ShowGold();
    play(60);
    App::LoadLevel(SCENE_MAIN_MENU);
    ASSERT_TRUE(playUntil([] { return !LoadingHandler::IsLoading(); }, 2000));
    EXPECT_FALSE(ShopGUI::Instance()->IsActive());
    takeDownPoster();
    play(60);
    EXPECT_TRUE(part<MenuGUI>("SmithButton").get<Button>()->reachable());
}

// It would lie over the page that has just come, on the smith's over the way back.
TEST_F(Menu, AnOfferThatEndsWhileItsButtonLeavesDoesntBringItBack) {
    // The types are described once for the process; another test may have done it before.
    if (!findType("DebugUI")) describeDevtools(types);
    IAPStoreProxy::SetService(&TestStore::Instance());
    SpecialDealController::Init();
    for (int day = 1; day < 8; ++day) Profile::StartNewLevel(LevelSettingTypeEnum::Man, day, LevelDifficulty::Normal);
    Profile::AddXP(20'000);
    // The button is first seen standing, then sent away, and the clock passes the end of the offer
    // while it leaves. timeLeft is a function because it has to be measured after the 60 frames,
    // just before the jump; one second more puts the clock beyond the end.
    auto leavesAsItEnds = [](const char* button, auto timeLeft) {
        MenuGUI::Instance()->ShowAll();
        play(60);
        EXPECT_TRUE(part<MenuGUI>(button).activeInScene()) << button;
        MenuGUI::Instance()->HideAll();
        setClock(utcNow() + timeLeft() + ticksPerSecond);
        play(60);
        EXPECT_FALSE(part<MenuGUI>(button).activeInScene()) << button;
    };
    leavesAsItEnds("Offer", [] { return DynamicIAPController::TimeLeft(*DynamicIAPController::RequestItem()); });
    // The second offer is tried from the smith's page, so the way there comes before the next
    // round.
    MenuGUI::Instance()->ShowSmith();
    leavesAsItEnds("SpecialDeal", [] { return SpecialDealController::LowestTimeItem()->EndDate - utcNow(); });
    // The service is shared by all tests, so it is taken out again.
    IAPStoreProxy::SetService(nullptr);
}

// Goods may arrive late, and the cards are dealt anew.
TEST_F(Menu, AQuestionInTheShopGoesWithItsCard) {
    SpecialDealController::Init();
    ShopGUI::ShowSpecialOffer();
    play(60);
    press<ShopGUI>("Page/Panel/Row0/0");
    // An unknown purchase repaints the shop but leaves the first card as it is, so the question
    // stays. With health_pack_1 bought another item takes that card, and the question about the
    // old one must go.
    for (const char* arrived : {"nothing_here", "health_pack_1"}) {
        Profile::PurchasedItems().Add(arrived);
        ShopGUI::Instance()->RequestRepaint();
        play(60);
        EXPECT_EQ(!PurchaseGUIPool::GetLatestActive(), arrived == std::string("health_pack_1"));  // the next one has another price
    }
}

// Else he buys the old one, and the next counts as bought.
TEST_F(Menu, APersonalOfferLeavesTheShopWithItsTime) {
    SpecialDealController::Init();
    // The loop starts days 1 to 7, after which the first card is the personal offer that opens the
    // page with its contents.
    for (int day = 1; day < 8; ++day) Profile::StartNewLevel(LevelSettingTypeEnum::Man, day, LevelDifficulty::Normal);
    ShopGUI::ShowSpecialOffer();
    play(60);
    press<ShopGUI>("Page/Panel/Row0/0");
    ASSERT_TRUE(ContentGUI::Instance()->IsActive());
    const auto old = Profile::SpecialOffer();
    // One second past the end, while the contents are open. That page has to close and a new offer
    // take the place of the old, but the shop below stays.
    setClock(SpecialDealController::GetItemStart(PurchaseItem::SpecialOfferID)->EndDate + ticksPerSecond);
    play(60);
    EXPECT_FALSE(ContentGUI::Instance()->IsActive());
    EXPECT_NE(Profile::SpecialOffer(), old);
    EXPECT_TRUE(ShopGUI::Instance()->IsActive());
}

TEST_F(Menu, NobodyGoesWithoutAnArrow) {
    MenuGUI::Instance()->ShowSmith();
    MenuGUI::Instance()->ShowStartGame();
    play(60);
    auto& arrows = *Profile::Arrows().at(0);
    // The quantity is kept and given back, so that the same button can be tried twice: without
    // arrows 60 frames pass and nothing loads, with them loading begins on the tap itself.
    int quantity = arrows.Quantity();
    arrows.SetQuantity(0);
    press<MenuGUI>("StartGameButton");
    EXPECT_FALSE(LoadingHandler::IsLoading());
    arrows.SetQuantity(quantity);
    tapOn(part<MenuGUI>("StartGameButton"));
    EXPECT_TRUE(LoadingHandler::IsLoading());
}

// Starts in the Logo scene, where the others start in the menu or a battle.
struct Title : BattleTest {
    Title() : BattleTest("Logo") {}
};
TEST_F(Title, GivesWayToTheLoadingScreen) {
    ASSERT_TRUE(playUntil(LoadingHandler::IsLoading));
    // The title's scene is still there when loading begins, but no root with a Canvas may be
    // active, or it would be drawn together with the loading screen.
    for (SceneObject* root : engine::scenes().find("Logo")->roots()) EXPECT_FALSE(root->get<Canvas>() && root->activeInScene());

    // At 240 frames a second a fade that counted frames would run four times as fast as at 60.
    // Measured in unscaled time it must last FadeTime within 0.02 seconds, which is not quite five
    // of these frames.
    Time::frameLength = 1.f / 240;  // it fades as long on every display
    ASSERT_TRUE(playUntil(LoadingGUIInternal::Initialized));
    auto& group = *LoadingGUIInternal::Instance()->CGroup;
    const double begin = time.unscaledNow;
    EXPECT_TRUE(playUntil([&] { return group.alpha() == 1; }));
    EXPECT_NEAR(time.unscaledNow - begin, LoadingGUIInternal::FadeTime, 0.02);
    // The frame length is static and would change the pace of each later test.
    Time::frameLength = 1.f / Time::steadyRate;
}

}  // namespace
}  // namespace Mirk
