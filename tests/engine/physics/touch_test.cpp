/*
 * Plays scenes frame by frame and compares, word for word, what components were told about touches
 * and hits. Missile writes each call into one shared trace, and next() runs a single step and
 * takes the trace away, so an entry left unread would turn up in the following check. TouchTest
 * moves triggers by hand, and the first step after placing them fixes where their way begins.
 * BodyTest adds a floor and bodies that fall, rest and get pushed.
 */
#include "physicstest.h"

namespace engine {
namespace {

// "M>Wall " is a touch, "Crate*Floor9 " a hit with its speed; the order of entries is the order of
// the calls.
std::string trace;
std::string taken() { return std::exchange(trace, ""); }

class Missile : public Component {
public:
    static void describe(Types& types) { types.add<Missile, Component>("Missile"); }
    bool ends = false;
    void onTouch(Collider& other) override {
        trace += object().name() + ">" + other.object().name() + " ";
        // Destroys its own object in the middle of being told, so the names have to be written
        // down before.
        if (ends) world().destroyNow(object());
    }
    // The speed loses its fraction, so small differences in the simulation don't change the text.
    void onHit(Collider& other, float speed) override { trace += object().name() + "*" + other.object().name() + std::to_string(int(speed)) + " "; }
};

class TouchTest : public PhysicsTest {
protected:
    TouchTest() {
        describe<Missile>();
        // The trace outlives a test; what a failed one left behind would spoil the first check
        // here.
        taken();
    }
    template <class C>
    C& named(const char* name, vec3 position, SceneObject* parent = nullptr) {
        C& c = make<C>(position, parent);
        c.object().setName(name);
        return c;
    }
    Missile& missile(const char* name, vec3 position) {
        auto& c = named<SphereCollider>(name, position);
        c.setRadius(0.1f);
        c.setTrigger(true);
        return c.object().add<Missile>();
    }
    static std::string next() {
        step();
        return taken();
    }
};

TEST_F(TouchTest, OnceForEachPairAndAlongTheWholeWay) {
    named<BoxCollider>("Wall", {0, 0, 0}).setSize({0.1f, 4, 4});
    named<CapsuleCollider>("Pole", {5, 0, 0});
    Missile& m = missile("M", {-3, 0, 0});
    // Nothing has moved yet; this step makes -3 the start of the way.
    EXPECT_EQ(next(), "");
    m.transform().setPosition({8, 0, 0});  // through both in one step: in the order of its way
    EXPECT_EQ(next(), "M>Wall M>Pole ");
    EXPECT_EQ(next(), "");
    // At 8 it had left both, so coming back to the pole is a new touch.
    m.transform().setPosition({5, 0, 0});
    EXPECT_EQ(next(), "M>Pole ");
    m.transform().setPosition({5, 0.5f, 0});
    EXPECT_EQ(next(), "");  // still the same touch
    m.object().setActive(false);
    m.transform().setPosition({0, 0, 0});
    m.object().setActive(true);  // a new flight: the way to its start doesn't count
    EXPECT_EQ(next(), "M>Wall ");
    // With time standing still nobody is told, although the missile now lies in the pole.
    time.scale = 0;
    m.transform().setPosition({5, 0, 0});
    EXPECT_EQ(next(), "");
}

TEST_F(TouchTest, MissesByALittle) {
    auto& box = named<BoxCollider>("Box", {0, 0, 0});
    box.transform().setEulerAngles({0, 45, 0});  // reaches to 0.707 along x
    // With its radius of 0.1 the missile needs to come within 0.807 of the middle, so at 0.82 it
    // just passes.
    Missile& m = missile("M", {0.82f, 0, -5});
    step();
    m.transform().setPosition({0.82f, 0, 5});
    EXPECT_EQ(next(), "");
    // The way slants from 0.82 to 0.78 and is at 0.80 when level with the box, just near enough.
    m.transform().setPosition({0.78f, 0, -5});
    EXPECT_EQ(next(), "M>Box ");
    box.transform().setPosition({0, 0, -20});  // the other one may be the one that moves
    // On its way to -20 the box may sweep over the missile. Two steps and taken() clear that away,
    // so the next check sees the way back alone.
    step(2);
    taken();
    box.transform().setPosition({0, 0, 20});
    EXPECT_EQ(next(), "M>Box ");
}

TEST_F(TouchTest, LayersBodiesAndBothSides) {
    layers().setTouch(1, 2, false);
    Missile &a = missile("A", {0, 0, 0}), &b = missile("B", {0, 0.05f, 0});
    EXPECT_EQ(next(), "A>B B>A ");
    // A new layer that may still touch the other one doesn't begin a new touch.
    a.object().setLayer(1);
    EXPECT_EQ(next(), "");
    b.object().setLayer(2);
    // Layers 1 and 2 don't touch, so this step ends the pair. Once B is on layer 3 they meet anew
    // without having moved.
    next();
    b.object().setLayer(3);
    EXPECT_EQ(next(), "A>B B>A ");  // they had parted

    SceneObject& enemy = world().create("Enemy");
    enemy.transform().setPosition({50, 0, 0});
    enemy.add<RigidBody>().setKinematic(true);
    // The listener sits on the object with the body, while the colliders are on its children.
    enemy.add<Missile>();
    named<SphereCollider>("Head", {0, 1, 0}, &enemy).setTrigger(true);
    named<SphereCollider>("Chest", {0, 0.5f, 0}, &enemy).setTrigger(true);
    EXPECT_EQ(next(), "");  // parts of one body don't touch each other
    // Head reaches up to 1.5 and Chest to 1, so a missile of radius 0.1 at 1.6 comes near enough
    // to Head alone.
    a.transform().setPosition({50, 1.6f, 0});
    a.ends = true;
    EXPECT_EQ(next(), "A>Head ");  // gone before the other side was told
    b.transform().setPosition({50, 1.55f, 0});
    EXPECT_EQ(next(), "B>Head Enemy>B ");  // the body's object is told for its parts
}

TEST_F(TouchTest, OnlyTriggersTouch) {
    Missile& m = missile("M", {0, 0, 0});
    // Two solid colliders that overlap give no touch. One trigger in the pair is enough, and it
    // need not be the missile's own.
    m.get<Collider>()->setTrigger(false);
    auto& wall = named<BoxCollider>("Wall", {0, 0, 0});
    EXPECT_EQ(next(), "");
    wall.setTrigger(true);
    EXPECT_EQ(next(), "M>Wall ");
}

// ---- loose bodies

class BodyTest : public TouchTest {
protected:
    // The floor has no thickness, so a falling body could slip through if its way between two
    // steps were ignored.
    BodyTest() { named<BoxCollider>("Floor", {0, 0, 0}).setSize({100, 0, 100}); }
    RigidBody& crate(const char* name, vec3 position) {
        auto& c = named<BoxCollider>(name, position);
        c.setSize(vec3(0.4f));
        return c.object().add<RigidBody>();
    }
};

TEST_F(BodyTest, FallsHitsAndComesToRest) {
    RigidBody& body = crate("Crate", {0, 5, 0});
    body.object().add<Missile>();
    // 30 steps of 1/60 s are half a second: a speed of 9.81 / 2 and a fall of 9.81 / 8, about
    // 1.23.
    step(30);
    EXPECT_NEAR(body.velocity().y, -9.81f / 2, 0.1f);
    EXPECT_NEAR(body.transform().position().y, 5 - 9.81f / 8, 0.1f);
    step(40);
    // The crate's middle falls 4.8, from 5 to 0.2, which takes about 59 steps and ends at some 9.7
    // per second, written as 9. Settling afterwards must not count as further hits.
    EXPECT_EQ(taken(), "Crate*Floor9 ");
    step(200);
    EXPECT_EQ(taken(), "");
    EXPECT_TRUE(body.sleeping());
    EXPECT_NEAR(body.transform().position().y, 0.2f, 0.01f);
    EXPECT_EQ(physics().ray({0, 3, 0}, {0, -1, 0}, 5).collider, body.get<Collider>());

    body.transform().setPosition({3, 5, 0});  // moved by hand: falls again from there
    step(90);
    EXPECT_EQ(taken(), "Crate*Floor9 ");
    EXPECT_NEAR(body.transform().position().x, 3, 0.1f);
    // A kinematic body stays where it is put, in the air too.
    body.setKinematic(true);
    body.transform().setPosition({0, 5, 0});
    step(10);
    EXPECT_EQ(body.transform().position(), vec3(0, 5, 0));
    body.setKinematic(false);
    body.setDetectsCollisions(false);
    step(120);
    // Without collisions nothing holds it: two seconds of falling lead to about -14.6.
    EXPECT_LT(body.transform().position().y, -5);
}

TEST_F(BodyTest, SlowMotionTakesTheSameWay) {
    RigidBody& body = crate("Crate", {0, 5, 0});
    time.scale = 0.1f;
    // 300 steps at a tenth of the speed are again half a second, so the fall must match the one at
    // full speed.
    step(300);
    EXPECT_NEAR(body.transform().position().y, 5 - 9.81f / 8, 0.1f);
    time.scale = 0;
    vec3 place = body.transform().position();
    step(10);
    EXPECT_EQ(body.transform().position(), place);
}

TEST_F(BodyTest, PushesAndExplosions) {
    RigidBody &near = crate("Near", {1, 0.2f, 0}), &far = crate("Far", {-8, 0.2f, 0}), &out = crate("Out", {0, 0.2f, 12});
    // Lets the crates come to rest first, so what is measured next comes from the explosion alone.
    step(150);
    // The radius is 10: Near and Far are inside it, Out at 12 is not. The push shows in the
    // velocity at once, without a step.
    for (RigidBody* b : {&near, &far, &out}) b->addExplosion(400, {0, 0, 0}, 10, 1);
    EXPECT_GT(near.velocity().x, 2);
    EXPECT_GT(near.velocity().y, 2);
    EXPECT_LT(far.velocity().x, 0);
    EXPECT_LT(glm::length(far.velocity()), glm::length(near.velocity()) / 2);
    EXPECT_EQ(out.velocity(), vec3(0));
    EXPECT_GT(glm::length(near.spin()), 10);
    near.setVelocity({0, 0, 0});
    near.addForce({0, 60, 0});  // for one step of 1/60 s
    // 60 for 1/60 s gives a speed of 1 to a mass of 1.
    EXPECT_NEAR(near.velocity().y, 1, 1e-4f);
}

// As when something breaks apart: pieces leave their parent, lie on another layer, loosen and are pushed.
TEST_F(BodyTest, PiecesOfABrokenThing) {
    // Layer 12 touches nothing but layer 11, the floor's. The pieces overlap from the start and
    // would otherwise push each other apart.
    for (int other = 0; other < 32; ++other) layers().setTouch(12, other, other == 11);
    world().find("Floor")->setLayer(11);
    SceneObject& shield = world().create("Shield");
    shield.transform().place({0, 2, 0}, euler({0, 30, 20}));
    std::vector<RigidBody*> pieces;
    for (int i = 0; i < 20; ++i) {
        // Five in a row and four rows, 0.1 apart: piece 7 lies at (0.2, 0.1).
        auto& c = named<BoxCollider>("Piece", {0.1f * float(i % 5), 0.1f * float(i / 5), 0}, &shield);
        c.setSize({0.3f, 0.1f, 0.05f});
        // The collider's middle is away from the object's origin, which is why the height is later
        // taken from the bounds.
        c.setCenter({0, 0.1f, 0});
        c.enable(false);
        pieces.push_back(&c.object().add<RigidBody>());
        pieces.back()->setKinematic(true);
    }
    step(3);
    for (auto* p : pieces) {
        vec3 before = p->transform().position();
        p->get<Collider>()->enable(true);
        p->object().setParent(nullptr);
        p->object().setLayer(12);
        p->setKinematic(false);
        // Leaving the turned parent must not move the piece in the world.
        EXPECT_LT(glm::distance(p->transform().position(), before), 1e-5f);
        p->addExplosion(100, shield.transform().position(), 100);
    }
    step(400);
    for (auto* p : pieces) {
        EXPECT_TRUE(p->sleeping());
        float height = p->get<Collider>()->bounds().center.y;
        // Half the thickness is 0.025 and half the length 0.15, so a piece lying on any of its
        // sides fits in between.
        EXPECT_TRUE(height > 0.01f && height < 0.2f) << height;
    }
    world().destroyNow(pieces[3]->object());
    pieces[4]->object().setActive(false);
    // Has to get through with one sleeping body destroyed and another switched off.
    step();
}

}  // namespace
}  // namespace engine
