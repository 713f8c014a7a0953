// Panels: their way in and out, and that input always comes back.
#include "app/flow/gamemanager.h"
#include "ui/panels/endmovingpanel.h"
#include "ui/panels/fadeablegui.h"
#include "ui/panels/notificationgui.h"
#include "ui/panels/purchasegui.h"
#include "ui/guitest.h"

namespace Mirk {
namespace {

// Adds nothing of its own to the panel base, so what the tests see is how FadeableGUI behaves. Its
// type name must match the tag in the fixture's markup.
struct Page final : FadeableGUI<Page> {
    static void describe(Types& types) { types.add<Page, FadeablePanel, ISingleton>("Page"); }
};
// Keeps every method number in order of arrival, so comparing the whole list with {7} proves one
// call and no second.
struct Caller final : Object, ICallbackReceiver {
    std::vector<int> called;
    void OnCallback(int methodID, float) override { called.push_back(methodID); }
};

// Each test starts with a closed Page whose Herps name the sheet that moves and whose Darkness
// names the image behind it. The move takes 0.3 seconds, 18 frames at 60 a second: play(5) stops
// in the middle of it and play(40) outlasts it.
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
    // Both the panel's state and the sheet in the scene must agree. It still holds right after
    // Hide, because a panel counts as open until it has moved out.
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

// Hide runs for 5 of its 18 frames before Show turns it round. A panel that took the half-faded
// alpha of that moment for its goal would end up paler than the first time.
TEST_F(PanelTest, OneThatIsOpenedWhileItClosesStandsBeforeItsDarkness) {
    auto darkness = [] { return page().object().find("Dark")->get<Image>()->color().a; };
    Page::Show();
    play(60);
    const float dark = darkness();
    EXPECT_GT(dark, 0);
    Page::Hide();
    play(5);
    Page::Show();
    play(60);
    EXPECT_TRUE(sheetStands());
    EXPECT_FLOAT_EQ(darkness(), dark);
}

// Whatever ends a move early.
TEST_F(PanelTest, InputComesBackAfterEveryInterruptedMove) {
    // The order matters: destroying the page must come last, since nothing is left to restore for
    // a further round.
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
        // Only the last interruption leaves no page. The returning of input and the transition
        // count have been checked by then.
        if (!Page::Initialized()) return;
        // Whichever of the two objects was switched off, both are on again and the panel is closed
        // before the next round, or its Show would be refused or run out of sight.
        page().GUICanvas().object().setActive(true);
        page().object().setActive(true);
        page().forcehide();
        EXPECT_FALSE(page().State());
    }
}

// ---- whatever is called in whatever order

template <int N>
struct Sheet final : FadeableGUI<Sheet<N>> {
    // Counts taps that reach this sheet's own button; the random calls never tap, so it is still 0
    // when the last loop begins.
    int pressed = 0;
    PanelLayer Layer() const override { return N < 2 ? PanelLayer::Panel : PanelLayer::Victory; }  // two of them share a canvas
    void press() { ++pressed; }
    static void describe(Types& types) {
        // Each N is a type of its own with its own Instance and name, such as "Sheet2", which the
        // test's markup puts together from the same number.
        static const std::string name = "Sheet" + std::to_string(N);
        types.add<Sheet, FadeablePanel, ISingleton>(name).action("Press", &Sheet::press);
    }
};

// Shows, hides, switches and level loads fall into each other's moves at random. Afterwards each
// sheet in turn is asked for last and must be the only one open, with its button within reach.
TEST_F(PanelTest, AThousandRandomCallsLeaveTheLastWishStanding) {
    describe<Sheet<0>, Sheet<1>, Sheet<2>>();
    FadeablePanel* sheets[3];
    for (int i = 0; i < 3; ++i) {
        std::string number = std::to_string(i);
        // The fade delays are 0, 0.1 and 0.2 seconds, so the sheets don't run in step even when
        // they are called in the same frame.
        sheets[i] = make(R"(<rect name="Sheet" anchors="0 0 1 1" size="0 0"><Sheet)" + number + R"( Darkness="Dark" Herps="Face" Group="." FadeDelay=")" + std::to_string(0.1 * i) + R"("/><CanvasGroup/>
            <use template="Kit/Dark"/><rect name="Face"><HerpElement Direction="Left"/><use template="Kit/Button"><Button><clicks><call target="/" action="Press"/></clicks></Button></use></rect></rect>)").get<FadeablePanel>();
    }
    play(2);
    PooledRef<PurchaseGUI> dialogs[2];
    // A fixed seed makes a failing run repeat exactly.
    random.seed(7);
    for (int call = 0; call < 1000; ++call) {
        FadeablePanel& sheet = *sheets[random.range(0, 3)];
        auto& dialog = dialogs[random.range(0, 2)];
        // The upper end is left out, so this gives 0 to 7: show and hide come twice as often as
        // each of the other calls.
        switch (random.range(0, 8)) {
        case 0: case 1: sheet.show(nullptr, 0); break;
        case 2: case 3: sheet.hide(); break;
        case 4: sheet.forcehide(); break;
        case 5: sheet.object().setActive(!sheet.object().active()); break;
        case 6:
            if (dialog) dialog->Hide();
            else dialog = PurchaseGUIPool::Get(random.range(0, 2) ? OverlayLayer::Dialog : OverlayLayer::Purse);
            break;
        case 7: GameManager::OnLevelLoadStarted(); break;  // dialogs go
        }
        // From 0 to 11 frames: with 0 the next call lands in the same frame, with more it mostly
        // lands inside a move.
        play(random.range(0, 12));
    }
    GameManager::OnLevelLoadStarted();
    EXPECT_FALSE(PurchaseGUIPool::GetLatestActive());
    for (int last = 0; last < 3; ++last) {
        // The others are still on their way out when the last one is shown 3 frames later. Case 5
        // may also have left a sheet switched off, and show has to bring it back.
        for (auto* sheet : sheets) sheet->hide();
        play(3);
        sheets[last]->show(nullptr, 0);
        play(60);
        EXPECT_EQ(Common::UITransitionCount(), 0);
        for (int i = 0; i < 3; ++i) EXPECT_EQ(sheets[i]->State(), i == last);
        tapOn(*sheets[last]->object().find("Face/Button"));
    }
    // One tap went to each sheet in turn. If anything had lain over a button, the sum would fall
    // short of 3.
    EXPECT_EQ(Sheet<0>::Instance()->pressed + Sheet<1>::Instance()->pressed + Sheet<2>::Instance()->pressed, 3);
}

TEST_F(PanelTest, ADialogThatIsUsedAgainIsAsNew) {
    auto words = [](PurchaseGUI& dialog) {
        std::vector<Text*> texts;
        dialog.object().getAllInChildren(texts, true);
        std::string all;
        // The bar keeps texts apart, so "ab" and "c" don't pass for "a" and "bc".
        for (auto* text : texts) all += text->text() + "|";
        return all;
    };
    PurchaseGUI* dialog = PurchaseGUIPool::Get(OverlayLayer::Dialog);
    const std::string fresh = words(*dialog);
    dialog->SetBuyText("Only now");
    dialog->SetDescription("Only now");
    dialog->Draw();
    play(40);
    dialog->Hide();
    play(60);
    // The pool must hand back the very dialog that was changed; with another one the comparison
    // below would prove nothing, so the test stops here.
    ASSERT_EQ(PurchaseGUIPool::Get(OverlayLayer::Dialog), dialog);
    EXPECT_EQ(words(*dialog), fresh);
}

// ---- notices

TEST_F(PanelTest, ANewerNoticeTakesThePlaceOfTheOlderAndStaysAsLong) {
    NotificationGUI::DisplayText("No room", Negative);
    SceneObject& notice = NotificationGUI::Instance()->object();
    // Say Duration is 2 seconds, 120 frames. The second notice comes at frame 90, and at 180 the
    // first one's time is long over, so only a fresh count keeps it standing. At 270 the second,
    // due until 210, has had time to leave.
    int frames = int(60 * NotificationGUI::Instance()->Duration);
    play(frames - 30);
    NotificationGUI::DisplayText("Done", Positive);
    EXPECT_EQ(notice.find("Banner/Label")->get<Text>()->text(), "Done");
    play(frames - 30);
    EXPECT_TRUE(notice.activeInScene());
    play(90);
    EXPECT_FALSE(notice.activeInScene());

    NotificationGUI::DisplayText("Done", Positive);
    play(30);
    // With the same 2 seconds, frame 90 comes before the notice's own end at 120, so it is the
    // level load that takes it away.
    GameManager::OnLevelLoadStarted();
    play(60);
    EXPECT_FALSE(notice.activeInScene());
}

TEST_F(PanelTest, ANoticeIsNeverWiderThanTheWindow) {
    // Measured between two corners in world space, so any scale on the way up to the canvas counts
    // too.
    auto width = [](SceneObject& object) {
        auto& rect = *RectTransform::of(object);
        return rect.toWorld({rect.size().x, 0, 0}).x - rect.toWorld({0, 0, 0}).x;
    };
    for (vec2 window : {vec2(1080, 1920), vec2(1280, 720)}) {
        // Input and renderer each keep a window size, and both must change before the layout gets
        // its two frames to follow.
        input().resize(int(window.x), int(window.y));
        renderer().setScreen(int(window.x), int(window.y));
        play(2);
        NotificationGUI::DisplayText("No room", Negative);
        play(60);
        SceneObject& notice = NotificationGUI::Instance()->object();
        EXPECT_LE(width(*notice.find("Banner")), width(*notice.parent()) + 0.01f) << window.x;
    }
}

// Show and hide are both called while the parent is inactive. Whatever they leave behind must not
// keep the later show from reaching full scale.
TEST_F(PanelTest, AnElementThatWasHiddenOutOfSightComesBack) {
    SceneObject& yard = *make(R"(<use template="Kit/Canvas"><rect name="Yard"><rect name="Bubble"><HerpElement/></rect></rect></use>)").find("Yard");
    auto& bubble = *yard.find("Bubble")->get<HerpElement>();
    yard.setActive(false);
    bubble.show();
    bubble.hide();
    yard.setActive(true);
    bubble.show();
    play(60);
    EXPECT_EQ(bubble.transform().localScale().x, 1);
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
    // A third of the 0.5 second move, so it is still far to the left when the first tap puts it in
    // place.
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
    GameManager::Pause();  // a question has come, and is answered
    play(60);
    // This tap belongs to the question, so the panel must still stand 60 frames after the game
    // resumes.
    tap();
    GameManager::Resume();
    play(60);
    EXPECT_EQ(x(), 0);
    tap();
    // About half of the way out: it leaves to the right, and the last tap must end the move at
    // once.
    play(15);
    EXPECT_GT(x(), 100);
    tap();
    EXPECT_FALSE(panel.Herp->isTransforming());
}

}  // namespace
}  // namespace Mirk
