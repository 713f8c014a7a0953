// Panels: their way in and out, and that input always comes back.
#include "ui/panels/endmovingpanel.h"
#include "ui/panels/fadeablegui.h"
#include "ui/guitest.h"

namespace Mirk {
namespace {

struct Page final : FadeableGUI<Page> {
    static void describe(Types& types) { types.add<Page, FadeablePanel, ISingleton>("Page"); }
};
struct Caller final : Object, ICallbackReceiver {
    std::vector<int> called;
    void OnCallback(int methodID, float) override { called.push_back(methodID); }
};

struct PanelTest : GuiTest {
    PanelTest() {
        describe<Page>();
        make(R"(<rect name="Page" anchors="0 0 1 1" size="0 0">
                  <Page Darkness="Dark" Herps="Sheet"/>
                  <rect name="Dark" anchors="0 0 1 1" size="0 0"><Image color="#00000000"/></rect>
                  <rect name="Sheet" size="600 400"><Image/><HerpElement Direction="Down" Duration="0.3"/></rect>
                </rect>)");
        play(2);
    }
    static bool inputIsOn() { return SharedEventSystem::Instance()->current->activeAndEnabled(); }
    static Page& page() { return *Page::Instance(); }
    static bool sheetStands() { return page().State() && page().object().find("Sheet")->activeInScene(); }
    Caller caller;
};

TEST_F(PanelTest, OpensAndClosesAndGivesInputBack) {
    EXPECT_FALSE(sheetStands());
    EXPECT_TRUE(Page::Show(&caller, 7));
    EXPECT_FALSE(Page::Show());  // it is open: the first caller stays
    EXPECT_FALSE(inputIsOn());
    play(40);
    EXPECT_TRUE(inputIsOn());
    EXPECT_TRUE(sheetStands());

    Page::Hide();
    EXPECT_EQ(caller.called, std::vector{7});  // as soon as it begins to close
    EXPECT_TRUE(sheetStands());
    play(40);
    EXPECT_TRUE(inputIsOn());
    EXPECT_FALSE(sheetStands());
}

// Whatever ends a move early.
TEST_F(PanelTest, InputComesBackAfterEveryInterruptedMove) {
    const std::pair<const char*, std::function<void()>> interruptions[] = {
        {"closed at once", [] { page().forcehide(); }},
        {"turned round", [] { Page::Hide(); }},
        {"switched off", [] { page().object().setActive(false); }},
        {"its canvas switched off", [] { page().GUICanvas().object().setActive(false); }},
        {"destroyed", [] { world().destroyNow(page().object()); }},
    };
    for (auto& [name, interrupt] : interruptions) {
        SCOPED_TRACE(name);
        Page::Show();
        play(5);
        interrupt();
        play(60);
        EXPECT_TRUE(inputIsOn());
        EXPECT_EQ(Common::UITransitionCount(), 0);
        if (!Page::Initialized()) return;
        page().GUICanvas().object().setActive(true);
        page().object().setActive(true);
        page().forcehide();
        EXPECT_FALSE(page().State());
    }
}

// ---- panels at a level's end

struct Kills final : EndMovingPanelBase<Kills> {
    static void describe(Types& types) { types.add<Kills, EndMovingPanel, ISingleton>("Kills"); }
};

// Each tap ends one phase: it stands at once, it goes, it has gone.
TEST_F(PanelTest, ATapCutsOnePhaseOfAResultShort) {
    describe<Kills>();
    SceneObject& canvas = make(R"(<use template="Kit/Canvas"><rect name="Kills"><Kills Herp="."/><HerpElement Direction="Left" Duration="0.5"/></rect></use>)");
    Kills& panel = *canvas.find("Kills")->get<Kills>();
    auto x = [&] { return RectTransform::of(panel.object())->anchoredPosition().x; };
    panel.object().setActive(true);
    panel.startRoutine(panel.Transition());
    play(10);
    EXPECT_LT(x(), -100);
    auto tap = [] {
        input().press(Input::mouse, {600, 300});
        play(1);
        input().release(Input::mouse, {600, 300});
        play(2);
    };
    tap();
    EXPECT_EQ(x(), 0);
    play(300);
    EXPECT_EQ(x(), 0);
    tap();
    play(15);
    EXPECT_GT(x(), 100);
    tap();
    EXPECT_FALSE(panel.Herp->isTransforming());
}

}  // namespace
}  // namespace Mirk
