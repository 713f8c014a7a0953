// What is heard in a battle, and when.
#include "battle/ispawncontroller.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"
#include "engine/audio/audiosource.h"
#include "game/battle/battletest.h"
#include "screens/level/gamegui.h"

namespace Mirk {
namespace {

// Counts the audio sources that are playing a given clip after the battle has run for 200 frames.
// The tests press, shoot or spawn, play a few frames more so that the sound can start or stop, and
// then ask heard(), which matches the beginning of the clip's path.
struct SoundsTest : BattleTest {
    SoundsTest() { play(200); }
    static long heard(std::string_view clip) {  // also another take of it
        std::vector<AudioSource*> sources;
        world().findAllActive(sources);
        return std::ranges::count_if(sources, [&](auto* s) { return s->isPlaying() && s->clip().path().starts_with(clip); });
    }
};

TEST_F(SoundsTest, TheBowCreaksFromThePullToTheShot) {
    vec2 slot = middleOf(*GameGUI::Instance()->object().find("Display/Weapons/0"));
    input().press(Input::mouse, slot);
    play(5);
    EXPECT_EQ(heard("bow/draw"), 0) << "a button was pressed";
    input().release(Input::mouse, slot);
    play(5);
    press();
    play(5);
    EXPECT_EQ(heard("bow/draw"), 1);
    release();
    play(5);
    EXPECT_EQ(heard("bow/draw"), 0);
    EXPECT_EQ(heard("bow/release"), 1);
    EXPECT_EQ(heard("bow/flight"), 1);
}

TEST_F(SoundsTest, AHornWarnsOfTheFirstWhoClimbsAndOfTheLastWhoMay) {
    for (long horns : {1, 1, 0}) {
        game().SpawnController->SpawnEnemy(0, 2, 0.99f);
        play(40);
        // A horn still sounding from the round before would be counted too, so 140 frames lie
        // between two spawns; otherwise the second round would hear 2 and the third 1.
        EXPECT_EQ(heard("battle/horn"), horns);
        play(100);
    }
}

TEST_F(SoundsTest, WhatSoundsOnTheFieldIsHeardAtTheTower) {
    BaseEnemy& enemy = *game().SpawnController->SpawnEnemy(0, 2, 0.6f);
    AudioManagerGenerated::Battle_ignite.Play(enemy.transform());
    std::vector<AudioSource*> sources;
    world().findAllActive(sources);
    // Flat sounds have no distance to check. The test for emptiness below keeps the loop from
    // passing over nothing.
    std::erase_if(sources, [](auto* source) { return !source->isPlaying() || !source->spatialBlend; });
    EXPECT_FALSE(sources.empty());
    for (auto* source : sources) EXPECT_GT(source->maxDistance, 40) << source->clip().path();
}

}  // namespace
}  // namespace Mirk
