/*
 * Draws small canvases into a 64 by 64 render texture and compares single pixels, to check
 * stacking, fading, masking, batching and mesh effects. The tests build pictures with square() and
 * read them back through at(), which runs a frame and draws everything anew, so a change made
 * between two reads shows in the second. Counters and depths are likewise looked at after a read,
 * because the frame and the drawing in it set them.
 */
#include "engine/render/graphics.h"
#include "engine/ui/graphics/canvasdrawing.h"
#include "engine/ui/graphics/image.h"
#include "engine/ui/graphics/mesheffect.h"
#include "engine/ui/graphics/rectmask.h"
#include "engine/ui/uitest.h"

namespace engine {
namespace {

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};

class UiDrawing : public WithUi<Graphics> {
protected:
    UiDrawing() : WithUi(64, 64) {}
    // A plain square with its lower left corner there.
    static Image& square(SceneObject& parent, vec2 at, vec2 size, Color color) {
        auto& r = rect(&parent, size);
        r.setAnchor(vec2(0));
        r.setPivot(vec2(0));
        r.setAnchoredPosition(at);
        auto& image = r.object().add<Image>();
        image.setColor(color);
        return image;
    }
    // Camera canvases are drawn before the overlay, so the overlay covers them. The target is
    // cleared first, which is why a pixel nothing covers equals Color32().
    Color32 at(int x, int y) {
        frame();
        renderer().setTarget(target.get());
        renderer().clear({});
        if (camera) ui().drawCanvases(*camera);
        ui().drawOverlay();
        renderer().setTarget(nullptr);
        return pixel(*target, x, y);
    }
    Asset<RenderTexture> target = RenderTexture::temporary(64, 64);
    Ref<Camera> camera;
    Canvas& sheet = canvas();
};

TEST_F(UiDrawing, APictureFollowsItsPivot) {
    auto& image = square(sheet.object(), {32, 0}, {16, 16}, red);
    EXPECT_EQ(at(40, 8), toBytes(red));
    // The anchored position stays at 32 and now means the right edge, so the square moves from
    // 32..48 to 16..32.
    image.rectTransform().setPivot({1, 0});
    EXPECT_EQ(at(24, 8), toBytes(red));
    EXPECT_EQ(at(40, 8), Color32());
}

TEST_F(UiDrawing, LaterSiblingsLieOnTopAndGroupsFadeAllBelow) {
    auto& low = square(sheet.object(), {0, 0}, {32, 32}, red);
    auto& high = square(sheet.object(), {16, 16}, {32, 32}, green);
    EXPECT_EQ(at(8, 8), toBytes(red));
    EXPECT_EQ(at(20, 20), toBytes(green));
    EXPECT_EQ(at(60, 60), Color32());
    EXPECT_TRUE(low.depth() < high.depth());
    high.object().setSiblingIndex(0);
    EXPECT_EQ(at(20, 20), toBytes(red));
    auto& group = sheet.object().add<CanvasGroup>();
    group.setAlpha(.5f);
    // The red byte falls along with alpha: half of 255 is rounded to 128 in both.
    EXPECT_EQ(at(8, 8), (Color32{128, 0, 0, 128}));
    // The renderer's own colour multiplies with the group's alpha: .5 times .5 leaves a quarter,
    // 64.
    low.canvasRenderer().setColor({1, 1, 1, .5f});
    EXPECT_EQ(at(8, 8), (Color32{64, 0, 0, 64}));
    group.setAlpha(1);
    low.object().setActive(false);
    EXPECT_EQ(at(8, 8), Color32());
    EXPECT_EQ(low.depth(), -1);
    high.transform().setLocalScale(vec3(1, 1, 0));  // without depth it still shows
    EXPECT_EQ(at(20, 20), toBytes(green));
    high.transform().setLocalScale(0);
    EXPECT_EQ(at(20, 20), Color32());
}

TEST_F(UiDrawing, OverlaysLieOverCameraCanvasesWhateverTheirOrders) {
    camera = &world().create("Camera").add<Camera>();
    Canvas& low = canvas(CanvasMode::Camera);
    low.setCamera(camera.get());
    low.setOrder(20000);
    square(low.object(), {0, 0}, {64, 64}, red);
    EXPECT_EQ(at(1, 62), toBytes(red));
    Canvas& label = canvas(CanvasMode::World);
    auto& board = square(label.object(), {0, 0}, {100, 100}, blue);
    label.transform().setPosition({0, 0, 50});
    label.setOrder(30000);
    EXPECT_EQ(at(32, 32), toBytes(blue));
    label.transform().setRotation(euler({0, 90, 0}));  // seen from its edge
    EXPECT_EQ(at(32, 32), toBytes(red));
    // From behind the board is still drawn, although a graphic that shows its back takes no
    // touches.
    label.transform().setRotation(euler({0, 180, 0}));
    EXPECT_EQ(at(32, 32), toBytes(blue));
    EXPECT_TRUE(board.depth() >= 0);
    square(sheet.object(), {0, 0}, {64, 64}, green);
    EXPECT_EQ(at(32, 32), toBytes(green));
}

TEST_F(UiDrawing, MasksCutAndCull) {
    auto& window = rect(&sheet.object(), {20, 20});  // 22 to 42
    auto& mask = window.object().add<RectMask>();
    // Spans 12 to 52 across, so the mask cuts it on both sides and 22 to 41 are the pixels left.
    auto& list = square(window.object(), {-10, 0}, {40, 10}, red);
    // Starts at 22 + 30 = 52, wholly above the window, so it is culled and has no mesh. Moved to
    // 15 it spans 37 to 47 and is cut at 42.
    auto& far = square(window.object(), {0, 30}, {20, 10}, blue);
    EXPECT_EQ(at(22, 25), toBytes(red));
    EXPECT_EQ(at(41, 25), toBytes(red));
    EXPECT_EQ(at(21, 25), Color32());
    EXPECT_EQ(at(42, 25), Color32());
    EXPECT_TRUE(far.canvasRenderer().culled() && far.canvasRenderer().mesh().empty());
    far.rectTransform().setAnchoredPosition({0, 15});
    EXPECT_EQ(at(30, 40), toBytes(blue));
    EXPECT_EQ(at(30, 43), Color32());
    world().destroy(mask);
    EXPECT_EQ(at(21, 25), toBytes(red));
    EXPECT_FALSE(list.canvasRenderer().clip());
}

TEST_F(UiDrawing, WhatDoesNotOverlapIsDrawnTogether) {
    auto picture = std::make_shared<Texture>(1, 1);
    for (int i = 0; i < 10; ++i) {
        // Rows 5 high at steps of 6 don't touch. The plain buttons can therefore share one draw
        // call and the small pictures on them a second; drawn strictly in tree order the two kinds
        // would alternate.
        auto& button = square(sheet.object(), {0, i * 6}, {30, 5}, red);
        square(button.object(), {1, 1}, {5, 3}, white).setPicture(picture);
    }
    at(0, 0);
    EXPECT_EQ(sheet.drawing().drawCalls(), 2u);
}

struct Marker : MeshEffect {
    static inline std::string order;
    std::string name;
    void modify(UiMesh& mesh) override { order += name + std::to_string(mesh.stream().size()) + " "; }
    static void describe(Types& types) { types.add<Marker, MeshEffect>("UiMarker"); }
};
TEST_F(UiDrawing, EffectsChangeTheMeshInComponentOrder) {
    describe<Marker>();
    Marker::order.clear();
    auto& image = square(sheet.object(), {20, 20}, {10, 10}, red);
    image.object().add<Marker>().name = "a";
    auto& shadow = image.object().add<ShadowEffect>();
    shadow.setEffectColor(blue);
    shadow.setEffectDistance({5, -5});
    image.object().add<Marker>().name = "b";
    EXPECT_EQ(at(25, 25), toBytes(red));
    EXPECT_EQ(at(33, 16), toBytes(blue));
    // A quad is two triangles, 6 stream entries. The shadow adds a second quad, so the marker
    // behind it sees 12. Two frames have run, yet each name stands here once: an unchanged mesh is
    // not built again.
    EXPECT_EQ(Marker::order, "a6 b12 ");
}

}  // namespace
}  // namespace engine
