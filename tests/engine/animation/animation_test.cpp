/*
 * Plays small clips on a figure of three nested objects and checks the poses, the event calls and
 * the states that come of it. The fixture gives the figure four clips and a listener that writes
 * one letter for an event, so a test reads the order and number of calls from a string. Most
 * counts are in frames of a sixtieth of a second: 30 frames are half a second of a clip at normal
 * speed.
 */
#include "engine/animation/animation.h"
#include "engine/animation/drift.h"
#include "engine/enginetest.h"

using namespace engine;

namespace {
struct Ears : Component {  // hears clip events
    std::string heard;
    Ref<Animation> animation;
    void Step() { heard += 's'; }
    void Strike() {
        heard += 'x';
        // Counted outside the object as well, since the string dies with the figure when Vanish
        // destroys it.
        ++struck;
    }
    void Vanish() { world().destroyNow(object()); }
    void Cut() {
        heard += 'c';
        // Runs in the middle of the clip's own event calls, so the clip that called is cut off
        // before its later events.
        animation->play("rest");
    }
    static void describe(Types& types) {
        auto d = types.add<Ears, Component>("Ears");
        ACTION(d, Step);
        ACTION(d, Strike);
        ACTION(d, Cut);
        ACTION(d, Vanish);
    }
    inline static int struck = 0;
};

Clip::Moves rise(std::string object, float from, float to, float length) {
    return {std::move(object), "localPosition.y", {{{0, from, Curve::Way::Straight}, {length, to}}}};
}

class AnimationTest : public EngineTest {
protected:
    // The comma expressions describe a type before add() asks for it. The members are initialised
    // in the order of their declaration, so object must stay declared before body, and body before
    // arm.
    AnimationTest()
        : object(world().create("Figure")), body(world().create("Body", &object)), arm(world().create("Arm", &body)),
          animation((typeSlot<Animation> ? void() : describeAnimation(types), object.add<Animation>())), ears((describe<Ears>(), object.add<Ears>())) {
        ears.animation = &animation;
        add("run", {rise("Body", 1, 2, 1)}, true, {{0, "Step"}, {0.5f, "Step"}});
        // The second strike lies exactly at the clip's end, so it tells a hit that ran out from
        // one that was cut off.
        add("hit", {rise("Body", 5, 6, 0.5f)}, false, {{0, "Strike"}, {0.5f, "Strike"}});
        add("rest", {rise("Body", 0, 0, 1)}, true);
        add("wave", {rise("Body/Arm", 3, 3, 0.5f)}, false);
    }
    void add(std::string name, std::vector<Clip::Moves> moves, bool loop, std::vector<Clip::Event> events = {}) {
        animation.addClip(std::make_shared<Clip>(std::move(name), moves, loop, std::move(events)));
    }
    // The clock moves first, because animateAll() works with the time of the frame just begun.
    void frames(int n) {
        while (n-- > 0) {
            engine::time.beginFrame();
            animateAll();
        }
    }
    float height() { return body.transform().localPosition().y; }
    SceneObject &object, &body, &arm;
    Animation& animation;
    Ears& ears;
};

TEST_F(AnimationTest, DriftingThingsTurnOnOrSwingRoundTheirRest) {
    body.transform().setLocalEulerAngles({0, 30, 0});
    auto& drift = body.add<Drift>();
    drift.turn = {0, 0, 90};
    // The angle between the present rotation and the rest. fabs is needed because q and -q are the
    // same rotation, min because rounding above 1 would make acos return NaN.
    auto turned = [&] { return 2 * std::acos(std::min(1.f, std::fabs(glm::dot(body.transform().localRotation(), euler({0, 30, 0}))))) * degrees; };
    for (int i = 0; i < 60; ++i) frame();
    EXPECT_NEAR(turned(), 90, .2f);
    // 60 and 180 frames at 90 degrees a second make 360, a full circle back to the rest.
    for (int i = 0; i < 180; ++i) frame();
    EXPECT_NEAR(turned(), 0, .2f);

    drift.turn = vec3(0);
    drift.swing = {0, 6, 0};
    drift.seconds = 4;
    float most = 0;
    // 240 frames are one whole swing of 4 seconds, so the widest angle is met on the way and the
    // end is at rest again.
    for (int i = 0; i < 240; ++i) {
        frame();
        most = std::max(most, turned());
    }
    EXPECT_NEAR(most, 6, .1f);
    EXPECT_NEAR(turned(), 0, .2f);
}

TEST_F(AnimationTest, OneShotEndsAndKeepsItsLastPose) {
    animation.play("hit");
    frames(15);
    EXPECT_NEAR(height(), 5.5f, 0.02f);
    EXPECT_TRUE(animation.playing("hit"));
    frames(15);
    EXPECT_FALSE(animation.playing());
    body.transform().setLocalPosition({1, 6, 0});
    frames(5);
    EXPECT_EQ(body.transform().localPosition(), vec3(1, 6, 0));  // nobody moves it any more
    animation.play("hit");
    // One frame climbs 1/30, as the clip rises by 1 in half a second: 5.033.
    frames(1);
    EXPECT_NEAR(height(), 5.03f, 0.01f);  // a one-shot starts again
    EXPECT_EQ(body.transform().localPosition().x, 1);  // only y belongs to the clip
}

TEST_F(AnimationTest, EventsAreNeverSkippedAndNeverComeFromAClipThatWasCutOff) {
    animation.play("run");
    frames(60);
    EXPECT_EQ(ears.heard, "ss");
    engine::time.scale = 120;  // two seconds in one frame
    frames(1);
    // Two rounds of run in a single frame owe four steps, on top of the two heard before.
    EXPECT_EQ(ears.heard, "ssssss");
    engine::time.scale = 1;
    ears.heard.clear();
    animation.crossFade("hit");
    frames(10);
    animation.play("rest");
    frames(60);
    EXPECT_EQ(ears.heard, "x");  // the blow at its end never came
    ears.heard.clear();
    // Both events fall on the same moment, and the first one plays another clip: the second must
    // then stay out.
    add("chain", {}, false, {{0.1f, "Cut"}, {0.1f, "Strike"}});
    animation.play("chain");
    frames(20);
    EXPECT_EQ(ears.heard, "c");
    EXPECT_TRUE(animation.playing("rest"));
}

TEST_F(AnimationTest, QueueFollowsOneShotsInOrder) {
    animation.play("hit");
    Ref<AnimationState> second = animation.playQueued("hit"), third = animation.crossFadeQueued("run", 0.2f);
    // Slows down this queued state alone; the first hit still takes 30 frames.
    second->speed = 0.5f;
    EXPECT_FALSE(second->enabled);
    frames(31);
    EXPECT_TRUE(second->enabled);
    EXPECT_EQ(ears.heard, "xxx");
    // The second hit starts after about 30 frames and lasts 60. Less the fade of 12 frames, the
    // run is due near frame 78: not yet at 77, but surely by 80.
    frames(46);  // a second long at half speed; the run begins 0.2 s before its end
    EXPECT_FALSE(third->enabled);
    frames(3);
    EXPECT_TRUE(third->enabled);
    EXPECT_EQ(animation.state("run"), third.get());
    frames(12);
    EXPECT_EQ(ears.heard, "xxxsx");  // the relieved clip still strikes at its end
    EXPECT_FALSE(second);            // and its state has gone

    Ref<AnimationState> never = animation.playQueued("hit");
    frames(200);
    EXPECT_FALSE(never->enabled);  // behind a loop
    animation.stop("run");
    frames(1);
    EXPECT_TRUE(never->enabled);  // until that ends after all
    never = animation.playQueued("rest");
    animation.play("rest");
    EXPECT_FALSE(never);  // a direct play clears the queue
}

TEST_F(AnimationTest, AnActionMayDestroyTheFigure) {
    add("fall", {}, false, {{0.1f, "Vanish"}, {0.1f, "Strike"}});
    // The plain reference dangles once the figure is destroyed; a Ref can still be asked.
    Ref<Animation> gone = &animation;
    Ears::struck = 0;
    animation.play("fall");
    frames(10);
    EXPECT_FALSE(gone);
    EXPECT_EQ(Ears::struck, 0);
}

TEST_F(AnimationTest, LoopGoesOnWhenPlayedAgain) {
    animation.play("run");
    frames(30);
    animation.play("run");
    animation.crossFade("run");
    frames(1);
    // Neither call started the loop anew, or the height would be 1.017 instead of 1.517.
    EXPECT_NEAR(height(), 1 + 31 / 60.f, 0.01f);
}

TEST_F(AnimationTest, FadesAreSoftFromAnyPose) {
    animation.play("rest");
    frames(2);
    animation.stop();
    animation.state("hit")->enabled = true;
    animation.state("hit")->setNormalizedTime(1);
    animation.sample();
    EXPECT_FLOAT_EQ(height(), 6);  // at once
    animation.state("hit")->enabled = false;
    frames(3);
    EXPECT_FLOAT_EQ(height(), 6);
    float before = height();
    // No clip is playing to fade from, so the fade must start from the pose as it stands. A jump
    // would show as a step of 6; spread evenly over 20 frames it is 0.3 each.
    for (int i = 0; i < 20; ++i) {
        animation.crossFade("rest");  // asked for every frame, and yet it arrives
        frames(1);
        EXPECT_LE(height(), before);
        EXPECT_LT(before - height(), 0.6f);
        before = height();
    }
    EXPECT_FLOAT_EQ(height(), 0);
}

TEST_F(AnimationTest, LayersWeightsAndAddition) {
    add("lean", {rise("Body", 10, 10, 1), rise("Body/Arm", 10, 10, 1)}, true);
    animation.play("rest");
    AnimationState& lean = *animation.state("lean");
    lean.layer = 1;
    lean.enabled = true;
    lean.weight = 0.25f;
    frames(1);
    // A quarter of 10 over three quarters of the 0 from the layer below.
    EXPECT_FLOAT_EQ(height(), 2.5f);
    EXPECT_FLOAT_EQ(arm.transform().localPosition().y, 10);  // nothing else moves it
    lean.weight = 1;
    lean.mixOnly(arm.transform());
    frames(1);
    EXPECT_FLOAT_EQ(height(), 0);

    AnimationState& hit = *animation.state("hit");
    hit.layer = 2;
    hit.blend = AnimationBlend::Add;
    hit.weight = 0;
    animation.play("hit");  // a play has full weight, and leaves other layers alone
    frames(15);
    // Added is what the clip has moved since its start, 5.5 - 5, and not its height of 5.5.
    EXPECT_NEAR(height(), 0.5f, 0.02f);
    frames(40);
    EXPECT_NEAR(height(), 0, 1e-5f);
    EXPECT_TRUE(animation.playing("rest"));
}

TEST_F(AnimationTest, RealTimeGoesOnInAPause) {
    engine::time.scale = 0;
    animation.play("run");
    frames(30);
    EXPECT_FLOAT_EQ(height(), 1);  // posed, but nothing goes on
    EXPECT_EQ(ears.heard, "");
    animation.state("run")->realTime = true;
    frames(30);
    EXPECT_NEAR(height(), 1.5f, 0.01f);
}

TEST_F(AnimationTest, WhatIsTakenOffIsLeftAlone) {
    animation.play("run");
    frames(10);
    body.setParent(nullptr);
    body.transform().setLocalPosition({0, 7, 0});
    frames(10);
    EXPECT_FLOAT_EQ(height(), 7);
    // The arm still hangs on the body, but the path Body/Arm no longer leads there from the
    // figure, so its 3 is not applied.
    animation.play("wave");
    frames(1);
    EXPECT_FLOAT_EQ(arm.transform().localPosition().y, 0);  // nor what hangs on it
    world().destroyNow(body);
    frames(10);  // nor is one that is gone missed
}

TEST_F(AnimationTest, ClipsComeAndGoWhilePlaying) {
    animation.play("run");
    Ref<AnimationState> run = animation.state("run");
    animation.removeClip("run");
    EXPECT_FALSE(run);
    EXPECT_FALSE(animation.playing());
    EXPECT_FALSE(animation.play("run"));
    // The name given here counts, not the clip's own name "pose".
    animation.addClip(std::make_shared<Clip>("pose", std::vector{rise("Body", 0, 4, 1)}), "other");
    EXPECT_TRUE(animation.play("other"));
    animation.state("other")->setNormalizedTime(1);
    animation.sample();
    EXPECT_FLOAT_EQ(height(), 4);
}

TEST_F(AnimationTest, CopyPlaysItsDefaultClipByItself) {
    animation.setDefaultClip(animation.state("run") ? std::make_shared<Clip>("run", std::vector{rise("Body", 1, 2, 1)}, true) : nullptr);
    // The copy comes into the world with its default clip already set; the original got one only
    // after it was added, and stays at 0.
    SceneObject& copy = world().copy(object);
    frames(30);
    EXPECT_NEAR(copy.find("Body")->transform().localPosition().y, 1.5f, 0.02f);
    EXPECT_FLOAT_EQ(height(), 0);
    world().destroyNow(copy);
}
}  // namespace
