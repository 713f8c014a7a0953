/*
 * Checks the geometry that addImage and drawnPlace produce for filled, sliced and tiled pictures,
 * without a scene or a renderer. Drawn builds one mesh in its constructor and then measures it by
 * number of quads, by area and by whether it covers a point. Unless a test gives another place,
 * that is a square of 100 by 100, so a share of the picture times 10000 is the expected area.
 */
#include "engine/ui/graphics/imageshape.h"
#include <gtest/gtest.h>

namespace engine {
namespace {

constexpr Rect square{0, 0, 100, 100};
constexpr Color32 tint{1, 2, 3, 4};

struct Drawn {
    UiMesh mesh;
    Drawn(const PictureShape& picture, const ImageShape& shape, Rect place = square) { addImage(mesh, picture, shape, place, vec2(.5f), tint); }
    // Counts on each quad having four vertices of its own.
    size_t quads() const { return mesh.vertices().size() / 4; }
    // Triangles count whichever way they turn, and overlapping ones count twice, so a right sum
    // also speaks against overlaps.
    float area() const {  // of all triangles
        float sum = 0;
        auto stream = mesh.stream();
        for (size_t i = 0; i < stream.size(); i += 3) {
            vec2 a = stream[i + 1].position - stream[i].position, b = stream[i + 2].position - stream[i].position;
            sum += std::abs(a.x * b.y - a.y * b.x) / 2;
        }
        return sum;
    }
    // A point on an edge counts as outside, also on the diagonal between a quad's two triangles.
    // Points to be tested must keep clear of both.
    bool covers(vec2 p) const {
        auto s = mesh.stream();
        for (size_t i = 0; i < s.size(); i += 3) {
            // The sign of this cross product tells on which side of the edge from a to b the point
            // lies. Inside a triangle all three signs agree, and either turn is accepted.
            auto side = [&](size_t a, size_t b) {
                vec2 e = s[i + b].position - s[i + a].position, t = p - vec2(s[i + a].position);
                return e.x * t.y - e.y * t.x;
            };
            float x = side(0, 1), y = side(1, 2), z = side(2, 0);
            if ((x > 0 && y > 0 && z > 0) || (x < 0 && y < 0 && z < 0)) return true;
        }
        return false;
    }
};

TEST(ImageShape, FillsGrowFromTheirOriginAndCoverTheirShare) {
    PictureShape picture{.size = {100, 100}};
    // Each in must be covered and each out left free. A horizontal fill of .25 covers 0 to 25 from
    // origin 0 and 75 to 100 from origin 1.
    struct { FillMethod method; int origin; bool clockwise; float amount; vec2 in, out; } cases[] = {
        {FillMethod::Horizontal, 0, true, .25f, {20, 50}, {30, 50}},
        {FillMethod::Horizontal, 1, true, .25f, {80, 50}, {70, 50}},
        {FillMethod::Vertical, 1, true, .25f, {50, 80}, {50, 70}},
        {FillMethod::Radial90, 0, true, .5f, {20, 80}, {80, 20}},       // from the upper edge down, about the lower left
        {FillMethod::Radial90, 0, false, .5f, {80, 20}, {20, 80}},
        {FillMethod::Radial180, 0, true, .5f, {20, 50}, {80, 50}},      // about the middle of the lower edge
        {FillMethod::Radial360, 0, true, .25f, {20, 30}, {20, 80}},     // from straight down
        {FillMethod::Radial360, 0, true, .5f, {20, 80}, {80, 80}},
        {FillMethod::Radial360, 2, true, .5f, {80, 20}, {20, 20}},
        {FillMethod::Radial360, 0, false, .5f, {80, 20}, {20, 20}},
    };
    for (auto& c : cases) {
        ImageShape shape{.type = ImageType::Filled, .fillMethod = c.method, .fillAmount = c.amount, .fillClockwise = c.clockwise, .fillOrigin = c.origin};
        Drawn d(picture, shape);
        EXPECT_TRUE(d.covers(c.in) && !d.covers(c.out)) << int(c.method) << c.origin << c.clockwise << c.amount;
        // For radial fills the share is one of the angle. It equals the share of the area for the
        // amounts in the table, but not for every amount.
        EXPECT_NEAR(d.area(), c.amount * 10000, 1);
        shape.fillAmount = .0005f;
        EXPECT_TRUE(Drawn(picture, shape).mesh.empty());
        shape.fillAmount = 1;
        EXPECT_NEAR(Drawn(picture, shape).area(), 10000, 1);
    }
}

TEST(ImageShape, KeepsAspectAndMargins) {
    PictureShape picture{.size = {200, 100}, .padding = {10, 0, 10, 0}};
    EXPECT_EQ(drawnPlace(picture, false, square, vec2(.5f)), vec4(5, 0, 95, 100));
    // Results are edges, not sizes. The 200 by 100 picture becomes 100 by 50, and the pivot says
    // where it lies: 25 to 75 for .5, 0 to 50 for 0. Margins of 10 in 200 take 5 off each side.
    EXPECT_EQ(drawnPlace(picture, true, square, vec2(.5f)), vec4(5, 25, 95, 75));
    EXPECT_EQ(drawnPlace(picture, true, square, vec2(0)), vec4(5, 0, 95, 50));
}

TEST(ImageShape, SlicedBordersKeepTheirSize) {
    PictureShape picture{.size = {60, 60}, .border = {20, 20, 20, 20}, .pixelsPerUnit = 2};
    ImageShape shape{.type = ImageType::Sliced};
    Drawn whole(picture, shape);
    EXPECT_EQ(whole.quads(), 9u);
    // 20 pixels at 2 per unit are 10 units, while the texture coordinate below stays 20 of 60
    // pixels.
    EXPECT_EQ(vec2(whole.mesh.vertices()[2].position), vec2(10, 10));
    EXPECT_NEAR(whole.mesh.vertices()[2].uv.x, 1 / 3.f, 1e-6f);
    shape.fillCenter = false;
    EXPECT_EQ(Drawn(picture, shape).quads(), 8u);
    // Two borders of 10 don't fit into a width of 10, so each gets 5. The height has room, so they
    // keep 10 there.
    Drawn narrow(picture, shape, {0, 0, 10, 100});  // borders that don't fit share what there is
    EXPECT_EQ(vec2(narrow.mesh.vertices()[2].position), vec2(5, 10));
    picture.border = vec4(0);
    EXPECT_EQ(Drawn(picture, shape).quads(), 1u);
}

TEST(ImageShape, ASlicedFillEndsAtALevelLine) {
    PictureShape picture{.size = {60, 20}, .border = {20, 0, 20, 0}};
    ImageShape shape{.type = ImageType::Filled, .fillAmount = .5f, .fillSliced = true};
    for (int origin : {0, 1}) {
        shape.fillOrigin = origin;
        Drawn half(picture, shape);
        EXPECT_TRUE(half.covers({origin ? 60 : 40, 50}) && !half.covers({origin ? 40 : 60, 50}));
        EXPECT_NEAR(half.area(), 5000, 1);
    }
    shape.fillOrigin = 0;
    shape.fillAmount = .1f;  // within the left end: its picture is cut, not squeezed
    Drawn little(picture, shape);
    EXPECT_NEAR(little.area(), 1000, 1);
    // 10 of the 20 units of the end are shown, so the picture stops at pixel 10 of 60. Squeezed,
    // it would reach 20 of 60.
    EXPECT_NEAR(little.mesh.vertices()[7].uv.x, 1 / 6.f, 1e-5f);
}

TEST(ImageShape, TilesRepeatAndEndAtTheEdge) {
    Drawn d({.size = {40, 50}}, {.type = ImageType::Tiled});
    // Three columns of 40, 40 and 20 by two rows of 50; the last column is cut.
    EXPECT_EQ(d.quads(), 6u);
    EXPECT_NEAR(d.area(), 10000, 1);
}

}  // namespace
}  // namespace engine
