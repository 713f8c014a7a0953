#include "engine/render/graphics.h"
#include "engine/render/particlesystem.h"
#include "engine/render/trailrenderer.h"

namespace engine {

TEST_F(Graphics, ATrailIsAsLongAsItsTime) {
    auto& object = world().create();
    auto& trail = object.add<TrailRenderer>();
    trail.time = .5f;
    trail.step = 0;
    auto fly = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            object.transform().setPosition(object.transform().position() + vec3(.1f, 0, 0));
            frame();
        }
    };
    fly(60);
    EXPECT_NEAR(float(trail.count()), 31, 1);
    EXPECT_NEAR(trail.bounds().extents.x * 2, 3 + trail.startWidth * 2, .15f);
    trail.emitting = false;
    fly(40);
    EXPECT_EQ(trail.count(), 0u);
}

TEST_F(Graphics, ParticlesPlayOnceThenRest) {
    auto& object = world().create();
    auto& system = object.add<ParticleSystem>();
    auto& child = world().create("Child", &object).add<ParticleSystem>();
    for (auto* s : {&system, &child}) {
        s->stop(false);
        s->burst = 5;
        s->rate = 30;
        s->duration = .5f;
        s->lifetime = {.25f, .25f};
    }
    auto run = [&](int frames) {
        for (int i = 0; i < frames; ++i) frame();
    };
    system.play();
    run(1);
    EXPECT_EQ(system.count(), 5);
    EXPECT_TRUE(child.isPlaying());
    run(29);
    EXPECT_NEAR(system.count(), .25f * 30, 1);
    run(16);
    EXPECT_FALSE(system.isPlaying());
    EXPECT_EQ(system.count(), 0);

    system.maxParticles = 8;
    system.emit(20);
    EXPECT_EQ(system.count(), 8);
    system.clear();

    // Advanced by hand it stands still otherwise; a stopped one lets its particles go on.
    system.loop = true;
    system.simulate(10, false, true);
    int count = system.count();
    EXPECT_GE(count, 7);
    run(10);
    EXPECT_EQ(system.count(), count);
    system.play(false);
    system.stop(false);
    EXPECT_FALSE(system.isPlaying());
    run(5);
    EXPECT_GT(system.count(), 0);
    run(15);
    EXPECT_EQ(system.count(), 0);
}

}  // namespace engine
