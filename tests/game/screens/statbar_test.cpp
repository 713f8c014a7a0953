#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/survivaldatabase.h"
#include "economy/services/iapstoreproxy.h"
#include "economy/shop/dynamiciapcontroller.h"
#include "engine/ui/controls/button.h"
#include "game/battle/battletest.h"
#include "screens/menu/achievementsgui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menustatgui.h"
#include "screens/menu/missionsgui.h"
#include "screens/menu/survivalselectiongui.h"
#include "screens/shop/contentgui.h"
#include "screens/shop/dynamiciapcontentgui.h"
#include "screens/shop/shopgui.h"
#include "screens/smith/smithgui.h"

namespace Mirk {
namespace {

struct StatBar : BattleTest {};

// A counter that changes while its side is away brings that in, and lets it go a second after the last one has arrived.
TEST_F(StatBar, CountersComeCountAndGo) {
    auto& bar = *MenuStatGUI::Instance();
    auto seen = [&](const char* path) { return bar.object().find(path)->activeInScene(); };
    auto number = [&](const char* path) { return bar.object().find(path)->get<engine::Text>()->text(); };
    play(5);
    Profile::AddGold(50);
    play(10);
    EXPECT_FALSE(seen("Right"));     // not over a battle
    game().EndCurrentGame(LevelEndType::Restart);
    Profile::AddGold(50);
    play(10);
    EXPECT_FALSE(seen("Right"));     // nor over the next one
    engine::scenes().loadOnly("heath");
    Profile::AddGold(50);
    Profile::AddXP(30);
    play(10);
    EXPECT_TRUE(seen("Right") && seen("Left"));
    EXPECT_TRUE(playUntil([&] { return number("Right/Gold/Number") == std::to_string(Profile::Gold()); }, 400));
    EXPECT_EQ(number("Left/XP/Bar/Numbers/Gathered"), "30");
    play(30);
    EXPECT_TRUE(seen("Right"));
    play(120);
    EXPECT_FALSE(seen("Right") || seen("Left"));

    bar.Show(StatSide::Both, true);  // a screen has brought them: they stay
    Profile::AddGold(5);
    play(300);
    EXPECT_TRUE(seen("Right") && seen("Left"));
    bar.Hide();
    play(60);
    EXPECT_FALSE(seen("Right") || seen("Left"));
}

// Each page that has its way back there, opened in the yard: whatever brings the level in meanwhile, it comes once the page has closed.
TEST_F(StatBar, TheLevelCoversNoWayBack) {
    struct : IStoreService {
        StoreProduct offer{"", "1 €"};
        const StoreProduct* product(std::string_view) const override { return &offer; }
        void buy(std::string_view, std::string_view, Answer<StoreResult>) override {}
        void confirm(const Receipt&) override {}
    } store;
    IAPStoreProxy::SetService(&store);
    profileRules.Leagues = int(SurvivalDatabase::Instance().Entries.size());
    restart();
    Profile::CompleteAllTutorials();
    engine::scenes().loadOnly("Main_menu");
    play(300);
    takeDownPoster();
    auto& bar = *MenuStatGUI::Instance();
    auto reachable = [](const SceneObject& element) { return element.activeInScene() && element.get<Button>()->reachable(); };
    const std::pair<const char*, void (*)()> pages[] = {
        {"SmithGUI", [] { SmithGUI::Show(); }},
        {"MissionsGUI", [] { MissionsGUI::Show(); }},
        {"AchievementsGUI", [] { AchievementsGUI::Show(); }},
        {"SurvivalSelectionGUI", [] { SurvivalSelectionGUI::Show(); }},
        {"ShopGUI", [] { ShopGUI::ShowGold(); }},
        {"ContentGUI", [] { ContentGUI::Instance()->Show(std::make_shared<PurchaseItem>(*PurchaseItemDatabase::Find("bundle_adam"))); }},
        {"DynamicIAPContentGUI", [] { DynamicIAPContentGUI::Instance()->Show(*DynamicIAPController::Find("beginning")); }}};
    for (auto& [name, show] : pages) {
        SCOPED_TRACE(name);
        const SceneObject& level = *bar.object().find("Left/XP");
        ASSERT_TRUE(reachable(level));
        show();
        play(60);
        const SceneObject* back = engine::world().find(name + std::string("/Page/Back"));
        ASSERT_TRUE(back);
        EXPECT_TRUE(reachable(*back));
        bar.Show(true);
        play(60);
        EXPECT_TRUE(reachable(*back)) << "a screen has shown the level";
        bar.HideLeft();
        Profile::AddXP(1);
        play(60);
        EXPECT_TRUE(reachable(*back)) << "a counter has changed";
        bar.Show(true);
        tapOn(*back);
        play(60);
        EXPECT_FALSE(reachable(*back));
    }
    IAPStoreProxy::SetService(nullptr);
}

// Who goes from a result to the smith may be paid on the way: its counter has just come to rest, or runs on there.
TEST_F(StatBar, TheLevelHasNoPlaceAtTheSmiths) {
    Profile::CompleteAllTutorials();
    MainMenuControl::FirstScreenSmith = true;
    for (int wait : {10, 100}) {
        engine::scenes().loadOnly("heath");
        Profile::AddXP(30);
        play(wait);
        engine::scenes().loadOnly("Main_menu");
        play(300);
        EXPECT_TRUE(MenuStatGUI::Instance()->RightVisible());
        EXPECT_FALSE(MenuStatGUI::Instance()->LeftVisible()) << wait;
    }
    MainMenuControl::FirstScreenSmith = false;
}

}  // namespace
}  // namespace Mirk
