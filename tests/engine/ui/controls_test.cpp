#include "engine/scene/template.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/inputmodule.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/uitest.h"

namespace engine {
namespace {

struct Shop : Component {
    std::string did;
    void Close() { did += "close "; }
    void Buy(int what) { did += "buy" + std::to_string(what) + " "; }
    static void describe(Types& types) {
        auto d = types.add<Shop, Component>("UiTestShop");
        ACTION(d, Close);
        ACTION(d, Buy);
    }
};

class ControlTest : public UiTest {
protected:
    ControlTest() {
        describe<Shop>();
        input() = {};
        sheet.object().add<GraphicRaycaster>();
        host.add<StandardInput>();
    }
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
        r.setAnchor(vec2(0));
        r.setAnchoredPosition(at);
        r.object().add<Image>();
        auto& made = r.object().add<Button>();
        frame();
        return made;
    }
    SceneObject& host = world().create("Events");
    EventSystem& events = host.add<EventSystem>();
    Canvas& sheet = canvas();
};

TEST_F(ControlTest, AButtonCallsWhatTheTemplateBindsAndWhoListens) {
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
    EXPECT_EQ(std::exchange(shop.did, ""), "buy3 close first second ");
    listener.end();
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
    EXPECT_EQ(play.state(), SelectionState::Disabled);
    group.setInteractable(true);
    tap(at);
    EXPECT_EQ(shop.did, "buy3 close new ");
}

TEST_F(ControlTest, StatesAreShownAndCanBeShownOtherwise) {
    struct Grower : Button {
        std::string shown;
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
    grower.setNavigation(Navigation::None);
    frame();
    grower.shown.clear();
    input().press(0, {600, 300});
    frame();
    input().move(0, {900, 300});
    frame();
    input().release(0, {900, 300});
    frame();
    grower.setInteractable(false);
    EXPECT_EQ(grower.shown, "1204");  // pointed at, pressed, left, switched off

    plain.setColor(SelectionState::Pressed, {.5f, .5f, .5f, 1});
    input().press(0, {300, 300});
    for (int i = 0; i < 8; ++i) frame();
    EXPECT_NEAR(plain.target()->canvasRenderer().color().r, .5f, 1e-4f);
    plain.object().setActive(false);  // let go
    plain.object().setActive(true);
    EXPECT_EQ(plain.target()->canvasRenderer().color(), white);
}

TEST_F(ControlTest, KeysMoveTheSelectionAndConfirm) {
    Button &left = button({300, 500}), &right = button({600, 480}), &low = button({320, 200}), &hidden = button({900, 500});
    auto& cover = rect(&sheet.object(), {200, 200});
    cover.setAnchor(vec2(0));
    cover.setAnchoredPosition({900, 500});
    cover.object().add<Image>();
    int clicks = 0;
    right.clicked.addForGood([&] { ++clicks; });
    frame();
    key(Key::Down);
    EXPECT_EQ(events.selected(), &left.object());
    key(Key::Right);
    EXPECT_EQ(events.selected(), &right.object());
    EXPECT_EQ(right.state(), SelectionState::Selected);
    key(Key::Return);
    EXPECT_EQ(clicks, 1);
    key(Key::Right);  // what lies there is covered
    EXPECT_EQ(events.selected(), &right.object());
    right.setNavigation(Navigation::Explicit);
    right.setNeighbour(MoveDirection::Right, &low);
    key(Key::Right);
    EXPECT_EQ(events.selected(), &low.object());
    low.setInteractable(false);
    EXPECT_EQ(events.selected(), nullptr);
    EXPECT_FALSE(hidden.state() == SelectionState::Selected);
}

}  // namespace
}  // namespace engine
