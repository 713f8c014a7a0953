/*
 * Checks vectors, damped movement, rotations and rectangles against results worked out by hand.
 * Angles are in degrees, and turned points are compared through expectNear because sine and cosine
 * leave small errors. Plain sums and edges are compared exactly.
 */
#include <gtest/gtest.h>
#include "foundation/space/rects.h"
#include "foundation/space/rotations.h"
#include "foundation/space/vectors.h"

namespace Mirk {

template <class V>
void expectNear(V a, V b) { EXPECT_LT(glm::distance(a, b), 1e-5f) << a.x << ' ' << a.y; }

TEST(Vectors, ChangeAndBlend) {
    EXPECT_EQ(AddXY(vec3(1, 2, 3), vec2(4, 5)), vec3(5, 7, 3));
    EXPECT_EQ(SetZ(vec2(1, 2), 3), vec3(1, 2, 3));
    EXPECT_EQ(Lerp(vec3(0), vec3(1), 2), vec3(2));
    // Ties go to the even step: 0.5 gives 0, while 1.5 and 2.5 both give 2.
    EXPECT_EQ(Compress({0.5f, 1.5f, 2.5f}, 1), vec3(0, 2, 2));
    expectNear(Rotate({1, 0}, 90), vec2(0, 1));
    EXPECT_EQ(ToVector3List(std::vector{vec2(1, 2)}), std::vector{vec3(1, 2, 0)});
    Vector2Range range{.Min = {0, 0}, .Max = {1, 1}};
    // A range that isn't enabled lets the point through unchanged.
    EXPECT_EQ(range.Clamp({5, -5}), vec2(5, -5));
    range.Enabled = true;
    EXPECT_EQ(range.Clamp({5, -5}), vec2(1, 0));
}

TEST(SmoothDamp, ArrivesWithoutGoingPast) {
    vec3 position(0), velocity(0), target(10, 0, 0);
    // A frame that takes no time must not put a division by zero into the velocity.
    SmoothDamp(position, target, velocity, 0.3f, anySpeed, 0);
    EXPECT_EQ(velocity, vec3(0));
    float farthest = 0;
    for (int frame = 0; frame < 240; ++frame) {
        vec3 next = SmoothDamp(position, target, velocity, 0.3f, 20, 1 / 60.f);
        // At 20 units a second one frame covers at most a third of a unit; the rest is slack for
        // rounding.
        EXPECT_LE(next.x - position.x, 20 / 60.f + 1e-3f);
        position = next;
        farthest = std::max(farthest, position.x);
    }
    expectNear(position, target);
    EXPECT_LE(farthest, 10);
    velocity = {1000, 0, 0};
    // At 1000 a second the step would be about 16.7, far past the target at 1, so it stops there
    // and the speed is dropped.
    EXPECT_EQ(SmoothDamp(vec3(0), vec3(1, 0, 0), velocity, 0.3f, anySpeed, 1 / 60.f), vec3(1, 0, 0));
    EXPECT_EQ(velocity, vec3(0));
}

TEST(Rotations, TurnPoints) {
    quat aboutZ = turnAbout({0, 0, 1}, 90), aboutX = turnAbout({1, 0, 0}, 90);
    expectNear(MulSkipZ(aboutZ, {1, 2, 3}), vec3(-2, 1, 0));
    // The z of the point still takes part: the turn carries 3 to y as -3, and only the z of the
    // result is cleared.
    expectNear(MulXY(aboutX, {1, 2, 3}), vec3(1, -3, 0));
    std::vector points{vec3(1, 0, 0), vec3(0, 1, 0)};
    // Source and target are the same list, so each point must be read whole before it is
    // overwritten.
    Mul(points, aboutZ, points);
    expectNear(points[1], vec3(-1, 0, 0));
    expectNear(LookRotation2D({}, {-1, 0, 0}) * vec3(1, 0, 0), vec3(-1, 0, 0));
    float angle = eulerAngles(RandomZ()).z;
    EXPECT_NEAR(angle, std::round(angle), 1e-3f);
}

TEST(Rects, MoveEdgesAndMeetByTheirCentres) {
    Rect r{0, 0, 10, 5};
    // Moving one edge leaves the opposite one in place: x grows by 2 and the width shrinks by 2.
    EXPECT_EQ(AddXMin(r, 2), (Rect{2, 0, 8, 5}));
    EXPECT_EQ(SetXMax(r, 4), (Rect{0, 0, 4, 5}));
    EXPECT_EQ(SetYMin(r, 1), (Rect{0, 1, 10, 4}));
    EXPECT_TRUE(Intersect({0, 0, 2, 2}, {1, 1, 2, 2}));
    // Rectangles that only touch don't meet.
    EXPECT_FALSE(Intersect({0, 0, 2, 2}, {2, 0, 2, 2}));
    EXPECT_TRUE(Intersect({0, 0, 10, 10}, {8, 8, 1, 1}));   // a small one inside a big one
    // The centres are 7.5 apart and the half widths add up to 5.5, so there is a gap of 2.
    EXPECT_FALSE(Intersect({0, 0, 1, 1}, {-12, 0, 10, 1}));
    EXPECT_EQ(GetHorizontalAverage({3, 9, 4, 9}), 3.5f);
}

}  // namespace Mirk
