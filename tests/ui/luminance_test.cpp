// The cold picture of slowed time, and the screen that covers everything.
#include "engine/render/graphics.h"
#include "engine/render/meshrenderer.h"
#include "foundation/scene/layers.h"
#include "ui/effects/blackscreen.h"
#include "ui/effects/keepscolours.h"
#include "ui/effects/luminanceeffect.h"
#include "ui/guitest.h"

namespace Mirk {
namespace {

// Makes these two members of the drawing tests' fixture public, so that LuminanceTest can use them
// without deriving from it.
struct Drawn : engine::Graphics {
    using Graphics::pixel, Graphics::SetUpTestSuite;
};

struct LuminanceTest : GuiTest {
    // The drawing tests' own preparation has to run for this suite as well, since it renders into
    // a texture.
    static void SetUpTestSuite() { Drawn::SetUpTestSuite(); }
    Asset<RenderTexture> target = std::make_shared<RenderTexture>(16, 16);
    Camera& camera = world().create("Camera").add<Camera>();
    PostRenderLuminance& cold = camera.object().add<PostRenderLuminance>();

    LuminanceTest() {
        camera.orthographic = true;
        camera.orthographicSize = 4;
        camera.transform().setPosition({0, 0, -10});
        camera.setTarget(target);
    }
    static void place(Color32 color, vec3 at, int layer = 0) {
        engine::MeshData square;
        // A square of two units, which covers 4 of the target's 16 pixels in each direction.
        square.quad({-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}, color, 0, true);
        square.pack();
        auto& object = world().create();
        object.setLayer(layer);
        object.transform().setPosition(at);
        object.add<MeshRenderer>().mesh = Asset<Mesh>(std::make_shared<Mesh>(std::move(square)));
    }
    Color32 seenAt(float x) {
        camera.render();
        // The view is 8 units high on 16 pixels, so a unit is two pixels and x = 0 falls on column
        // 8. The squares at -3, 0 and 3 are read at columns 2, 8 and 14 and don't overlap.
        return Drawn::pixel(*target, int(8 + x * 2), 8);
    }
};

TEST_F(LuminanceTest, OnlyHomeAndWhatIsBrightKeepTheirColours) {
    constexpr Color32 rust{176, 86, 47, 255}, eyes{255, 243, 168, 255}, blue{47, 127, 208, 255};
    place(rust, {-3, 0, 0});
    place(eyes, {0, 0, 0});
    place(blue, {3, 0, 0}, Layers::HOME_LAYER);
    EXPECT_LT(seenAt(-3).r, rust.r - 20);
    // Losing red and gaining blue shows that the colour turned cold, and didn't merely get darker.
    EXPECT_GT(seenAt(-3).b, rust.b);
    EXPECT_EQ(seenAt(0), eyes);
    EXPECT_EQ(seenAt(3), blue);
    // Whatever the effect draws into on its way, the camera must have its own target back
    // afterwards.
    EXPECT_EQ(camera.target(), target);

    // The camera stands at z = -10, so -1 is nearer to it than the home square at 0.
    place(rust, {3, 0, -1});  // before home: it isn't seen through
    EXPECT_EQ(seenAt(3), seenAt(-3));
    cold.Blend = 0;
    EXPECT_EQ(seenAt(-3), rust);
}

TEST_F(LuminanceTest, AnArrowKeepsItsColoursAtEachFlight) {
    auto& arrow = world().create("Arrow");
    arrow.add<KeepsColours>();
    EXPECT_EQ(arrow.layer(), Layers::HOME_LAYER);
    arrow.setLayer(Layers::DEFAULT_LAYER);  // with the body in which it sticks
    // Switching it off and on stands for the next flight, and that has to bring the layer back.
    arrow.setActive(false);
    arrow.setActive(true);
    EXPECT_EQ(arrow.layer(), Layers::HOME_LAYER);
}

TEST_F(LuminanceTest, ComesAndGoesInRealTime) {
    auto& effect = camera.object().add<LuminanceEffect>();
    effect.GameCamera = &cold;
    cold.Blend = 0;
    // The game's time stands still here, so the effect moves only if it goes by real time.
    engine::time.scale = 0;
    auto after = [&](int frames) {
        while (frames--) frame();
        return cold.Blend;
    };
    effect.StartEffect();
    // About half of the way after 12 frames, and exactly 1 after 20 more: the blend has to stop at
    // its end and not run past it.
    EXPECT_NEAR(after(12), 0.5f, 0.1f);
    EXPECT_EQ(after(20), 1);
    effect.StopEffect();
    EXPECT_EQ(after(30), 0);
}

TEST_F(LuminanceTest, ABlackScreenCatchesWhatIsPressed) {
    BlackScreen::Instance()->Show();
    EXPECT_TRUE(BlackScreen::Instance()->activeAndEnabled());
    // It has to hang directly below a canvas to be drawn and to catch presses.
    EXPECT_TRUE(BlackScreen::Instance()->object().parent()->get<Canvas>());
    BlackScreen::Instance()->Hide();
    EXPECT_FALSE(BlackScreen::Instance()->object().activeInScene());
}

}  // namespace
}  // namespace Mirk
