/*
 * Feeds made-up touches and mouse moves to the input, runs a frame and compares the words that the
 * handlers have written down. The fixture's press(), move() and release() go through the input
 * module and the event system, which finds the object below the pointer with the canvas raycasters
 * and calls its handlers. These append to one shared string, which take() returns and empties.
 * Whatever isn't taken turns up in the next step's result, so order and completeness are checked
 * together.
 */
#include "engine/ui/controls/button.h"
#include "engine/ui/events/eventsystem.h"
#include "engine/ui/events/inputmodule.h"
#include "engine/ui/events/raycaster.h"
#include "engine/ui/events/send.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/graphics/rectmask.h"
#include "engine/ui/uitest.h"

namespace engine {
namespace {

std::string told;  // who heard what, in order

struct Hearer : Component, virtual IPointerEnter, virtual IPointerExit, virtual IPointerDown, virtual IPointerUp, virtual IPointerClick {
    std::string name = "a";
    // The count carried by the latest click event, not the number of clicks heard.
    int clicks = 0;
    void say(const char* what) { told += name + what + " "; }
    void onPointerEnter(PointerEvent&) override { say("+"); }
    void onPointerExit(PointerEvent&) override { say("-"); }
    void onPointerDown(PointerEvent&) override { say("down"); }
    void onPointerUp(PointerEvent&) override { say("up"); }
    void onPointerClick(PointerEvent& e) override { say("click"); clicks = e.clickCount; }
    static void describe(Types& types) { types.add<Hearer, Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick>("UiHearer"); }
};
struct Dragged : Component, virtual IBeginDrag, virtual IDrag, virtual IEndDrag {
    void onBeginDrag(PointerEvent&) override { told += "begin "; }
    void onDrag(PointerEvent&) override { told += "drag "; }
    void onEndDrag(PointerEvent&) override { told += "end "; }
    static void describe(Types& types) { types.add<Dragged, Component, IBeginDrag, IDrag, IEndDrag>("UiDragged"); }
};
struct Target : Component, virtual IDrop {
    void onDrop(PointerEvent& e) override { told += "drop-of-" + e.dragged->name() + " "; }
    static void describe(Types& types) { types.add<Target, Component, IDrop>("UiTarget"); }
};

class EventTest : public UiTest {
protected:
    // The members below are built before this body runs, so the frame at its end already has the
    // event system, the module and a canvas with a raycaster. Input and told are shared by all
    // tests here and must be emptied first.
    EventTest() {
        describe<Hearer, Dragged, Target>();
        input() = {};
        sheet.object().add<GraphicRaycaster>();
        told.clear();
        frame();
    }
    // A visible square with its centre there.
    static SceneObject& square(SceneObject& parent, vec2 at, vec2 size = vec2(100), std::string name = "Square") {
        auto& r = rect(&parent, size, std::move(name));
        // Positions count from the parent's lower left corner, so {200, 200} in a square of 400 is
        // its middle.
        r.setAnchor(vec2(0));
        r.setAnchoredPosition(at);
        r.object().add<Image>();
        return r.object();
    }
    static std::string take() { return std::exchange(told, ""); }
    static std::string press(vec2 at) {
        input().press(0, at);
        frame();
        return take();
    }
    static std::string move(vec2 to) {
        input().move(0, to);
        frame();
        return take();
    }
    static std::string release(vec2 at) {
        input().release(0, at);
        frame();
        return take();
    }
    static void tap(vec2 at) {
        press(at);
        release(at);
    }
    SceneObject& host = world().create("Events");
    EventSystem& events = host.add<EventSystem>();
    StandardInput& module = host.add<StandardInput>();
    Canvas& sheet = canvas();
};

TEST_F(EventTest, APressGoesUpToWhoHandlesItAndClicksOnlyThere) {
    auto& panel = square(sheet.object(), {500, 500}, {400, 400});
    panel.add<Hearer>().name = "panel";
    auto& label = square(panel, {200, 200});  // handles nothing itself
    frame();
    EXPECT_EQ(press({500, 500}), "panel+ paneldown ");
    EXPECT_TRUE(events.pointerOver(0) && !events.pointerOver(1));
    // The label doesn't handle the press, so the panel above it in the tree gets down, up and
    // click. A lifted finger no longer points at anything, hence the exit at the end.
    EXPECT_EQ(release({520, 500}), "panelup panelclick panel- ");
    EXPECT_FALSE(events.pointerOver(0));
    press({500, 500});
    EXPECT_EQ(move({1000, 500}), "panel- ");
    // The up goes to whoever got the down, wherever the finger is by then. The click is missing
    // because the finger has left the panel.
    EXPECT_EQ(release({1000, 500}), "panelup ");
    // Every enabled handler on the object, in component order.
    label.add<Hearer>().name = "1";
    label.add<Hearer>().name = "2";
    auto& third = label.add<Hearer>();
    third.enable(false);
    // Enter is told to the label and to its parents, but down stops at the first object that
    // handles it, so the panel hears no down this time. The disabled third hearer stays silent.
    EXPECT_EQ(press({500, 500}), "1+ 2+ panel+ 1down 2down ");
    input().letGo();  // the window has lost the player
    frame();
    EXPECT_EQ(take(), "1up 2up 1- 2- panel- ");
    PointerEvent byHand;
    // Sent by hand, the event reaches the enabled handlers of this one object and doesn't go up to
    // the panel.
    send(&label, &IPointerUp::onPointerUp, byHand);
    EXPECT_EQ(take(), "1up 2up ");
}

TEST_F(EventTest, TheMousePointsUntilItBecomesAFinger) {
    square(sheet.object(), {500, 500}).add<Hearer>();
    frame();
    auto mouse = [&](void (Input::*what)(int64_t, vec2)) {
        (input().*what)(Input::mouse, {500, 500});
        frame();
        return take();
    };
    EXPECT_EQ(mouse(&Input::move), "a+ ");
    EXPECT_TRUE(events.pointerOver(PointerEvent::mouse) && !events.pointerOver(0));
    // Mouse and finger are two pointers. The press makes the mouse leave and finger 0 enter, so
    // the object hears an exit and an enter before the down.
    EXPECT_EQ(mouse(&Input::press), "a- a+ adown ");
    EXPECT_TRUE(events.pointerOver(0));
    EXPECT_EQ(mouse(&Input::release), "aup aclick a- ");
    // The mouse points again one frame after the finger is gone, not in the frame of the release.
    frame();
    EXPECT_EQ(take(), "a+ ");
}

struct HitArea : Graphic {  // can be touched, shows nothing
    void populate(UiMesh&) override {}
    static void describe(Types& types) { types.add<HitArea, Graphic>("UiHitArea"); }
};
TEST_F(EventTest, AnAreaWithoutAPictureCanBeTouchedFromItsFirstFrameOn) {
    describe<HitArea>();
    auto& r = rect(&sheet.object(), {200, 200});
    auto& area = r.object().add<HitArea>();
    r.object().add<Hearer>();
    EXPECT_EQ(area.depth(), -1);
    // The area has no depth yet when this press is handled, so it isn't found. The same frame then
    // gives it depth 0, and the next move finds it. That move brings no down, because the press
    // began elsewhere.
    EXPECT_EQ(press({896, 504}), "");
    EXPECT_EQ(area.depth(), 0);
    EXPECT_EQ(move({897, 504}), "a+ ");
    release({897, 504});
    EXPECT_EQ(press({897, 504}), "a+ adown ");
}

TEST_F(EventTest, QuickClicksAreCounted) {
    auto& hearer = square(sheet.object(), {500, 500}).add<Hearer>();
    // The count goes on after .25 seconds and starts again at 1 after .35, so the limit lies
    // between the two.
    struct { double wait; int count; } cases[] = {{1, 1}, {.25, 2}, {.25, 3}, {.35, 1}};
    frame();
    for (auto& c : cases) {
        // The last press was one frame before now, as the release took a frame of its own. The
        // loop stops one frame early because the next press runs a frame too: for .25 that press
        // comes 15 frames after the last one.
        double until = time.unscaledNow - 1 / 60. + c.wait;
        while (time.unscaledNow < until - 1 / 60.) frame();
        press({500, 500});
        release({500, 500});
        // the wait counts from press to press
        EXPECT_EQ(hearer.clicks, c.count) << c.wait;
    }
}

TEST_F(EventTest, ADropComesBeforeTheEndOfTheDragAndNoClickAfterIt) {
    auto& item = square(sheet.object(), {500, 500}, vec2(100), "Trap");
    item.add<Dragged>();
    auto& child = square(item, {50, 50}, vec2(20));
    child.add<Hearer>();
    square(sheet.object(), {800, 500}).add<Target>();
    item.setSiblingIndex(5);
    frame();
    press({500, 500});
    EXPECT_EQ(move({505, 500}), "");  // still within the threshold
    // The press was on the child but its parent takes the drag, so the child gets its up as the
    // drag begins. With the press ended there, the release brings no click.
    EXPECT_EQ(move({700, 500}), "a- begin aup drag ");
    for (auto* g : {item.get<Image>(), child.get<Image>()}) g->setRaycastTarget(false);  // so that what lies below gets the drop
    EXPECT_EQ(move({800, 500}), "drag ");
    EXPECT_EQ(release({800, 500}), "drop-of-Trap end ");
}

TEST_F(EventTest, OverlaysTakeInputFirstAndOrdersCountWithinOneKind) {
    auto& camera = world().create("Camera").add<Camera>();
    auto add = [&](const char* name, CanvasMode mode, int order) -> Canvas& {
        Canvas& c = canvas(mode);
        c.setCamera(&camera);
        c.setOrder(order);
        c.object().add<GraphicRaycaster>();
        square(c.object(), {500, 500}).add<Hearer>().name = name;
        return c;
    };
    // The lowest order of the three, yet it gets the press: an overlay comes before camera and
    // world canvases whatever their orders are.
    Canvas& low = add("low", CanvasMode::Overlay, -5);
    add("camera", CanvasMode::Camera, 20000);
    Canvas& label = add("world", CanvasMode::World, 30000);
    label.transform().setPosition({0, 0, 50});
    frame();
    EXPECT_EQ(press({500, 500}), "low+ lowdown ");
    release({500, 500});
    // Without its raycaster the canvas is still drawn but takes no input, so the press goes on to
    // the next canvas.
    low.object().get<GraphicRaycaster>()->enable(false);
    EXPECT_EQ(press({500, 500}), "camera+ cameradown ");
    release({500, 500});
    // The square at {500, 500} is now the middle of the canvas. The camera is asked where that
    // appears on the screen.
    RectTransform::of(label.object())->setSizeDelta({1000, 1000});
    label.transform().setLocalScale(.1f);
    frame();
    vec2 at = camera.worldToScreen(label.object().children()[0]->transform().position());
    EXPECT_TRUE(press(at).ends_with("world+ worlddown "));
}

TEST_F(EventTest, WhatCanBeTouched) {
    auto& back = square(sheet.object(), {500, 500}, {400, 400});
    back.add<Hearer>().name = "back";
    // Has no graphic, so it can't be hit itself. It carries the group and the mask that act on
    // front.
    auto& holder = rect(&sheet.object(), {400, 400}).object();
    RectTransform::of(holder)->setAnchor(vec2(0));
    RectTransform::of(holder)->setAnchoredPosition({500, 500});
    auto& front = square(holder, {200, 200});
    front.add<Hearer>().name = "front";
    // Returns the name of the first hearer entered, or an empty string if there was none. Letting
    // go and taking the rest leaves no press behind for the next call.
    auto hit = [&] {
        frame();
        std::string heard = press({500, 500});
        input().letGo();
        frame();
        take();
        return heard.substr(0, heard.find('+'));
    };
    EXPECT_EQ(hit(), "front");
    front.transform().setLocalScale(vec3(1, 1, 0));  // no depth: still there
    EXPECT_EQ(hit(), "front");
    front.transform().setLocalScale(vec3(0));
    EXPECT_EQ(hit(), "back");
    front.transform().setLocalScale(vec3(1));
    auto& group = holder.add<CanvasGroup>();
    group.setInteractable(false);  // still blocks what lies behind
    EXPECT_EQ(hit(), "front");
    group.setBlocksRaycasts(false);
    EXPECT_EQ(hit(), "back");
    group.setBlocksRaycasts(true);
    // The holder spans 300 to 700, so 250 off its right side leaves 300 to 450. The press at 500
    // falls outside the mask and goes to back.
    holder.add<RectMask>().padding = {0, 0, 250, 0};  // the left part only
    EXPECT_EQ(hit(), "back");
    world().destroy(*holder.get<RectMask>());
    frame();
    front.get<Image>()->setRaycastTarget(false);
    EXPECT_EQ(hit(), "back");
    front.get<Image>()->setRaycastTarget(true);
    front.transform().setLocalEulerAngles({0, 180, 0});  // shows its back
    EXPECT_EQ(hit(), "back");
}

TEST_F(EventTest, SwitchedOffItLetsGoOfEverything) {
    auto& item = square(sheet.object(), {500, 500});
    item.add<Hearer>();
    item.add<Dragged>();
    frame();
    events.select(&item);
    press({500, 500});
    move({520, 500});
    events.enable(false);
    // This comes from enable(false) itself, before another frame. The up is still due here because
    // press and drag belong to the same object, so the start of the drag didn't end the press.
    EXPECT_EQ(take(), "aup end a- ");
    EXPECT_FALSE(events.selected());
    frame();
    events.enable(true);
    // The finger is found again but its press isn't taken up: no down and no drag follow, and the
    // release brings neither up nor click.
    EXPECT_EQ(move({530, 500}), "a+ ");  // held all the time
    EXPECT_EQ(release({530, 500}), "a- ");
}

struct Robot : StandardInput {  // feeds touches of its own
    std::vector<Touch> made;
    std::span<const Touch> touches() const override { return made; }
    static void describe(Types& types) { types.add<Robot, StandardInput>("UiRobot"); }
};
TEST_F(EventTest, AnotherModuleCanTakeOver) {
    describe<Robot>();
    square(sheet.object(), {500, 500}).add<Hearer>();
    // Leaves the robot as the one enabled module, so its touches are the ones that count.
    module.enable(false);
    auto& robot = host.add<Robot>();
    robot.made = {{.finger = 3, .phase = TouchPhase::Began, .position = {500, 500}}};
    frame();
    frame();
    robot.made[0].phase = TouchPhase::Ended;
    frame();
    // Looks for the click alone; how often the other words occur doesn't matter.
    EXPECT_NE(take().find("aclick"), std::string::npos);
}

}  // namespace
}  // namespace engine
