/*
 * Lets trails and particles run frame by frame, or advances them by hand, and checks how many
 * points or particles are alive. The expected counts follow from lifetimes and rates at 60 frames
 * a second. The last test also draws a particle and reads its age from the grey that is seen.
 */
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
    // Half a second is 30 frames, so 30 stretches between 31 points are left of the 60 flown.
    EXPECT_NEAR(float(trail.count()), 31, 1);
    // 30 stretches of .1 are 3 long, and the bounds reach a start width further at both ends.
    EXPECT_NEAR(trail.bounds().extents.x * 2, 3 + trail.startWidth * 2, .15f);
    trail.emitting = false;
    // 40 frames are more than the 30 a point lives, so without new points the trail is empty.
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
    // Starts the child along with it, as the check on child shows.
    system.play();
    run(1);
    EXPECT_EQ(system.count(), 5);
    EXPECT_TRUE(child.isPlaying());
    run(29);
    // The burst has died after .25 seconds. What is left is the steady flow: 30 a second, each
    // living .25 seconds, which is about 7.5.
    EXPECT_NEAR(system.count(), .25f * 30, 1);
    // The play time of .5 seconds has ended by now, and 16 frames outlast the 15 that the last
    // particle lives.
    run(16);
    EXPECT_FALSE(system.isPlaying());
    EXPECT_EQ(system.count(), 0);

    system.maxParticles = 8;
    system.emit(20);
    EXPECT_EQ(system.count(), 8);
    system.clear();

    // Advanced by hand it stands still otherwise; a stopped one lets its particles go on.
    system.loop = true;
    // Without the loop 10 seconds would be far past the duration of .5, and nothing would be left
    // to count.
    system.simulate(10, false, true);
    int count = system.count();
    EXPECT_GE(count, 7);
    run(10);
    EXPECT_EQ(system.count(), count);
    system.play(false);
    system.stop(false);
    EXPECT_FALSE(system.isPlaying());
    // 5 frames are less than the lifetime of 15, so particles are still there; 15 more outlast
    // them.
    run(5);
    EXPECT_GT(system.count(), 0);
    run(15);
    EXPECT_EQ(system.count(), 0);
}

// Four cuts of two by one pixels, each of its own grey: what is seen tells the particle's age.
TEST_F(Graphics, AParticlesAgeChoosesTheCutOfItsPicture) {
    auto target = std::make_shared<RenderTexture>(16, 16);
    auto& camera = world().create("Camera").add<Camera>();
    camera.orthographic = true;
    camera.orthographicSize = 4;
    camera.transform().setPosition({0, 0, -10});
    camera.setTarget(target);
    std::vector<uint8_t> pixels;
    for (int grey : {50, 50, 100, 100, 150, 150, 200, 200}) pixels.insert(pixels.end(), {uint8_t(grey), uint8_t(grey), uint8_t(grey), 255});
    auto picture = std::make_shared<Texture>(8, 1);
    picture->setFilter(Filter::Point);
    picture->upload(pixels);

    auto& system = world().create().add<ParticleSystem>();
    system.shape = ParticleShape::Picture;
    system.picture = picture;
    // The ages at which the next cut begins: below .1 the first is shown, then the second up to
    // .35, the third up to .65 and the fourth after that.
    system.cuts = {.1f, .35f, .65f};
    system.lifetime = {1, 1};
    system.size = {4, 4};
    // Nothing moves, turns, shrinks or fades, so the fixed pixels below keep showing the particle.
    system.speed = system.angle = system.spin = vec2(0);
    system.endSize = system.fadeFrom = 1;
    system.burst = 1;
    system.simulate(.01f, false, true);
    // The steps add up on top of the first .01: ages .06, .21, .51 and .81, one in each cut.
    for (auto [seconds, grey] : {std::pair(.05f, 50), {.15f, 100}, {.3f, 150}, {.3f, 200}}) {
        system.simulate(seconds, false);
        camera.render();
        EXPECT_EQ(pixel(*target, 8, 8).r, grey);
        EXPECT_EQ(pixel(*target, 5, 8).r, grey);
        // 4 units wide make 8 pixels, columns 4 to 11. At half that height the rows are 6 to 9, so
        // row 11 is empty.
        EXPECT_NE(pixel(*target, 8, 11).r, grey) << "half as high as wide";
    }
}

}  // namespace engine
