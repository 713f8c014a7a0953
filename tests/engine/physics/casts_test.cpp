/*
 * Compares the engine's casts with a slow search that shares none of their code, then pins down
 * exact results in small scenes. gap() gives the distance of a point from a shape, slowCast()
 * walks along a line with it, and the random test takes the nearest such result as the truth for
 * physics().line(). The later tests place a few colliders by hand and check order, masks,
 * triggers, normals and bounds.
 */
#include "engine/core/random.h"
#include "physicstest.h"

namespace engine {
namespace {

class CastTest : public PhysicsTest {};

// How far a point is from the surface; negative inside.
double gap(const Shape& s, glm::dvec3 p) {
    // Turns the point into the shape's own axes and folds it into one corner, so a single
    // comparison with the half sizes serves both sides of each axis.
    glm::dvec3 q = glm::abs((p - glm::dvec3(s.center)) * glm::dmat3(s.axes)) - glm::dvec3(s.half);
    // The first term counts outside the box, the second inside, and the radius rounds the result.
    // With half sizes of 1 and no radius, a local point (3, 0, 0) gives q = (2, -1, -1) and a gap
    // of 2, while (0.5, 0, 0) gives -0.5.
    return glm::length(glm::max(q, 0.0)) + std::min(0.0, std::max({q.x, q.y, q.z})) - s.radius;
}
// Steps forward by the gap, which can't jump over the surface because nothing is nearer than that.
// From 0 towards a sphere of radius 1 at 5, the first step is 4 and lands on it. The direction
// must have length 1; a start inside and a miss both give -1.
double slowCast(const Shape& s, glm::dvec3 from, glm::dvec3 direction, double length) {
    if (gap(s, from) <= 0) return -1;
    for (double t = 0; t <= length;) {
        double g = gap(s, from + direction * t);
        if (g < 1e-6) return t;
        t += g;
    }
    return -1;
}

TEST_F(CastTest, AgreesWithSlowSearchAmongMovingColliders) {
    // A fixed seed repeats the same scenes, so a failure can be looked at again.
    random.seed(3);
    SceneObject& root = world().create("Root");
    std::vector<Collider*> all;
    for (int i = 0; i < 60; ++i) {
        SceneObject& o = world().create("Part", &root);
        o.setLayer(i % 3);
        if (i % 3 == 0) o.add<SphereCollider>().setRadius(random.range(0.1f, 0.4f));
        // Boxes with an odd i have no height, which brings flat shapes into the comparison.
        if (i % 3 == 1) o.add<BoxCollider>().setSize({random.range(0.1f, 1.f), i % 2 ? 0 : random.range(0.1f, 1.f), random.range(0.1f, 1.f)});
        if (i % 3 == 2) o.add<CapsuleCollider>().setRadius(random.range(0.1f, 0.4f));
        if (i % 4 == 0) o.add<SphereCollider>().setRadius(0.2f);  // several on one object
        o.getAll(all);
    }
    for (auto* c : all) c->setCenter(random.insideSphere());
    auto anywhere = [] { return vec3(random.range(-3.f, 3.f), random.range(-3.f, 3.f), random.range(-3.f, 3.f)); };
    int hits = 0, wrong = 0;
    for (int round = 0; round < 100; ++round) {
        // Moving the root shifts every collider without touching it directly, so the casts must
        // notice a parent's change too.
        root.transform().place(anywhere() * 10.f, euler({random.range(0.f, 360.f), 30, 0}));
        for (auto* c : all) {
            if (random.chance(0.1f)) c->enable(!c->enabled());
            c->transform().setLocalPosition(anywhere());
            c->transform().setLocalEulerAngles(anywhere() * 60.f);
            c->transform().setLocalScale(random.range(0.5f, 1.5f));
        }
        for (int i = 0; i < 20; ++i) {
            vec3 from = root.transform().toWorld(anywhere() * 3.f), aim = all[size_t(random.range(0, int(all.size())))]->shape().center;
            // Aims a little beside a collider's centre and goes 1.3 times as far, so the line
            // tends to end behind it instead of inside.
            vec3 to = from + (aim + random.insideSphere() * 0.5f - from) * 1.3f;
            // Every other cast leaves out layer 2, where the capsules are.
            uint32_t mask = i % 2 ? allLayers : 0b011;
            // 1e9 means that nothing was hit; it is far longer than any line here.
            double length = glm::length(to - from), nearest = 1e9;
            for (auto* c : all) {
                if (!c->enabled() || !(1u << c->object().layer() & mask)) continue;
                double t = slowCast(c->shape(), from, (glm::dvec3(to) - glm::dvec3(from)) / length, length);
                if (t >= 0) nearest = std::min(nearest, t);
            }
            CastHit hit = physics().line(from, to, mask);
            hits += bool(hit);
            if (bool(hit) != (nearest < 1e9)) ++wrong;  // grazing an edge: singles and doubles may differ
            else if (hit) {
                EXPECT_NEAR(hit.distance, nearest, 5e-3);
                EXPECT_NEAR(gap(hit.collider->shape(), hit.point), 0, 1e-4);
                EXPECT_LE(glm::dot(hit.normal, to - from), 1e-4f);
                // A step of 0.01 along the normal has to raise the gap by as much, which holds
                // only if the normal has length 1 and points straight out.
                EXPECT_NEAR(gap(hit.collider->shape(), hit.point + hit.normal * 0.01f), 0.01, 2e-4);
            }
        }
    }
    // Of 2000 casts enough must hit something, or the agreement would prove little.
    EXPECT_GT(hits, 500);
    EXPECT_LE(wrong, 2);
}

TEST_F(CastTest, AllHitsMasksAndTriggers) {
    Collider* row[3];
    for (int i = 0; i < 3; ++i) {
        row[i] = &make<SphereCollider>({float(i) * 2, 0, 0});
        row[i]->object().setLayer(i);
    }
    row[1]->setTrigger(true);
    CastHit hits[4];
    // Writes the colliders found as their places in row, in the order the cast gave them; room
    // limits how many hits may be stored.
    auto found = [&](size_t room, uint32_t mask = allLayers, Triggers triggers = Triggers::Meet) {
        std::string names;
        size_t n = physics().ray({-5, 0, 0}, {2, 0, 0}, 100, std::span(hits, room), mask, triggers);
        for (size_t i = 0; i < n; ++i) names += char('0' + (std::find(row, row + 3, hits[i].collider.get()) - row));
        return names;
    };
    EXPECT_EQ(found(4), "012");
    // The middle sphere begins at 1.5, which is 6.5 from the start. The direction given has length
    // 2, so this also shows that distance isn't counted in lengths of it. It reads what found(4)
    // left in hits and must stay ahead of the next cast.
    EXPECT_NEAR(hits[1].distance, 6.5, 1e-5);
    // With too little room the nearest hits are the ones kept.
    EXPECT_EQ(found(2), "01");
    EXPECT_EQ(found(1), "0");
    EXPECT_EQ(found(4, 0b110), "12");
    EXPECT_EQ(found(4, 0b110, Triggers::Ignore), "2");
    EXPECT_EQ(physics().line({5, 0, 0}, {0, 0, 0}).collider, row[2]);
    EXPECT_EQ(physics().line({4, 0, 0}, {0, 0, 0}).collider, row[1]);  // starts inside the last one
    EXPECT_FALSE(physics().line({0, 5, 0}, {0, 5, 0}));
    row[1]->object().setLayer(7);
    EXPECT_EQ(physics().line({4, 0, 0}, {0, 0, 0}, 1 << 7).collider, row[1]);
    world().destroyNow(row[2]->object());
    // hits[2] still comes from the first cast, as the later ones found fewer. The line from 9 to 3
    // would have crossed the destroyed sphere and ends before the middle one.
    EXPECT_FALSE(hits[2].collider.get() == row[2] || physics().line({9, 0, 0}, {3, 0, 0}));
}

TEST_F(CastTest, AFloorIsHitFromBothSides) {
    make<BoxCollider>({0, 1, 0}).setSize({400, 0, 400});
    // Both rays start 3 away from the flat box and reach 5; the normal turns towards whichever
    // side the ray comes from. From a height of 7 the way would be 6, too far.
    CastHit down = physics().ray({50, 4, 3}, {0, -1, 0}, 5), up = physics().ray({50, -2, 3}, {0, 1, 0}, 5);
    EXPECT_TRUE(down.point == vec3(50, 1, 3) && down.normal == vec3(0, 1, 0));
    EXPECT_TRUE(up.point == vec3(50, 1, 3) && up.normal == vec3(0, -1, 0));
    EXPECT_FALSE(physics().ray({50, 7, 3}, {0, -1, 0}, 5));
}

TEST_F(CastTest, BoundsAndClosestPoint) {
    auto& capsule = make<CapsuleCollider>({1, 2, 3});
    capsule.transform().setLocalScale({1, 2, 1});
    // The scale of 2 along y doubles the half height from 1 to 2 and leaves the radius at 0.5.
    EXPECT_EQ(capsule.bounds(), (Bounds{{1, 2, 3}, {0.5f, 2, 0.5f}}));
    EXPECT_EQ(capsule.closestOnBounds({9, 2, 3}), vec3(1.5f, 2, 3));
    EXPECT_EQ(capsule.closestOnBounds({1, 3, 3}), vec3(1, 3, 3));
}

}  // namespace
}  // namespace engine
