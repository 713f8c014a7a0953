/*
 * Checks casts that combine two lines or rays, the helpers for jump height and distance, and the
 * layer masks. The fixture puts balls of radius 1 into the world, so an expected distance or
 * ground height is that of a ball's centre less or plus 1. The layer mask of a cast decides which
 * balls count. The last two tests need no world.
 */
#include "engine/physics/physicstest.h"
#include "foundation/scene/casts.h"
#include "foundation/scene/layers.h"

namespace Mirk {

class Casts : public PhysicsTest {
protected:
    void ball(vec3 position, int layer = 0) {
        SceneObject& object = world().create();
        object.transform().setPosition(position);
        object.setLayer(layer);
        object.add<SphereCollider>().setRadius(1);
    }
};

TEST_F(Casts, ChooseTheCloserOfTwoLines) {
    ball({5, 0, 0}, Layers::ARMOR_LAYER);
    ball({8, 10, 0}, Layers::BODY_LAYER);
    auto cast = [](float fromA, uint32_t mask) {
        return LinecastClosest3D({fromA, 0, 0}, {20, 0, 0}, {0, 10, 0}, {20, 10, 0}, mask);
    };
    auto both = cast(0, Layers::PROJECTILE_LAYER_HIT_MASK_3D);
    EXPECT_TRUE(both.DidHit() && both.IsAClosest);
    EXPECT_NEAR(both.ClosestHit().distance, 4, 1e-4f);
    // From -3 the first ball lies 5 - 1 + 3 = 7 away, just as far as the second with 8 - 1 = 7.
    EXPECT_FALSE(cast(-3, Layers::PROJECTILE_LAYER_HIT_MASK_3D).IsAClosest);  // equally far: the second
    auto piercing = cast(0, Layers::PIERCING_LAYER_HIT_MASK_3D);
    // This mask passes over the armour layer, so the ball on the second line is what remains.
    EXPECT_FALSE(piercing.HitA);
    EXPECT_NEAR(piercing.ClosestHit().distance, 7, 1e-4f);
    EXPECT_FALSE(cast(0, Layers::GROUND_LAYERMASK).DidHit());

    auto info = RaycastClosest({7, 0, 0}, {-1, 0, 0}, {0, 1, 0}, 20, allLayers);
    EXPECT_TRUE(info.FirstHit && info.DidHit());
    EXPECT_NEAR(info.Hit.distance, 1, 1e-4f);
    EXPECT_EQ(info.ToString(), "Didhit: True it was the first? True Info: Object (6.00, 0.00, 0.00)");
}

TEST_F(Casts, FindTheGroundBelowOrElseAbove) {
    ball({0, 0, 0});
    ball({0, 5, 0});
    ball({10, 2, 0});
    auto height = [](const RaycastInfo& ground) { return ground.DidHit() ? ground.Hit.point.y : NAN; };
    EXPECT_NEAR(height(RaycastPriority({0, 3.5f, 0}, 9, allLayers)), 1, 1e-3f);  // though the other is nearer
    EXPECT_NEAR(height(RaycastPriority({10, 0, 0}, 9, allLayers)), 1, 1e-3f);
    EXPECT_FALSE(RaycastPriority({5, 0, 0}, 9, allLayers).DidHit());

    const vec3 up(0, 1, 0);
    auto both = [&](vec3 other, Between between) {
        return height(RaycastPriority({0, 3.5f, 0}, other, -up, up, 9, allLayers, Triggers::Meet, between));
    };
    // The feet find tops at 0 + 1 = 1 and 2 + 1 = 3; the middle is 2.
    EXPECT_NEAR(both({10, 5, 0}, Between::Middle), 2, 1e-3f);
    EXPECT_NEAR(both({10, 5, 0}, Between::Lowest), 1, 1e-3f);
    EXPECT_NEAR(both({5, 5, 0}, Between::Middle), 1, 1e-3f);  // only one foot finds ground
}

TEST(Heights, AreReachedByTheRightSpeed) {
    EXPECT_NEAR(GetForceForHeight(5), 9.9045f, 1e-3f);
    EXPECT_NEAR(GetHeightByForce(9.9045f), 5, 1e-3f);
}

TEST(Distances, CountTheirBoundsAsTheyShould) {
    // A distance of exactly 2 is outside the sphere, while ContainsXCheck counts its bound as
    // inside.
    EXPECT_FALSE(PointOnSphere({1, 0, 0}, {3, 0, 0}, 2));
    EXPECT_TRUE(PointOnSphere({1, 0, 0}, {2.9f, 0, 0}, 2));
    EXPECT_TRUE(ContainsXCheck(3, 1, 2));
    EXPECT_FALSE(ContainsXCheck(3.1f, 1, 2));
    // Layer 33 wraps to bit 1, and with bit 0 the mask is 3.
    EXPECT_EQ(GetMask(33, 0), 3u);
    EXPECT_EQ(int32_t(Layers::PIERCING_LAYER_HIT_MASK_3D), -101184312);
}

}  // namespace Mirk
