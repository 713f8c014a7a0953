/*
 * Checks how places, turns and scales pass down a chain of three objects, and what happens when
 * the chain is changed. Tests set local or world values at one link and read them at another,
 * mostly with a small tolerance because the numbers go through rotations. The last test follows
 * the shared list in which watched transforms report that they have moved.
 */
#include "engine/enginetest.h"

namespace engine {
namespace {

class TransformTest : public EngineTest {
protected:
    static bool near(vec3 a, vec3 b) { return glm::length(a - b) < 1e-4f; }
    // Members are built in this order, so each parent exists before its child.
    SceneObject& root = world().create("Root");
    SceneObject& arm = world().create("Arm", &root);
    SceneObject& hand = world().create("Hand", &arm);
};

TEST_F(TransformTest, WorldFollowsWhatIsAbove) {
    root.transform().place({10, 0, 0}, euler({0, 90, 0}));
    arm.transform().setLocalScale(2);
    hand.transform().setLocalPosition({0, 1, 3});
    // From the inside out: (0, 1, 3) doubled is (0, 2, 6), turned by 90 degrees (6, 2, 0), and
    // moved by 10 it is (16, 2, 0).
    EXPECT_TRUE(near(hand.transform().position(), {16, 2, 0}));
    EXPECT_TRUE(near(hand.transform().forward(), {1, 0, 0}) && near(hand.transform().scale(), vec3(2)));
    EXPECT_TRUE(near(arm.transform().toLocal({16, 2, 0}), {0, 1, 3}));
    uint32_t version = hand.transform().version();
    EXPECT_EQ(hand.transform().version(), version);
    root.transform().setPosition({0, 0, 0});
    // Only the root was moved, but the version of what hangs below it must change as well.
    EXPECT_NE(hand.transform().version(), version);
    hand.transform().setPosition({1, 2, 3});
    EXPECT_TRUE(near(hand.transform().position(), {1, 2, 3}));
    hand.transform().lookAt({1, 2, -9});
    EXPECT_TRUE(near(hand.transform().eulerAngles(), {0, 180, 0}));
}

TEST_F(TransformTest, ParentsWithAndWithoutTheWorldPlace) {
    root.transform().place({10, 0, 0}, euler({0, 90, 0}));
    arm.transform().setLocalScale(2);
    hand.transform().setLocalPosition({0, 1, 3});
    // By default the place in the world is kept and the local values are worked out anew; without
    // a parent the two are the same.
    hand.setParent(nullptr);
    EXPECT_TRUE(near(hand.transform().localPosition(), {16, 2, 0}) && near(hand.transform().localScale(), vec3(2)));
    hand.setParent(&arm);
    EXPECT_TRUE(near(hand.transform().localPosition(), {0, 1, 3}) && near(hand.transform().localScale(), vec3(1)));
    // With false the local numbers stay instead, so the hand jumps: without the arm's doubling it
    // lands at 10 + 3.
    hand.setParent(&root, false);
    EXPECT_TRUE(near(hand.transform().localPosition(), {0, 1, 3}) && near(hand.transform().position(), {13, 1, 0}));
    arm.transform().setLocalScale(0);  // a closed panel
    hand.setParent(&arm);
    hand.transform().setPosition({5, 5, 5});
    vec3 p = hand.transform().localPosition();
    // A scale of 0 can't be divided out again. Comparing p with itself fails if it holds a NaN.
    EXPECT_TRUE(p == p && hand.transform().localScale() == vec3(1));
}

TEST_F(TransformTest, SiblingsAndSearch) {
    SceneObject& second = world().create("Arm", &root);
    SceneObject& last = world().create("Last", &root);
    last.setSiblingIndex(0);
    EXPECT_TRUE(arm.siblingIndex() == 1 && second.siblingIndex() == 2);
    last.setParent(&root);  // the same parent: nothing changes
    EXPECT_EQ(last.siblingIndex(), 0);
    // An index past the end is taken as the last place, 2 of three children.
    last.setSiblingIndex(99);
    EXPECT_EQ(last.siblingIndex(), 2);
    world().create("Finger", &second);
    // Two children are called Arm, and the search has to try the second when the first has no
    // Finger. A bare name finds direct children only.
    EXPECT_TRUE(root.find("Arm/Finger") && root.find("Arm/Hand") == &hand && !root.find("Hand"));
    EXPECT_EQ(hand.path(), "/Root/Arm/Hand");
}

TEST_F(TransformTest, WatchedOnesReportThatTheyMoved) {
    auto& moved = Transform::moved();
    // Reads the world matrix before emptying the list, so the hand is up to date when the next
    // change comes.
    auto take = [&] {
        hand.transform().world();
        return std::exchange(moved, {}).size();
    };
    moved.clear();
    hand.transform().watch();
    EXPECT_EQ(take(), 1u);
    arm.transform().setLocalScale(2);
    root.transform().setPosition({1, 2, 3});
    // Two changes above the hand without a read between them count as one report.
    EXPECT_EQ(take(), 1u);
    hand.setLayer(5);
    hand.setParent(&root);
    // The hand is the only one watched here, so the list may name the same transform more than
    // once.
    EXPECT_GE(take(), 2u);
    EXPECT_EQ(take(), 0u);
}

}  // namespace
}  // namespace engine
