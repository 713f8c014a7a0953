/*
 * Checks how rect transforms get their place and size from anchors, pivot, offset and parent, and
 * what the components below hear when a rect, group or canvas changes. It also covers groups
 * acting together, canvases fitted to screen or camera, and rects made from templates. The fixture
 * centres a panel of 400 by 300 on a canvas of 1792 by 1008 and a part of 100 by 50 in the panel,
 * so many of the expected numbers start from the middle, {896, 504}.
 */
#include "engine/scene/template.h"
#include "engine/ui/uitest.h"

namespace engine {
namespace {

// A vec3 given here loses its z, so depth has to be checked on its own.
bool near(vec2 a, vec2 b) { return glm::length(a - b) < 1e-2f; }

class RectTest : public UiTest {
protected:
    Canvas& sheet = canvas();
    RectTransform& panel = rect(&sheet.object(), {400, 300});
    RectTransform& part = rect(&panel.object(), {100, 50});
};

TEST_F(RectTest, FollowsTheParentByItsAnchors) {
    EXPECT_TRUE(near(part.position(), {896, 504}));
    part.setAnchors({0, 1}, {1, 1});  // along the upper edge
    part.setPivot({0, 1});
    part.setAnchoredPosition({10, -20});
    part.setSizeDelta({-30, 50});
    // Stretched between the anchors, the width is the panel's 400 plus the delta of -30. The pivot
    // is the upper left corner: -200 + 10 = -190 across and 150 - 20 = 130 up from the panel's
    // middle.
    EXPECT_EQ(part.size(), vec2(370, 50));
    EXPECT_TRUE(near(part.localPosition(), {-190, 130}));
    panel.setSize(0, 600);
    EXPECT_EQ(part.size(), vec2(570, 50));
    EXPECT_TRUE(near(part.position(), {896 - 290, 504 + 130}));
    EXPECT_EQ(part.offsetMin(), vec2(10, -70));
    EXPECT_EQ(part.offsetMax(), vec2(-20, -20));
    // Sets the real width; the delta becomes 100 - 600 = -500 because the anchors still span the
    // panel.
    part.setSize(0, 100);
    EXPECT_EQ(part.sizeDelta(), vec2(-500, 50));
    part.setOffsets({0, -50}, {0, 0});
    EXPECT_EQ(part.rect(), (Rect{0, -50, 600, 50}));
}

TEST_F(RectTest, PlacesGivenDirectlyMoveTheAnchoredPosition) {
    part.setAnchor({0, 0});
    part.setPosition({896, 504, 0});
    EXPECT_TRUE(near(part.anchoredPosition(), {200, 150}));
    auto corners = part.worldCorners();
    // The corners run from the lower left to the upper left, upper right and lower right.
    EXPECT_TRUE(near(corners[0], {846, 479}) && near(corners[1], {846, 529}) && near(corners[2], {946, 529}) && near(corners[3], {946, 479}));
    part.object().setParent(&sheet.object());  // the place in the world stays
    EXPECT_TRUE(near(part.anchoredPosition(), {896, 504}));
    // With false the anchored numbers are kept instead, so the part moves in the world.
    part.object().setParent(&panel.object(), false);
    EXPECT_TRUE(near(part.anchoredPosition(), {896, 504}));
    SceneObject& copy = world().copy(part.object(), vec3(100, 100, 0), part.rotation(), &panel.object());
    EXPECT_TRUE(near(copy.transform().position(), {100, 100}));
    // At scale 0 all points of the panel fall on its own position, and no place in the world can
    // be turned back into a local one. Setting an anchored position must still work and leave the
    // size alone.
    panel.setLocalScale(0);  // a closed panel
    part.setAnchoredPosition({7, 8});
    EXPECT_TRUE(near(part.position(), {896, 504}) && part.size() == vec2(100, 50));
}

struct Watcher : Component {
    int rects = 0, groups = 0, canvases = 0;
    void onRectChanged() override { ++rects; }
    std::function<void()> heard;
    void onGroupChanged() override {
        ++groups;
        if (heard) heard();
    }
    void onCanvasChanged() override { ++canvases; }
    static void describe(Types& types) { types.add<Watcher, Component>("UiWatcher"); }
};

TEST_F(RectTest, TellsWhoIsConcernedAlsoWhenDisabled) {
    describe<Watcher>();
    auto& fixed = part.object().add<Watcher>();
    auto& stretched = rect(&panel.object()).object().add<Watcher>();
    RectTransform::of(stretched.object())->setAnchors({0, 0}, {1, 1});
    stretched.enable(false);
    // Building the tree has already caused calls, so counting starts here.
    fixed.rects = stretched.rects = 0;
    panel.setSizeDelta({500, 300});
    panel.setAnchoredPosition({1, 1});
    // Only the change of size counts, not the move, and only for the rect whose anchors stretch
    // with the panel.
    EXPECT_TRUE(fixed.rects == 0 && stretched.rects == 1);

    auto& group = panel.object().add<CanvasGroup>();
    group.setAlpha(2);  // 1, as it was
    // The one call comes from adding the group. An alpha of 2 is clamped to 1 and changes nothing,
    // so nobody is told.
    EXPECT_EQ(stretched.groups, 1);
    group.setAlpha(.5f);
    group.setInteractable(false);
    EXPECT_TRUE(fixed.groups == 3 && stretched.groups == 3);
    // Whoever is switched off while its object sleeps hears of the groups when it comes back.
    panel.object().setActive(false);
    group.setInteractable(true);
    EXPECT_EQ(stretched.groups, 3);
    panel.object().setActive(true);
    EXPECT_GT(stretched.groups, 3);
    group.setInteractable(false);
    bool allowed = false;
    // While it is being destroyed the group can still be found on its object, but it must already
    // act as if interactable, although it was set to false. Each call overwrites allowed, so the
    // last one decides.
    stretched.heard = [&] { allowed = groupState(stretched.object()).interactable && panel.object().get<CanvasGroup>()->interactable(); };
    world().destroy(group);  // told when it no longer counts
    frame();
    EXPECT_TRUE(allowed);
    stretched.canvases = fixed.canvases = 0;
    sheet.enable(false);
    EXPECT_TRUE(stretched.canvases == 1 && fixed.canvases == 1);
}

TEST_F(RectTest, GroupsMultiplyUpToTheFirstThatIgnoresItsParents) {
    auto& outer = sheet.object().add<CanvasGroup>();
    auto& inner = panel.object().add<CanvasGroup>();
    outer.setAlpha(.5f);
    inner.setAlpha(.5f);
    outer.setInteractable(false);
    outer.setBlocksRaycasts(false);
    GroupState state = groupState(part.object());
    // Alphas multiply, .5 times .5, and one group that says no is enough for the flags. Once inner
    // ignores its parents, its own values alone remain.
    EXPECT_TRUE(state.alpha == .25f && !state.interactable && !state.blocksRaycasts);
    inner.setIgnoresParents(true);
    state = groupState(part.object());
    EXPECT_TRUE(state.alpha == .5f && state.interactable && state.blocksRaycasts);
}

TEST_F(RectTest, CanvasesTakeTheirPlaceFromScreenAndCamera) {
    auto& scaler = sheet.object().add<CanvasScaler>();
    // With match 0 the width is 1792 units and the height follows: 720 * 1792 / 1600 = 806.4.
    // Match 1 fixes the height at 1008. keepsHeight changes the result only where the height would
    // fall below 1008.
    struct { int width, height; float match; vec2 units; bool keepsHeight = false; } cases[] = {
        {1280, 720, 0, {1792, 1008}}, {1600, 720, 0, {1792, 806.4f}}, {1024, 768, 0, {1792, 1344}},
        {1024, 768, 0, {1792, 1344}, true}, {1600, 720, 0, {2240, 1008}, true}, {1600, 720, 1, {2240, 1008}}};
    for (auto& c : cases) {
        renderer().setScreen(c.width, c.height);
        scaler.setMatch(c.match);
        scaler.setKeepsHeight(c.keepsHeight);
        // Switching the scaler off and on makes it take the new screen at once, without a frame.
        scaler.enable(false);
        scaler.enable(true);
        EXPECT_TRUE(near(RectTransform::of(sheet.object())->size(), c.units)) << c.width;
        part.setAnchor({.5f, .5f});
        EXPECT_TRUE(near(part.position(), vec2(c.width, c.height) / 2.f));
    }
    // The two scales, 1.4286 and 1.875, are mixed as a geometric mean, the root of their product;
    // the plain mean would be 1.652.
    EXPECT_NEAR(CanvasScaler::scaleFor({2560, 1440}, {1792, 768}, .5f), 1.6366f, 1e-4f);

    auto& camera = world().create("Camera").add<Camera>();
    camera.transform().place({0, 10, 0}, euler({0, 90, 0}));
    sheet.setCamera(&camera);
    sheet.setMode(CanvasMode::Camera);
    // The canvas must follow the moved and turned camera: its upper right corner meets that of the
    // last screen set above, 100 in front of the camera.
    vec3 corner = camera.worldToScreen(RectTransform::of(sheet.object())->worldCorners()[2]);
    EXPECT_TRUE(near(corner, {1600, 720}) && std::abs(corner.z - 100) < .01f);
}

TEST_F(RectTest, IsWrittenInTemplates) {
    auto made = Template::parse(R"(<rect name="Bar" anchors="0 0 1 0" pivot="0 0" size="-20 60" at="10 5">
        <rect name="Coins" anchors="1 .5 1 .5" size="200 40"/></rect>)", "bar.xml");
    SceneObject& bar = made->make(&sheet.object());
    // 1792 - 20 = 1772 wide from x = 10, so the bar's right edge is at 1782 and its middle at 5 +
    // 30 = 35. The coins are centred on that point.
    EXPECT_EQ(RectTransform::of(bar)->size(), vec2(1772, 60));
    EXPECT_TRUE(near(bar.find("Coins")->transform().position(), {1782, 35}));
}

}  // namespace
}  // namespace engine
