/*
 * Draws into small off-screen textures and reads single pixels back to check copying, flat
 * triangles, blurring, reuse of textures and borrowed depth. Each test takes its targets from the
 * pool behind RenderTexture::temporary, whose textures the reuse test expects to come back
 * cleared, so an untouched pixel equals a default Color32. Targets are either named in the blit
 * call or set on the renderer, and then taken off again before the pixels are read.
 */
#include "engine/render/graphics.h"
#include "engine/render/meshrenderer.h"

namespace engine {

TEST_F(Graphics, ABlitFillsItsPartAndLeavesTheRest) {
    // Lower left red, the rest of the lower row green, above it blue: shows a turned or mirrored copy.
    Texture picture(2, 2);
    uint8_t pixels[] = {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 0, 0, 255, 255};
    picture.upload(pixels);
    picture.setFilter(Filter::Point);
    auto target = RenderTexture::temporary(16, 16, false);
    EXPECT_EQ(pixel(*target, 3, 3), Color32());
    // x, y, width and height in pixels: the 2 by 2 picture is stretched over 4 by 4, so a source
    // pixel covers 2 by 2. Red ends up at x 4 to 5 and y 8 to 9, green at x 6 to 7, blue from y 10
    // on.
    Rect part{4, 8, 4, 4};
    renderer().blit(picture, target.get(), nullptr, 0, &part);
    EXPECT_EQ(pixel(*target, 4, 8), (Color32{255, 0, 0, 255}));
    EXPECT_EQ(pixel(*target, 7, 8), (Color32{0, 255, 0, 255}));
    EXPECT_EQ(pixel(*target, 4, 11), (Color32{0, 0, 255, 255}));
    EXPECT_EQ(pixel(*target, 3, 8), Color32());
    EXPECT_EQ(pixel(*target, 4, 12), Color32());
}

TEST_F(Graphics, FlatTrianglesInPixelsAreTintedAndClipped) {
    auto target = RenderTexture::temporary(16, 16);
    auto material = Material::make("flat");
    material->set("_TintColor", Color{1, 0, 0, .5f});
    renderer().setTarget(target.get());
    renderer().setPixelView();
    FlatVertex corners[] = {{.position = {2, 2, 0}}, {.position = {12, 2, 0}}, {.position = {12, 12, 0}}, {.position = {2, 12, 0}}};
    uint16_t indices[] = {0, 1, 2, 0, 2, 3};
    // Cuts the square, which reaches from 2 to 12, below y = 8: row 7 is still drawn and row 8
    // stays empty.
    Rect clip{0, 0, 16, 8};
    FlatPart part{.material = material.get(), .indexCount = 6, .clip = &clip};
    renderer().draw(corners, indices, {&part, 1});
    renderer().setTarget(nullptr);
    // The tint's alpha weighs the colour too: 255 * .5 is rounded to 128 in red as well as in
    // alpha.
    EXPECT_EQ(pixel(*target, 2, 2), (Color32{128, 0, 0, 128}));
    EXPECT_EQ(pixel(*target, 11, 7), (Color32{128, 0, 0, 128}));
    EXPECT_EQ(pixel(*target, 5, 8), Color32());
    EXPECT_EQ(pixel(*target, 1, 2), Color32());
}

TEST_F(Graphics, BlurSpreadsAndKeepsTheSum) {
    auto picture = RenderTexture::temporary(32, 32, false);
    Rect dot{16, 16, 1, 1};
    renderer().blit(*Texture::plain(), picture.get(), nullptr, 0, &dot);
    auto blur = Material::make("blur");
    for (int pass : {1, 2}) {
        // The source is still held while this one is fetched, so the pool can't hand out the same
        // texture to read and write at once. Assigning next to picture then lets go of the source.
        auto next = RenderTexture::temporary(32, 32, false);
        renderer().blit(*picture, next.get(), blur.get(), pass);
        picture = next;
    }
    auto pixels = picture->read();
    int sum = 0;
    for (size_t i = 0; i < pixels.size(); i += 4) sum += pixels[i];
    // Each pixel is rounded to a byte, so the sum comes near 255 but need not hit it.
    EXPECT_NEAR(sum, 255, 25);
    // A centre weight of a quarter in each pass gives this value: 255 / 4 rounds to 64, and 64 / 4
    // is 16.
    EXPECT_EQ(pixel(*picture, 16, 16).r, 16);
    EXPECT_EQ(pixel(*picture, 14, 16), pixel(*picture, 18, 16));
    EXPECT_GT(pixel(*picture, 16, 19).r, 0);
    EXPECT_EQ(pixel(*picture, 16, 20).r, 0);
}

TEST_F(Graphics, TemporaryTexturesAreUsedAgainAndCleared) {
    auto first = RenderTexture::temporary(8, 8), second = RenderTexture::temporary(8, 8);
    EXPECT_NE(first, second);
    RenderTexture* old = first.get();
    first->clear({1, 1, 1, 1});
    // Must be let go before the next request. In a plain reassignment the old texture would still
    // be held while temporary() runs, and another one would come back.
    first = nullptr;
    first = RenderTexture::temporary(8, 8);
    EXPECT_EQ(first.get(), old);
    EXPECT_EQ(pixel(*first, 4, 4), Color32());
}

TEST_F(Graphics, ColourOfOneTextureWithTheDepthOfAnother) {
    auto scene = RenderTexture::temporary(8, 8), buffer = RenderTexture::temporary(8, 8);
    auto sprite = Material::make("sprite");
    MeshData data;  // covers the left half at depth 0
    data.quad({-1, -1, 0}, {-1, 1, 0}, {0, 1, 0}, {0, -1, 0}, {255, 0, 0, 255}, 0, true);
    auto& object = world().create();
    object.add<MeshRenderer>().mesh = Asset<Mesh>(std::make_shared<Mesh>(data));
    auto& camera = world().create("Camera").add<Camera>();
    camera.orthographic = true;
    camera.orthographicSize = 1;
    camera.transform().setPosition({0, 0, -1});
    camera.setTarget(scene);
    camera.render();

    // From here buffer is tested against the depth that the camera left in scene, while its own
    // colour stays empty.
    buffer->shareDepth(scene.get());
    renderer().setTarget(buffer.get());
    renderer().setView(camera.projection() * camera.view(), {0, 0, -1});
    // At z = 1 this lies behind the red quad at z = 0, seen from z = -1. Pixel 2 is at x = -.375,
    // where the red quad hides it; pixel 6 is at x = .625, where nothing stands in front.
    FlatVertex corners[] = {{.position = {-1, -1, 1}}, {.position = {1, -1, 1}}, {.position = {1, 1, 1}}, {.position = {-1, 1, 1}}};
    uint16_t indices[] = {0, 1, 2, 0, 2, 3};
    FlatPart part{.material = sprite.get(), .indexCount = 6};
    renderer().draw(corners, indices, {&part, 1});
    renderer().setTarget(nullptr);
    buffer->shareDepth(nullptr);
    EXPECT_EQ(pixel(*buffer, 2, 4), Color32());
    EXPECT_EQ(pixel(*buffer, 6, 4), (Color32{255, 255, 255, 255}));
}

}  // namespace engine
