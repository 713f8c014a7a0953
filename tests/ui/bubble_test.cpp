// The bubble that explains: when a press opens it, where it stands, and how it goes.
#include "engine/ui/controls/button.h"
#include "engine/ui/events/screenpoint.h"
#include "engine/ui/recttransform.h"
#include "ui/guitest.h"
#include "ui/panels/descriptiongui.h"

namespace Mirk {
namespace {

// Tries to open the bubble whenever it is pressed, and counts which of the callbacks come back.
// These hold a bare pointer to the sign, so it has to live as long as they can be called.
struct Sign final : Component, virtual IPointerDown {
    ShortPress tooShort = ShortPress::Clicks;
    int closed = 0, succeeded = 0, clicked = 0;
    void onPointerDown(PointerEvent& event) override {
        DescriptionGUI::TryToOpen(event, "A sign.", [this] { ++closed; }, [this] { ++clicked; }, tooShort, [this] { ++succeeded; });
    }
    static void describe(Types& types) { types.add<Sign, Component, IPointerDown>("Sign"); }
};

struct Bubble : GuiTest {
    // The input and the renderer outlive a test, so the size that GuiTest starts with is put back
    // for whoever comes next.
    ~Bubble() override { resize({1280, 720}); }
    static void resize(vec2 size) {
        // Input and renderer each keep a size. If just one changed, a finger would no longer meet
        // what is drawn under it.
        input().resize(int(size.x), int(size.y));
        renderer().setScreen(int(size.x), int(size.y));
    }
    // Asks first whether there is a bubble at all, so that the question alone doesn't reach for
    // the instance.
    static bool isOpen() { return DescriptionGUI::Initialized() && DescriptionGUI::Instance()->isOpen(); }
    static RectTransform& rect() { return static_cast<RectTransform&>(DescriptionGUI::Instance()->transform()); }
};

TEST_F(Bubble, ComesWhenAFingerRestsOrAsAHintAfterAShortPress) {
    if (!findType("Sign")) Sign::describe(types);
    SceneObject& canvas = make(R"(<use template="Kit/Canvas"><rect name="Sign" size="200 100"><Image/><Button/><Sign/></rect></use>)");
    Sign& sign = *canvas.find("Sign")->get<Sign>();
    int pressed = 0;
    sign.object().get<Button>()->clicked.addForGood([&] { ++pressed; });
    const vec2 place = middleOf(sign.object());
    using enum ShortPress;
    // The finger rests for half of the frames, moves by way, and stays for the other half. 24
    // frames are too short to open the bubble and 40 are enough. A way of 300 leaves the sign,
    // which is 200 wide, and then neither a click nor a hint may follow. A press that has opened
    // the bubble doesn't click the button either.
    struct {
        ShortPress tooShort;
        int frames;
        vec2 way;
        bool openWhileHeld, openAfter;
        int pressed;
    } cases[] = {{Clicks, 24, {}, false, false, 1}, {ShowsHint, 24, {}, false, true, 1}, {ShowsHint, 24, {300, 0}, false, false, 0},
                 {ShowsHint, 40, {}, true, false, 0}, {Clicks, 40, {300, 0}, false, false, 0}};
    for (auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        sign.tooShort = c.tooShort;
        sign.closed = sign.succeeded = pressed = 0;
        play(2);
        input().press(Input::mouse, place);
        play(c.frames / 2);
        input().move(Input::mouse, place + c.way);
        play(c.frames / 2);
        EXPECT_EQ(isOpen(), c.openWhileHeld);
        EXPECT_EQ(sign.succeeded, c.openWhileHeld);
        input().release(Input::mouse, place + c.way);
        play(40);
        EXPECT_EQ(isOpen(), c.openAfter);
        EXPECT_EQ(pressed, c.pressed);
        if (c.openAfter) tapOn(sign.object()), play(40);  // takes it away, and doesn't open it again
        EXPECT_FALSE(isOpen());
        // However the bubble was opened, its end is told exactly once, and not at all if it never
        // came.
        EXPECT_EQ(sign.closed, c.openWhileHeld || c.openAfter);
    }
    sign.tooShort = ShowsHint;
    tapOn(sign.object());
    play(20);
    tapOn(*DescriptionGUI::Instance()->object().find("Body"));
    EXPECT_EQ(sign.clicked, 1);
    sign.closed = 0;
    tapOn(sign.object());
    play(20);
    // Opening a bubble while another stands must end the first one and tell its owner.
    DescriptionGUI::Open({}, DismissType::UserTrigger, "Another one.");
    EXPECT_EQ(sign.closed, 1);
}

TEST_F(Bubble, GrowsTowardsTheMiddleAndNeverLeavesThePicture) {
    resize({1792, 768});
    // Points and anchors are fractions of the screen, and side is the sign of the bubble's scale.
    // A radius of 0.05 shifts the anchor towards the middle on both axes, from (0.4, 0.2) to
    // (0.45, 0.25). The bubble 500 high doesn't fit above 0.4 * 768 = 307, so its anchor sinks to
    // 768 - 500 = 268.
    struct {
        vec2 point, side, anchor;
        float radius = 0, height = 190;
    } cases[] = {{{0.1f, 0.9f}, {-1, -1}, {0.1f, 0.9f}}, {{0.95f, 0.05f}, {1, 1}, {0.95f, 0.05f}}, {{0.3f, 0.4f}, {-1, 1}, {0.3f, 268 / 768.f}, 0, 500},
                 {{0.4f, 0.2f}, {-1, 1}, {0.45f, 0.25f}, 0.05f}, {{0.6f, 0.8f}, {1, -1}, {0.55f, 0.75f}, 0.05f}, {{0.6f, 0.8f}, {1, -1}, {0.6f, 0.8f}}};
    for (auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        rect().setSizeDelta({480, c.height});
        // The radius is static and keeps its value from case to case, so it is set before each
        // Open.
        DescriptionGUI::OffsetRadius = c.radius;
        DescriptionGUI::Open(c.point, DismissType::UserTrigger, "Here!");
        play(20);
        EXPECT_LT(glm::distance(rect().anchorMin(), c.anchor), 1e-4f);
        EXPECT_EQ(vec2(rect().localScale()), c.side);
    }
    for (vec2 size : {vec2(1024, 768), vec2(1280, 720), vec2(1600, 720)}) {
        resize(size);
        // The corners, and two points just on either side of the middle, where the bubble changes
        // the way it grows.
        for (vec2 point : {vec2(0), vec2(1, 0), vec2(0.49f), vec2(0.51f), vec2(0, 1), vec2(1)}) {
            DescriptionGUI::OffsetRadius = 0.3f;
            DescriptionGUI::Open(point, DismissType::UserTrigger, "Here!");
            play(20);
            // After its own point the bubble is sent far out past both ends, and has to stop at
            // the border, give or take one pixel.
            for (vec2 to : {point, vec2(-1), vec2(2)}) {
                DescriptionGUI::Move(to);
                const Rect area = areaOf(DescriptionGUI::Instance()->object());
                EXPECT_TRUE(area.x > -1 && area.y > -1 && area.x + area.width < size.x + 1 && area.y + area.height < size.y + 1) << point.x << " " << point.y << " at " << size.x;
            }
        }
    }
}

}  // namespace
}  // namespace Mirk
