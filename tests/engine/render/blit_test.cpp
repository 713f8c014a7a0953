#include "engine/render/graphics.h"

namespace engine {

TEST_F(Graphics, ABlitFillsItsPartAndLeavesTheRest) {
    // Lower left red, the rest of the lower row green, above it blue: shows a turned or mirrored copy.
    Texture picture(2, 2);
    uint8_t pixels[] = {255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 0, 0, 255, 255};
    picture.upload(pixels);
    picture.setFilter(Filter::Point);
    auto target = RenderTexture::temporary(16, 16, false);
    EXPECT_EQ(pixel(*target, 3, 3), Color32());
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
    Rect clip{0, 0, 16, 8};
    FlatPart part{.material = material.get(), .indexCount = 6, .clip = &clip};
    renderer().draw(corners, indices, {&part, 1});
    renderer().setTarget(nullptr);
    EXPECT_EQ(pixel(*target, 2, 2), (Color32{128, 0, 0, 128}));
    EXPECT_EQ(pixel(*target, 11, 7), (Color32{128, 0, 0, 128}));
    EXPECT_EQ(pixel(*target, 5, 8), Color32());
    EXPECT_EQ(pixel(*target, 1, 2), Color32());
}

}  // namespace engine
