/*
 * Plays a user's hand on buttons, sliders, text fields and scrolling lists. The fixture puts an
 * event system and an input module beside a canvas that can be hit; tests then feed presses,
 * moves, keys and letters into the shared input. Nothing reacts until a frame has run, so presses
 * and releases are given frames of their own. What the controls report is collected by listeners
 * and compared together with their state and their place on the canvas.
 */
#include "engine/scene/template.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/controls/inputfield.h"
#include "engine/ui/controls/scrollview.h"
#include "engine/ui/controls/slider.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/inputmodule.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/graphics/rectmask.h"
#include "engine/ui/layout/layoutgroup.h"
#include "engine/ui/uitest.h"

namespace engine {
namespace {

struct Shop : Component {
    std::string did;
    void Close() { did += "close "; }
    void Buy(int what) { did += "buy" + std::to_string(what) + " "; }
    static void describe(Types& types) {
        // The registered name is what the markup uses as its element, and it differs from the name
        // of the struct.
        auto d = types.add<Shop, Component>("UiTestShop");
        ACTION(d, Close);
        ACTION(d, Buy);
    }
};

class ControlTest : public UiTest {
protected:
    ControlTest() {
        describe<Shop>();
        // The input is shared by the tests; a key or finger still down from an earlier one would
        // disturb this one.
        input() = {};
        sheet.object().add<GraphicRaycaster>();
        host.add<StandardInput>();
    }
    // If press and release fell into the same frame, the controls wouldn't get to see the pressed
    // state in between.
    static void tap(vec2 at) {
        input().press(0, at);
        frame();
        input().release(0, at);
        frame();
    }
    static void key(Key k) {
        input().pressKey(k);
        frame();
        input().releaseKey(k);
        frame();
    }
    Button& button(vec2 at) {
        auto& r = rect(&sheet.object());
        // Anchored to the corner, the rectangle takes positions straight in canvas coordinates,
        // the same ones the taps use.
        r.setAnchor(vec2(0));
        r.setAnchoredPosition(at);
        // The Image comes first: it is what a pointer hits, and the button needs a graphic to
        // colour.
        r.object().add<Image>();
        auto& made = r.object().add<Button>();
        frame();
        return made;
    }
    // These are initialized before the constructor's body runs, and in this order: the event
    // system needs its host.
    SceneObject& host = world().create("Events");
    EventSystem& events = host.add<EventSystem>();
    Canvas& sheet = canvas();
};

TEST_F(ControlTest, AButtonCallsWhatTheTemplateBindsAndWhoListens) {
    // The target ".." is the parent of Play, the object that carries the Shop.
    auto made = Template::parse(R"(<rect name="Shop"><UiTestShop/><rect name="Play" anchors="0 0 0 0" at="200 200"><Image/>
        <Button><clicks><call target=".." action="Buy" number="3"/><call target=".." action="Close"/></clicks></Button></rect></rect>)", "shop.xml");
    auto& shop = *made->make(&sheet.object()).get<Shop>();
    RectTransform::of(shop.object())->setAnchor(vec2(0));
    auto& play = *shop.getInChildren<Button>();
    Subscription listener = play.clicked.add([&] { shop.did += "first "; });
    play.clicked.addForGood([&] { shop.did += "second "; });
    frame();
    vec2 at = play.transform().position();
    tap(at);
    // Calls bound in the markup come first, in their written order, then listeners in the order
    // they were added.
    EXPECT_EQ(std::exchange(shop.did, ""), "buy3 close first second ");
    listener.end();
    // Drops the listener added for good, which has no subscription to end it by.
    play.clicked.replace([&] { shop.did += "new "; });  // bound calls stay
    tap(at);
    EXPECT_EQ(std::exchange(shop.did, ""), "buy3 close new ");
    play.setInteractable(false);
    tap(at);
    play.setInteractable(true);
    auto& group = sheet.object().add<CanvasGroup>();
    group.setInteractable(false);
    tap(at);
    EXPECT_EQ(shop.did, "");
    EXPECT_EQ(play.state(), SelectionState::Normal);  // deaf, but not grey
    group.setInteractable(true);
    tap(at);
    EXPECT_EQ(shop.did, "buy3 close new ");
}

TEST_F(ControlTest, StatesAreShownAndCanBeShownOtherwise) {
    struct Grower : Button {
        std::string shown;
        // Replaces the colouring with a record: each state shown adds its number as one digit.
        void showState(SelectionState state, bool) override { shown += std::to_string(int(state)); }
        static void describe(Types& types) { types.add<Grower, Button>("UiGrower"); }
    };
    describe<Grower>();
    Button& plain = button({300, 300});
    auto& r = rect(&sheet.object());
    r.setAnchor(vec2(0));
    r.setAnchoredPosition({600, 300});
    r.object().add<Image>();
    auto& grower = r.object().add<Grower>();
    // A press would otherwise select the button as well and could add a state to the record.
    grower.setNavigation(Navigation::None);
    frame();
    // Forgets what was shown while the button was being set up.
    grower.shown.clear();
    input().press(0, {600, 300});
    frame();
    // Still held, but off the button: it must stop looking pressed before the finger is lifted.
    input().move(0, {900, 300});
    frame();
    input().release(0, {900, 300});
    frame();
    grower.setInteractable(false);
    EXPECT_EQ(grower.shown, "1204");  // pointed at, pressed, left, switched off

    plain.setColor(SelectionState::Pressed, {.5f, .5f, .5f, 1});
    input().press(0, {300, 300});
    // The colour fades over time, so it gets a few frames to arrive.
    for (int i = 0; i < 8; ++i) frame();
    EXPECT_NEAR(plain.target()->canvasRenderer().color().r, .5f, 1e-4f);
    // The finger is still down at this point. Switching the object off and on must forget the
    // press and drop the colour at once, without a fade.
    plain.object().setActive(false);  // let go
    plain.object().setActive(true);
    EXPECT_EQ(plain.target()->canvasRenderer().color(), white);
}

TEST_F(ControlTest, KeysMoveTheSelectionAndConfirm) {
    Button &left = button({300, 500}), &right = button({600, 480}), &low = button({320, 200}), &hidden = button({900, 500});
    // Made after the buttons, so it lies over the hidden one and takes its place under a pointer.
    auto& cover = rect(&sheet.object(), {200, 200});
    cover.setAnchor(vec2(0));
    cover.setAnchoredPosition({900, 500});
    cover.object().add<Image>();
    int clicks = 0;
    right.clicked.addForGood([&] { ++clicks; });
    frame();
    // Nothing is selected yet, so the first arrow only picks a button to start from and doesn't
    // move down to the low one.
    key(Key::Down);
    EXPECT_EQ(events.selected(), &left.object());
    key(Key::Right);
    EXPECT_EQ(events.selected(), &right.object());
    EXPECT_EQ(right.state(), SelectionState::Selected);
    for (int i = 0; i < 30; ++i) input().pressKey(Key::Return), frame();  // held: the desktop repeats it
    input().releaseKey(Key::Return);
    EXPECT_EQ(clicks, 1);
    key(Key::Right);  // what lies there is covered
    EXPECT_EQ(events.selected(), &right.object());
    right.setNavigation(Navigation::Explicit);
    // Named by hand, the neighbour counts wherever it lies: low is down on the left, yet Right
    // leads there.
    right.setNeighbour(MoveDirection::Right, &low);
    key(Key::Right);
    EXPECT_EQ(events.selected(), &low.object());
    // A selected button that is switched off gives up the selection at once, without waiting for a
    // frame.
    low.setInteractable(false);
    EXPECT_EQ(events.selected(), nullptr);
    EXPECT_FALSE(hidden.state() == SelectionState::Selected);
}

TEST_F(ControlTest, ASliderFollowsTheFingerAndTellsAlsoWhenCodeSetsIt) {
    auto made = Template::parse(R"(<rect name="Volume" anchors="0 0 0 0" at="500 500" size="200 40"><Image/>
        <Slider max="10" fill="Way/Fill" handle="Way/Knob" changes=""/>
        <rect name="Way" anchors="0 0 1 1" size="0 0"><rect name="Fill" anchors="0 0 0 1" size="0 0"/><rect name="Knob" anchors="0 0 0 1" size="20 0"/></rect></rect>)", "slider.xml");
    auto& slider = *made->make(&sheet.object()).get<Slider>();
    std::vector<float> told;
    slider.changed.addForGood([&](float v) { told.push_back(v); });
    frame();
    slider.setValue(5);
    slider.setValue(5);
    slider.setValue(99);
    // The second 5 changes nothing and isn't told, and 99 is told as the 10 it was limited to.
    EXPECT_EQ(std::exchange(told, {}), (std::vector<float>{5, 10}));
    slider.setValue(5);
    auto& knob = slider.transform().find("Way/Knob")->object();
    // The way runs from 400 to 600, so 5 of 10 puts the knob at 500 and makes the fill 100 wide.
    EXPECT_EQ(knob.transform().position(), vec3(500, 500, 0));
    EXPECT_EQ(RectTransform::of(*slider.object().find("Way/Fill"))->size().x, 100);
    input().press(0, {505, 500});  // on the knob, off its middle: it doesn't jump
    frame();
    EXPECT_EQ(slider.value(), 5);
    // The finger took the knob 5 to the right of its middle and keeps that distance: 525 - 5 =
    // 520, which is 120 of 200, or 6. The height of the finger doesn't matter.
    input().move(0, {525, 530});
    frame();
    EXPECT_FLOAT_EQ(slider.value(), 6);
    input().release(0, {525, 530});
    frame();
    // Beside the knob there is no distance to keep: the value jumps to 20 of 200, which is 1.
    tap({420, 500});
    EXPECT_FLOAT_EQ(slider.value(), 1);
    // The tap has selected the slider, so the arrow reaches it and moves it by a tenth of its
    // range.
    key(Key::Right);
    EXPECT_FLOAT_EQ(slider.value(), 2);
}

TEST_F(ControlTest, AFieldIsWrittenLetterByLetter) {
    auto made = Template::parse(R"(<rect anchors="0 0 0 0" at="500 500" size="200 40"><Image/><InputField limit="6"/></rect>)", "field.xml");
    auto& field = *made->make(&sheet.object()).get<InputField>();
    std::string told;
    field.changed.addForGood([&](const std::string& t) { told += t + "|"; });
    field.finished.addForGood([&](const std::string& t) { told += "=" + t + "|"; });
    auto type = [](const char* text) {
        input().type(text);
        frame();
    };
    frame();
    type("no");  // nobody listens yet
    tap({500, 500});
    type("łuk");
    key(Key::Backspace);
    // Twice to the left puts the caret before the ł, which Delete then removes.
    key(Key::Left);
    key(Key::Left);
    key(Key::Delete);  // a letter of two bytes
    // One u is there already and the limit counts letters, not bytes, so five of these six fit, in
    // front of the u.
    type("箭много");
    EXPECT_EQ(field.text(), "箭многu");  // six letters at most
    key(Key::Return);
    // Letters typed within one frame are told as one change; the finished text follows when Return
    // ends the writing.
    EXPECT_EQ(std::exchange(told, ""), "łuk|łu|u|箭многu|=箭многu|");
    // There is no release here, so the Return in the next key call arrives while the key is still
    // down and mustn't end the writing again.
    input().pressKey(Key::Return);  // still selected: it begins again
    frame();
    key(Key::Return);  // a repeat: it was held a little long
    EXPECT_TRUE(field.editing());
    type("x");
    key(Key::Backspace);
    // Ends the writing with the text it began with.
    key(Key::Escape);
    EXPECT_EQ(field.text(), "箭многu");
    EXPECT_FALSE(field.editing());
}

class ScrollTest : public ControlTest {
protected:
    ScrollTest() {  // 10 rows of 60 in a window of 300; its upper edge lies at 650
        // The content hangs from the upper edge of the window, so its offset is 0 at the top and
        // grows to 600 - 300 = 300 at the end.
        auto made = Template::parse(R"(<rect name="List" anchors="0 0 0 0" at="500 500" size="200 300"><Image/><RectMask/>
            <ScrollView content="Rows" horizontal="false"/>
            <rect name="Rows" anchors="0 1 1 1" pivot="0 1" size="0 0"><VerticalLayout/><ContentFitter height="preferred"/></rect></rect>)", "list.xml");
        view = made->make(&sheet.object()).get<ScrollView>();
        for (int i = 0; i < 10; ++i) {
            auto& row = rect(&view->content()->object(), {200, 60}, "Row");
            row.object().add<Image>();
            // The number is captured by value, since the loop has moved on long before a row is
            // clicked.
            row.object().add<Button>().clicked.addForGood([&, i] { clicked = i; });
        }
        // The rows get their places and the content its height from the layout, which is given two
        // frames to settle.
        frame();
        frame();
    }
    // Leaves the finger down, so a test can look at the list in mid-drag; it has to release it
    // itself.
    void drag(float from, float to, int frames = 1) {
        input().press(0, {500, from});
        frame();
        for (int i = 1; i <= frames; ++i) {
            input().move(0, {500, from + (to - from) * float(i) / float(frames)});
            frame();
        }
    }
    float offset() { return view->content()->anchoredPosition().y; }
    Ref<ScrollView> view;
    int clicked = -1;
};

TEST_F(ScrollTest, IsDraggedThrownAndPulledBack) {
    EXPECT_EQ(view->normalizedPosition(), vec2(0, 1));
    drag(400, 500, 4);  // on a row: the list takes the press from it
    // Four steps of 25, of which the first only starts the drag: 75.
    EXPECT_FLOAT_EQ(offset(), 75);  // the drag began with the first step
    EXPECT_GT(view->velocity().y, 100);
    input().release(0, {500, 500});
    frame();
    EXPECT_EQ(clicked, -1);
    EXPECT_GT(offset(), 80);  // it glides on
    view->stopMovement();
    // Axis 1 is the vertical one, where 1 means the top and 0 the end.
    view->setNormalizedPosition(1, 0);
    EXPECT_FLOAT_EQ(offset(), 300);
    frame();
    // At the end the last row lies between 350 and 410.
    tap({500, 360});
    EXPECT_EQ(clicked, 9);
    drag(400, 600, 10);  // beyond the end it gives way less and less
    // Nine steps of 20 would carry it to 480 if it followed the finger freely.
    EXPECT_TRUE(offset() > 330 && offset() < 400) << offset();
    EXPECT_LT(view->normalizedPosition().y, 0);
    input().release(0, {500, 600});
    // Time enough to spring back to the end and come to rest there.
    for (int i = 0; i < 90; ++i) frame();
    EXPECT_FLOAT_EQ(offset(), 300);
    EXPECT_EQ(view->velocity(), vec2(0));
}

TEST_F(ScrollTest, OthersCanMoveItAndHearOfIt) {
    int heard = 0;
    view->changed.addForGood([&](vec2) { ++heard; });
    input().turnWheel({0, -1});
    input().move(Input::mouse, {500, 500});
    frame();
    frame();
    EXPECT_EQ(offset(), 60);
    // The second frame moves nothing, so nothing more is told.
    EXPECT_EQ(heard, 1);
    input().turnWheel({0, 99});
    frame();
    // The wheel stops at the edge and doesn't pull the list beyond it.
    EXPECT_EQ(offset(), 0);
    view->enable(false);  // stays where it is, and can be set by hand
    view->setNormalizedPosition(1, .5f);
    frame();
    EXPECT_EQ(offset(), 150);
    drag(400, 500);
    EXPECT_EQ(offset(), 150);
    input().release(0, {500, 500});
    view->enable(true);
    events.select(&view->content()->object().children()[7]->transform().object());
    key(Key::Down);  // a row that can't be seen yet is brought into the window
    EXPECT_EQ(events.selected(), view->content()->object().children()[8]);
    // Row 8 ends 540 below the top of the content, and the window shows 300 of it: 240 is just
    // enough to bring it in.
    EXPECT_EQ(offset(), 240);
}

}  // namespace
}  // namespace engine
