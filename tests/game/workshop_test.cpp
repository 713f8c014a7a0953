// The tools of those who make the game: they must not lie, and cheats must leave the profile as the game itself would.
#include "devtools/dependencyinjector.h"
#include "devtools/developergui.h"
#include "devtools/overlay/debugui.h"
#include "devtools/overlay/debuguilayout.h"
#include "devtools/types.h"
#include "engine/ui/ui.h"
#include "game/battle/battletest.h"

namespace Mirk {
namespace {

struct WorkshopTest : BattleTest {
    WorkshopTest() : BattleTest("Main_menu") {
        // The fixture is built anew for each test, while described types may still be there from
        // an earlier one. DebugUI stands for the whole group, so the tools are described only when
        // it isn't known yet.
        if (!findType("DebugUI")) describeDevtools(types);
    }
};

TEST_F(WorkshopTest, CheatsChangeTheProfileAsTheGameWould) {
    // Keeps the differences rather than the totals, so the test sees how often gold changed and by
    // how much.
    struct Purse final : Object, Listens<IGoldListener> {
        std::vector<int> changes;
        void OnGoldChanged(int, int diff) override { changes.push_back(diff); }
        Purse() { Join(); }
    } purse;
    DeveloperGUI::Show();
    DeveloperGUI& panel = *DeveloperGUI::Instance();
    // One text of the five is an amount that counts: gold goes from 100 to 500, a single change of
    // 400. A negative number, words behind a number, nothing at all and a number beyond 32 bits
    // must neither change the gold nor reach the listeners.
    for (const char* typed : {"500", "-3", "12 pigs", "", "99999999999"}) panel.OnGoldChanged(typed);
    EXPECT_EQ(purse.changes, (std::vector{400}));
    EXPECT_EQ(Profile::Gold(), 500);
    auto* field = world().find("DeveloperGUI/Panel/Content/Gold")->get<InputField>();
    // An emptied field is no request for zero gold: when editing ends, the field shows the current
    // amount again.
    field->setText("");
    field->finished("");
    EXPECT_EQ(field->text(), "500");

    panel.OnUnlockLily();
    const MapSetting& map = Profile::Data().Map(LevelSettingTypeEnum::Elf);
    for (auto difficulty : {LevelDifficulty::Normal, LevelDifficulty::Hard})
        for (int day = 0; day < LevelsPerMap(difficulty); ++day) {
            auto won = Profile::Data().CompletedLevelForSetting(day, LevelSettingTypeEnum::Elf, difficulty);
            ASSERT_TRUE(won && won->StarCount() == 3) << day;
        }
    EXPECT_TRUE(map.IsNormalStoryFinished());
    // Taken after the unlocking instead of assumed to be 500, so that the restart is compared with
    // whatever the profile held by then.
    const int gold = Profile::Gold();
    saveAndRestart();
    EXPECT_EQ(Profile::Gold(), gold);

    Profile::PurchasedItems().Add("chest");
    panel.DeletePurchase();
    EXPECT_EQ(Profile::PurchasedItems().Count(), 0);
    panel.OnResetAll();
    EXPECT_EQ(Profile::Gold(), 100);
    EXPECT_EQ(Profile::Data().CompletedLevelForSetting(0, LevelSettingTypeEnum::Elf, LevelDifficulty::Normal), nullptr);
}

TEST_F(WorkshopTest, TheOverlaysButtonsStandInAColumnAndGoWithWhoeverAskedForThem) {
    DebugUI::Initialize();
    input().pressKey(Key::F1);
    play(2);
    EXPECT_TRUE(DebugUI::Instance()->Column->active());
    auto wave = std::make_unique<Object>();
    int pressed = 0;
    auto first = DebugUILayout::Button(wave.get(), 200, 50, "Next wave", [&] { ++pressed; });
    // The two actions add 1 and 10, so 11 proves that both buttons were hit once; a button
    // covering the other would give 2 or 20.
    auto second = DebugUILayout::Button(wave.get(), 200, 50, "Last wave", [&] { pressed += 10; });
    play(2);
    tapOn(first->object());
    tapOn(second->object());
    EXPECT_EQ(pressed, 11);
    // The buttons belong to this object. After its end they are hidden but still exist, which is
    // why first may be asked below.
    wave.reset();
    play(2);
    EXPECT_FALSE(first->object().active());
    // A hidden button is used again before a new one is made. Size, text and action must all be
    // those of the new request: the old action would leave 12 here, not 0.
    auto next = DebugUILayout::Button(DebugUI::Instance().get(), 300, 60, "Day", [&] { pressed = 0; });
    EXPECT_EQ(next, first);
    EXPECT_EQ(next->Text->text(), "Day");
    play(2);
    tapOn(next->object());
    EXPECT_EQ(pressed, 0);
}

TEST_F(WorkshopTest, ToolsAnswerAlsoWhileALessonHoldsAllElse) {
    Profile::ResetTutorials();
    // Loaded after the tutorials were reset, so that the menu starts its lesson; the ASSERT below
    // keeps the rest from passing without one.
    engine::scenes().loadOnly("Main_menu");
    DebugUI::Initialize();
    DebugUI::Instance()->Show();
    play(120);
    ASSERT_TRUE(TutorialManager::HasActiveTutorial());
    tapOn(DebugUILayout::Button(DebugUI::Instance().get(), 240, 64, "More cheats", [] { DeveloperGUI::Show(); })->object());
    play(60);
    tapOn(*world().find("DeveloperGUI/Panel/Content/Adam"));
    EXPECT_TRUE(Profile::Data().Map(LevelSettingTypeEnum::Man).IsNormalStoryFinished());
}

TEST_F(WorkshopTest, WhatIsDrawnLastsOneFrame) {
    DebugUI::Initialize();
    auto shown = [] { return std::pair(DebugUI::Instance()->Drawing->canvasRenderer().mesh().vertices().size(), DebugUI::Instance()->Labels->Capacity()); };
    DebugUI::DrawColorBox({10, 10, 100, 50}, white, "Press", "Test");
    DebugUI::DrawRect({10, 10, 100, 50}, white);
    // Builds the mesh without letting a frame pass, since played time would already have removed
    // what was drawn.
    ui().rebuild();
    EXPECT_EQ(shown(), std::pair(size_t(20), 1));
    play(1);
    EXPECT_EQ(shown(), std::pair(size_t(0), 0));
}

// ---- parts that tools share

struct Folder : Object {
    int files = 1;
    static void describe(Types& types) { types.add<Folder>("Folder"); }
};
struct Reports : Object {
    Ref<Folder> folder;
    static void describe(Types& types) {
        auto d = types.add<Reports>("Reports");
        FIELD(d, folder);
    }
};
// Asks for itself while it is being made, the shortest possible cycle.
struct Snake : Object {
    Snake() { DependencyInjector::Resolve<Snake>(); }
    static void describe(Types& types) { types.add<Snake>("Snake"); }
};

TEST(DependencyInjector, SharesOnePartAndSwapsItEverywhere) {
    Types types;
    Folder::describe(types);
    Reports::describe(types);
    Snake::describe(types);
    Reports first, second;
    DependencyInjector::Inject(first);
    DependencyInjector::Inject(second);
    EXPECT_EQ(first.folder, &DependencyInjector::Resolve<Folder>());
    EXPECT_EQ(first.folder, second.folder);
    auto full = std::make_unique<Folder>();
    full->files = 7;
    // Ownership passes to the injector. The second report was filled before the exchange and must
    // still see 7 files, so references already handed out follow the new part.
    DependencyInjector::ReplaceComponent(std::move(full));
    EXPECT_EQ(second.folder->files, 7);
    // The second round shows that a failed attempt leaves nothing half made behind: it must end
    // with the same message.
    for (int i = 0; i < 2; ++i) {
        try {
            DependencyInjector::Resolve<Snake>();
            FAIL();
        } catch (const std::logic_error& e) {
            EXPECT_STREQ(e.what(), "Cyclic dependency detected in Snake");
        }
    }
    DependencyInjector::ClearCache();
    EXPECT_FALSE(first.folder);
}

}  // namespace
}  // namespace Mirk
