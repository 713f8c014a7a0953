// Rigs as templates: the object tree that a rig becomes, and the rigs of the game themselves.
#include <filesystem>
#include <fstream>
#include <set>
#include <unistd.h>
#include "engine/animation/animation.h"
#include "engine/animation/rig.h"
#include "engine/enginetest.h"
#include "engine/physics/physics.h"
#include "engine/physics/rigidbody.h"
#include "engine/render/render.h"
#include "engine/render/skinnedrenderer.h"

using namespace engine;

namespace {
class FiguresTest : public EngineTest {
protected:
    // Rigs and templates name components such as RigidBody and Animation in their text, so these
    // types must be described before one is made. A filled slot means that an earlier test has
    // done it. The folder is set each time because the first test leaves it pointing at a
    // directory that it has removed.
    FiguresTest() {
        if (!typeSlot<Collider>) describePhysics(types);
        if (!typeSlot<Animation>) describeAnimation(types);
        if (!typeSlot<Renderer>) describeRender(types);
        Resources::setFolder("assets");
    }
};

// Size 2 doubles the lengths, and pair makes a left and a right arm, mirrored in z. Guard changes
// the colour, leaves out the bracelet and gets a shield in the right arm; Thief puts a slower wave
// in place of the common one.
constexpr const char* rig = R"(
size 2
paint Skin #a0b0c0
bone Hips 0 1 0
  box Skin  0 1 0  .4 .4 .4
  pair Arm 0 1 .2
    bar Skin 4  0 1 .2 .05 | 0 .5 .2 .05
    zone HandZone sphere 0 .5 .2 .1  layer 10
      <RigidBody kinematic="true"/>
    part Bracelet
      box Skin  0 .7 .2  .2 .02 .2
clip wave 1 loop
  ArmLeft swing 90
default wave
figure Guard
  paint Skin #102030
  without Bracelet
  in ArmRight
    bone Shield 0 .5 -.2
      loose box 0 .5 -.2  .1 .4 .4
      mesh shield
        disc Skin .05 6 .2
  <Animation/>
figure Thief
  clip wave 2 loop
    ArmLeft swing 180
)";

// Writes the rig to a folder of its own and loads it through a template that uses the figure, then
// checks zones, meshes, overrides and what happens with unknown names.
TEST_F(FiguresTest, ARigIsATemplateLikeAnyOther) {
    // The process id keeps test runs at the same time out of each other's files.
    std::string folder = testing::TempDir() + "rigs" + std::to_string(getpid());
    std::filesystem::create_directories(folder + "/rigs/Folk");
    std::ofstream(folder + "/rigs/Folk/Test.txt") << rig;
    Resources::setFolder(folder);
    // Only the left zone moves to layer 11; the right one keeps the rig's 10, so the two casts
    // below can tell them apart by their masks.
    auto enemy = Template::parse(R"(<object name="Enemy" position="10 0 0">
  <use template="Rigs/Folk/Test/Guard" name="model"><at path="Hips/ArmLeft/HandZoneLeft" layer="11"/></use>
</object>)", "test.xml");
    SceneObject& made = enemy->make();
    SceneObject& model = *made.find("model");
    // Poses the default wave before the cast, or the left arm would still hang.
    animateAll();

    // The arm points forwards, and a cast meets the zone there in the same frame.
    CastHit hit = physics().line({11, 5, 0.4f}, {11, 0, 0.4f}, 1u << 11);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit.collider->object().name(), "HandZoneLeft");
    // The arm turns at height 2 and the zone is 1 in front of it, with radius 0.2: a line from
    // above meets it at 2.2.
    EXPECT_NEAR(hit.point.y, 2.2f, 1e-4f);
    EXPECT_TRUE(hit.collider->get<RigidBody>());
    // The hanging zone has its middle at height 1, so a line from 0 to 1.5 crosses it.
    EXPECT_TRUE(physics().line({10, 0, -0.4f}, {10, 1.5f, -0.4f}, 1u << 10));  // the right arm hangs

    auto* body = model.find("body")->get<SkinnedRenderer>();
    auto* shield = model.find("Hips/ArmRight/Shield/shield")->get<SkinnedRenderer>();
    EXPECT_EQ(body->bones.at(1).get(), &model.find("Hips/ArmLeft")->transform());
    EXPECT_EQ(body->mesh->data().vertices.at(0).color, (Color32{0x10, 0x20, 0x30, 255}));
    // 12 for the box of the hips, and for each arm four sides of two triangles and two ends of
    // two.
    EXPECT_EQ(body->mesh->data().triangles(), 12 + 2 * 12);  // no bracelets
    // A disc with six corners: four triangles for each face and two for each of the six edges.
    EXPECT_EQ(shield->mesh->data().triangles(), 2 * 4 + 6 * 2);
    // The rig names no RigidBody for the shield; it comes with the loose box.
    EXPECT_TRUE(model.find("Hips/ArmRight/Shield")->get<RigidBody>()->kinematic());

    SceneObject& thief = Resources::load<Template>("Rigs/Folk/Test/Thief")->make();
    EXPECT_FLOAT_EQ(thief.get<Animation>()->state("wave")->length(), 2);  // a clip of its own
    EXPECT_FALSE(thief.find("Hips/ArmRight/Shield"));
    EXPECT_FALSE(Resources::load<Template>("Rigs/Folk/Test/Nobody"));
    EXPECT_FALSE(Resources::load<Template>("Rigs/Nowhere"));
    world().destroyNow(made);
    world().destroyNow(thief);
    enemy.reset();
    std::filesystem::remove_all(folder);
}

// Every figure loads, moves, and keeps to 600 triangles, the lords of the dead to 800; so does each of the bows of which he holds one. A
// map's land may have more, also where eyes blink in it.
TEST_F(FiguresTest, RigsOfTheGame) {
    int figures = 0;
    for (auto& file : std::filesystem::recursive_directory_iterator("assets/rigs", std::filesystem::directory_options::follow_directory_symlink)) {
        if (file.path().extension() != ".txt") continue;
        // The path under the rigs folder without its ending is the resource name:
        // assets/rigs/Folk/Test.txt gives Folk/Test.
        std::string path = std::filesystem::relative(file.path(), "assets/rigs").replace_extension().string();
        for (auto& name : Resources::load<Rig>(path)->figures()) {
            // An empty name stands for the rig itself, which is loaded without a last part in the
            // path.
            SceneObject& figure = Resources::load<Template>("Rigs/" + path + (name.empty() ? "" : "/" + name))->make();
            std::vector<SkinnedRenderer*> renderers;
            figure.getAllInChildren(renderers);
            int triangles = 0;
            for (auto* r : renderers) {
                const int own = r->mesh ? r->mesh->data().triangles() : 0;
                // A bow has its own limit and stays out of the figure's sum.
                if (r->object().name().starts_with("Bow")) EXPECT_LE(own, 600) << path << " " << r->object().name();
                else triangles += own;
            }
            EXPECT_GT(triangles, 0) << path << " " << name;
            auto* animation = figure.get<Animation>();
            bool moves = !animation->states().empty() && !path.ends_with("Giant");  // else it is a piece of land
            EXPECT_LE(triangles, !moves ? 12000 : path.ends_with("King") ? 800 : 600) << path << " " << name;
            // Nothing is compared here: it is enough that each clip can be built and posed on this
            // figure.
            for (auto& state : animation->states()) {
                animation->play(state->name());
                animation->sample();
            }
            ++figures;
            world().destroyNow(figure);
        }
    }
    // Without this the test would also pass on an empty folder.
    EXPECT_GE(figures, 5);
}

// The game waits for these actions: without one of them an enemy stays for ever, or never falls.
TEST_F(FiguresTest, GoblinClipsCallWhatTheGameWaitsFor) {
    // Clips and the actions that each must call. It is checked in this direction only: a clip may
    // call more, and the order and moments don't matter.
    const std::pair<const char*, std::set<std::string>> wanted[] = {
        {"scout_run", {"OnFootStep"}}, {"limp", {"OnFootStep"}}, {"shield_walk", {"OnFootStep"}},
        {"death_head3", {"DestroyEnemy"}}, {"goblin_tar_slide", {"DestroyEnemy"}},
        {"tower_in1_burn", {"OnTurnBlack", "DestroyEnemy"}}, {"tower_in2_burn", {"OnTurnBlack", "DestroyEnemy"}},
        {"tower_in3", {"OnShooterKill"}}, {"sentry_attack", {"OnEnemyHitsSentry"}},
    };
    auto rig = Resources::load<Rig>("Goblin");
    for (auto& [name, actions] : wanted) {
        auto clip = rig->clip(name);
        // Stops the test here, since the next lines read the clip.
        ASSERT_TRUE(clip) << name;
        std::set<std::string> called;
        for (auto& event : clip->events()) called.insert(event.action);
        for (auto& action : actions) EXPECT_TRUE(called.contains(action)) << name << " never calls " << action;
    }
}
}  // namespace
