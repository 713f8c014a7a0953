/*
 * Checks the music of a battle by sending events through the EventQueue and then reading clip,
 * volume and position from the audio sources. The graveyard has two layers in step, the second
 * growing louder with the number of the living. Its tests leave the battle scene first and build
 * their own GameControl, which needs Initialize before its music is read and Release at the end.
 */
#include "battle/music/musicsystem.h"
#include "app/events/eventqueue.h"
#include "battle/states.h"
#include "game/battle/battletest.h"
#include "content/sounds/audiomanager.h"
#include "engine/audio/audiosource.h"

namespace Mirk {
namespace {

TEST_F(BattleTest, ASecondLayerOfMusicFollowsTheNumberOfTheDead) {
    EXPECT_TRUE(game().MusicSystem->CurrentMusic.Source()->clip().path().starts_with("music/battle"));
    scenes().loadOnly("Loading");  // where nobody else counts
    GameControl graves(LevelSettingTypeEnum::Graveyard, nullptr);
    graves.Initialize();
    const Sound &music = graves.MusicSystem->CurrentMusic, &action = graves.MusicSystem->CurrentActionMusic;
    float full = AudioManager::Find("Graveyard/Music_Action")->Volume * AudioManager::MasterVolume();
    // Up to two living the layer is silent, at three it has half its volume, at five all of it;
    // the last pair checks the way back down.
    for (auto [living, share] : {std::pair{0, 0.f}, {2, 0.f}, {3, 0.5f}, {5, 1.f}, {1, 0.f}}) {
        EventQueue::NotifyOnLivingEnemyCountChanged(living);
        play(40);
        EXPECT_NEAR(action.Source()->volume, full * share, 1e-4f) << living;
        EXPECT_EQ(action.Source()->playbackTime(), music.Source()->playbackTime());
    }
    EventQueue::NotifyOnLevelEnded(LevelEndType::Defeat);
    play(30);
    EventQueue::NotifyOnLivingEnemyCountChanged(5);  // they are still there
    play(170);
    EXPECT_FALSE(music || action) << "the result has its own tune";
    graves.Release();
}

TEST_F(BattleTest, EveryTuneOfTheGravesHasItsOwnSecondLayer) {
    scenes().loadOnly("Loading");
    std::string before;
    for (int night = 0; night < 3; ++night) {
        GameControl graves(LevelSettingTypeEnum::Graveyard, nullptr);
        graves.Initialize();
        std::string tune = graves.MusicSystem->CurrentMusic.Source()->clip().path();
        // Only neighbouring nights must differ, so the last choice has to outlive the GameControl
        // that made it.
        EXPECT_NE(tune, before);
        EXPECT_EQ(graves.MusicSystem->CurrentActionMusic.Source()->clip().path(), tune + "-alarm");
        before = tune;
        graves.Release();
    }
}

}  // namespace
}  // namespace Mirk
