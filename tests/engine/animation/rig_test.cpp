/*
 * Reads rigs from text written in the tests and checks the clips, meshes and error messages made
 * from them. The helpers take one bone's pose out of a clip, turn it into an angle, or return the
 * message of the exception that a faulty rig throws. The tests of hidden faces and volumes build
 * their shapes with Carving directly, without a rig text. No world is needed, as clips and meshes
 * are looked at as plain data.
 */
#include "engine/animation/rig.h"
#include <gtest/gtest.h>
#include "engine/animation/carving.h"

using namespace engine;

namespace {
// Moments are percents of the clip's length. Left and right legs come from one pair, and "later
// 50" lets the right one run half a round behind.
constexpr const char* text = R"(
size 2
paint Skin #a0b0c0
bone Hips 0 1 0
  box Skin  0 1 0  .4 .4 .4
  pair Leg 0 1 .1
    bar Skin 4  0 1 .1 .05 | 0 0 .1 .05
    bone Foot 0 0 .1
  bone Tail -.2 1 0  trails .1  -1 1 0

clip run 1 loop
  at         0  25   50  75
  Hips y     0  .1    0  .1
  Leg swing 40   0  -40   0  later 50
  Leg tilt  10
  call 50 Step
clip slow 2 loop like run
  Hips y     1
clip wink .5 part
  at   0 100
  Tail turn 0> 90
)";

Pose pose(const Clip& clip, std::string_view bone, float time) {
    // Paths are compared by their end, so "Hips" finds the hips alone while Hips/LegLeft needs
    // "LegLeft". The first match wins.
    for (auto& track : clip.tracks())
        if ((*clip.objects())[track.object].ends_with(bone)) return track.at(time * Clip::rate);
    ADD_FAILURE() << clip.name() << " doesn't move " << bone;
    return {};
}
// Brings the angle into -180 to 180, so that 350 reads as -10.
float swing(const Pose& pose) { return std::remainder(eulerAngles(pose.rotation).z, 360.f); }

std::string mistake(const std::string& text) {
    try {
        Rig rig(text, "rigs/Test.txt");
        // Asks for each clip and the mesh too, so that a mistake that shows only when they are
        // built is caught as well.
        for (auto& clip : rig.clips("")) rig.clip(clip);
        rig.mesh("", "body");
    } catch (const std::exception& e) {
        return e.what();
    }
    return "";
}

TEST(Rig, ClipsMoveBothSidesOfTheFigure) {
    Rig rig(text, "rigs/Test.txt");
    auto run = rig.clip("run");
    EXPECT_TRUE(run->loop());
    EXPECT_FLOAT_EQ(run->events().at(0).time, 0.5f);
    EXPECT_NEAR(swing(pose(*run, "LegLeft", 0)), 40, 0.01f);
    // The right leg is half a round behind, so it starts with the value of moment 50.
    EXPECT_NEAR(swing(pose(*run, "LegRight", 0)), -40, 0.01f);
    EXPECT_NEAR(swing(pose(*run, "LegRight", 0.5f)), 40, 0.01f);
    EXPECT_NEAR(std::remainder(eulerAngles(pose(*run, "LegRight", 0.25f).rotation).x, 360.f), -10, 0.01f);  // outwards too
    // The bone stands at 1 and rises by .1; size 2 makes it 2.2.
    EXPECT_NEAR(pose(*run, "Hips", 0.25f).position.y, 2.2f, 0.01f);    // in units of the game
    EXPECT_NEAR(pose(*run, "Hips", 0.999f).position.y, 2, 0.02f);     // the loop closes
    // The clip doesn't name the foot, but it gets a track with its rest pose: 1 below the leg,
    // doubled.
    EXPECT_EQ(pose(*run, "FootLeft", 0.3f).position, vec3(0, -2, 0));  // the whole figure takes part

    auto slow = rig.clip("slow");
    // One second is half of this longer clip, and the swing there is the -40 taken over from run.
    EXPECT_NEAR(swing(pose(*slow, "LegLeft", 1)), -40, 0.01f);
    EXPECT_NEAR(pose(*slow, "Hips", 0.5f).position.y, 4, 1e-4f);
    EXPECT_TRUE(slow->events().empty());

    auto wink = rig.clip("wink");
    ASSERT_EQ(wink->tracks().size(), 1u);
    EXPECT_NEAR(eulerAngles(pose(*wink, "Tail", 0.25f).rotation).y, 45, 1);
}

TEST(Rig, APlantedFootStandsWhateverTheHipsDo) {
    Rig rig(R"(
size 2
bone Hips 0 1 0
  bone Thigh 0 1 .1
    bone Shin .05 .55 .1
      bone Foot 0 .1 .1
        touch .1 0 .1
  bone Tail -.2 1 0
clip walk 1 loop
  at           0  20  50  75
  Hips y       0 -.1   0 -.1
  Hips tilt   10   . -10   .
  Thigh swing 10
  Foot planted 100
  Foot x     .2>   . -.2   0
  Foot y       0   .   0  .2
clip wide 1 part
  Hips z      .1
)", "rigs/Test.txt");
    auto walk = rig.clip("walk");
    // The foot goes from .2 to -.2 in half the clip: 0.4 times size 2, in half a second, is 1.6 a
    // second.
    EXPECT_NEAR(walk->pace(), 2 * 0.4f / 0.5f, 0.01f);
    for (float time : {0.1f, 0.2f, 0.3f, 0.4f}) {
        vec3 place{0};
        // Carries the foot's origin up through its parents into the space of the figure; the order
        // from foot to hips matters.
        for (const char* bone : {"Foot", "Shin", "Thigh", "Hips"}) {
            const Pose at = pose(*walk, bone, time);
            place = at.position + at.rotation * place;
        }
        // The figure walks on the spot, so a foot that stands must slide back at exactly the pace,
        // from x 0.4 to -0.4, while height and side stay the same.
        EXPECT_LT(glm::distance(place, vec3(0.4f - walk->pace() * time, 0.2f, 0.2f)), 0.01f) << time;
    }
    EXPECT_EQ(rig.clip("wide")->tracks().at(0).given, 0b111);  // it turns nothing
    EXPECT_NE(mistake("size 1\nbone Hips 0 1 0\nclip stand 1\n  Hips planted 100\n").find("no foot"), std::string::npos);
}

TEST(Rig, TrailingBonesLagBehind) {
    Rig rig(text, "rigs/Test.txt");
    auto run = rig.clip("run");
    // While the hips go up, the far end of the tail hangs down behind; the tail points to -x, so that is a swing up.
    EXPECT_GT(swing(pose(*run, "Tail", 0.15f)), 2);
    // Here the hips come down from their height at 25, so the end of the tail is still up.
    EXPECT_LT(swing(pose(*run, "Tail", 0.42f)), -2);
}

TEST(Rig, HiddenFacesAreLeftOut) {
    Carving carving;
    Paint paint{{1, 2, 3, 255}};
    carving.box({0, 0, 0}, {2, 2, 2}, paint);
    vec3 bones[] = {vec3(0), vec3(0)};
    EXPECT_EQ(carving.mesh(bones, 1).triangles(), 12);
    carving.box({0, 0.5f, 0}, {1, 0.5f, 1}, paint);
    EXPECT_EQ(carving.mesh(bones, 1).triangles(), 12);  // wholly inside
    // Reaches from 0.5 to 1.5 while the first box ends at 1: its bottom is covered, and the five
    // other faces add 10 triangles.
    carving.box({0, 1, 0}, {1, 1, 1}, paint);
    EXPECT_EQ(carving.mesh(bones, 1).triangles(), 22);  // only its bottom is hidden
    carving.setBone(1);
    carving.box({0, 0, 0}, {1, 1, 1}, paint);
    EXPECT_EQ(carving.mesh(bones, 1).triangles(), 34);  // another bone may move away

}

TEST(Rig, VolumesShowTheirOutsideAlsoWhenMirrored) {
    Paint paint{{1, 2, 3, 255}};
    Carving::Ring rings[] = {{-1, 0.5f, 0.4f}, {0, 1, 1}, {1, 0, 0, 0.2f}};
    Carving::Joint joints[] = {{{3, 0, 0}, 0.2f}, {{4, 0.5f, 0.5f}, 0.1f}, {{4, 2, 0}, 0}};
    // The corner at (1, 0.5) is a dent, so the plate must cope with an outline that is not convex.
    // Its area is 3.
    vec2 outline[] = {{0, 0}, {2, 0}, {1, 0.5f}, {2, 2}, {0, 2}};
    auto volumeOf = [&](int which, float side) {
        Carving carving;
        mat4 frame(1);
        // A side of -1 mirrors the shape in z, which reverses the winding of its triangles unless
        // the carving turns them back.
        frame[2][2] = side;
        carving.setFrame(frame);
        if (which == 0) carving.loft(rings, 6, paint);
        if (which == 1) carving.bar(joints, 5, paint, 0.5f, 30);
        if (which == 2) carving.plate(outline, 0.1f, paint, paint);
        if (which == 3) carving.box({1, 1, 1}, {1, 1, 1}, paint, 0.5f, 0.5f);
        vec3 bone(0);
        MeshData data = carving.mesh({&bone, 1}, 1);
        float volume = 0;
        for (size_t i = 0; i < data.indices.size(); i += 3) {
            auto p = [&](size_t k) { return data.vertices[data.indices[i + k]].position; };
            // Signed volume of the tetrahedron between the origin and the triangle. The sum is
            // positive only if the faces look outwards.
            volume += glm::dot(p(0), glm::cross(p(1), p(2))) / 6;
        }
        return volume;
    };
    for (int which = 0; which < 4; ++which) {
        EXPECT_GT(volumeOf(which, 1), 0.01f) << which;
        EXPECT_NEAR(volumeOf(which, -1), volumeOf(which, 1), 1e-4f) << which;
    }
    EXPECT_NEAR(volumeOf(2, 1), 0.3f, 1e-4f);
    // A unit box whose top is half as wide both ways: (1 + 0.25 + 0.5) / 3.
    EXPECT_NEAR(volumeOf(3, 1), 7 / 12.f, 1e-4f);
}

TEST(Rig, MistakesNameTheirLine) {
    EXPECT_EQ(mistake(text), "");
    // Lines count from 1, and the message names the line of the wrong word, not that of its bone
    // or clip.
    const std::pair<const char*, const char*> cases[] = {
        {"bone Hips 0 1", "rigs/Test.txt:1: a number is missing"},
        {"bone Hips 0 1 0\n  ball Skin 1", "rigs/Test.txt:2: no such colour: Skin"},
        {"bone A 0 1 0\n  bone A 0 1 0", "rigs/Test.txt:2: a second bone with the name A"},
        {"bone A 0 1 0\nclip c 1\n  at 0 50\n  A y 1 2 3", "rigs/Test.txt:4: 2 moments, but 3 values"},
        {"bone A 0 1 0\nclip c 1\n  B y 1", "rigs/Test.txt:3: no such bone: B"},
        {"clip c 1 like d", "rigs/Test.txt:1: no such clip: d"},
    };
    for (auto& [wrong, expected] : cases) EXPECT_EQ(mistake(wrong), expected);
}
}  // namespace
