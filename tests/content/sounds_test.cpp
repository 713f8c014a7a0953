/*
 * Plays sounds from a small catalogue written to a temporary folder, steps the frames by hand and
 * checks which handles are still valid, how loud their sources are and which clip they hold. A
 * Sound is a handle that turns false once its playing has ended; its player may then serve the
 * next sound. The expected values work out at 60 frames a second, so 30 frames are half a second.
 * The catalogue and the scenes are shared state, which the fixture sets up before each test and
 * clears after it.
 */
#include "allocations.h"
#include <sndfile.h>
#include <unistd.h>
#include <filesystem>
#include <fstream>
#include <set>
#include "app/appworld.h"
#include "app/events/eventqueue.h"
#include "content/sounds/audiomanager.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/sounds/audiomanagerplayer.h"
#include "content/sounds/audiosourcecomp.h"
#include "content/sounds/collisionsound.h"
#include "content/types.h"
#include "engine/audio/audio.h"
#include "engine/physics/collider.h"
#include "engine/scene/template.h"

namespace Mirk {
namespace {

// A catalogue of its own: "short" lasts half a second, "long" two.
class Sounds : public AppWorld {
protected:
    Sounds() {
        if (!findType("AudioManager")) describeContent(types);
        // Neither sf_open nor ofstream makes folders, so each has to exist before its file is
        // written.
        std::filesystem::create_directories(folder + "/sounds");
        Resources::setFolder(folder);
        for (auto [name, seconds] : {std::pair{"short", 0.5}, {"long", 2.0}}) {
            SF_INFO info{.samplerate = 8000, .channels = 1, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
            SNDFILE* out = sf_open((folder + "/sounds/" + name + ".wav").c_str(), SFM_WRITE, &info);
            // All samples are zero, since only the length matters: 0.5 seconds at 8000 a second
            // are 4000 samples.
            std::vector<float> samples(size_t(seconds * 8000));
            sf_writef_float(out, samples.data(), sf_count_t(samples.size()));
            sf_close(out);
        }
        std::filesystem::create_directories(folder + "/settings");
        std::ofstream(folder + "/settings/AudioManager.xml") << R"(<sounds><AudioItems>
            <item Name="UI/short.wav" AudioClips="short" Volume="0.8" Pitch="0.9"/>
            <item Name="UI/long.wav" AudioClips="long" Is3D="true"/>
            <item Name="kept" AudioClips="short" DontDestroyOnLoad="true"/>
            <item Name="steps" AudioClips="short;long"/>
            <item Name="loop" AudioClips="short" Loop="true"/>
            <item Name="song" AudioClips="long" Type="Music"/>
        </AudioItems></sounds>)";
        // Can only be loaded once its xml has been written above.
        AudioManager::SetInstance(Resources::load<AudioManager>("AudioManager"));
        std::filesystem::create_directories(folder + "/scenes");
        std::ofstream(folder + "/scenes/Any.xml") << "<scene/>";
        // The scene is empty; tests load it again to end the sounds that belong to the one before.
        scenes().loadOnly("Any");
    }
    ~Sounds() override {
        // The scenes go first, while the catalogue that their sounds came from is still in place;
        // the files go last.
        scenes().clear();
        AudioManager::SetInstance(std::make_shared<AudioManager>());
        std::filesystem::remove_all(folder);
    }
    static void frames(int count) {
        while (count-- > 0) {
            frame();
            audio().step();
        }
    }
    // An ended sound gives -1, so that it can't be taken for a silent one, which gives 0.
    static float volume(const Sound& sound) { return sound ? sound.Source()->volume : -1; }
    // The process id keeps runs side by side out of each other's files. As a member initializer it
    // is set before the constructor's body uses it.
    std::string folder = std::filesystem::temp_directory_path() / ("sounds" + std::to_string(getpid()));
};

TEST_F(Sounds, NamesHaveTwoSpellings) {
    // The second spelling has underscores for the slash and the dot, as the generated constants
    // do, where a hyphen becomes one too.
    for (auto name : {"UI/short.wav", "UI_short_wav"}) EXPECT_TRUE(AudioManager::PlaySound(name)) << name;
    Logged logged;
    EXPECT_FALSE(AudioManager::PlaySound("UI/shorter.wav"));
    EXPECT_NE(logged.text.find("no such sound: UI/shorter.wav"), std::string::npos);
    EXPECT_EQ(AudioManagerGenerated::Assets_SoundSFX_Goblin_voice_goblin_death_1_wav.Name, "Assets/SoundSFX/Goblin_voice/goblin-death-1.wav");
}

TEST_F(Sounds, AnEndedSoundDoesNotTouchTheNextOneOfItsPlayer) {
    Sound first = AudioManager::PlaySound("UI/short.wav");
    AudioSourceComp* player = first.Player();
    // A third of a second, so the clip of half a second still plays; after 20 more frames it has
    // ended.
    frames(20);
    EXPECT_TRUE(first);
    frames(20);
    EXPECT_FALSE(first);
    Sound second = AudioManager::PlaySound("UI/long.wav");
    ASSERT_EQ(second.Player(), player);
    // The old handle still names the player that second now uses, so these two calls must do
    // nothing: second stays at volume 1.
    first.Stop();
    first.SetVolume(0);
    EXPECT_EQ(volume(second), 1);
    second.Pause();
    // More than three seconds, longer than the clip's two: the pause must stop its clock, and its
    // player must not be given to the loop played next.
    frames(200);
    EXPECT_TRUE(second) << "a paused one keeps its player";
    EXPECT_NE(AudioManager::PlaySound("loop").Player(), player);
    second.Resume();
    EXPECT_TRUE(second.Source()->isPlaying());
}

TEST_F(Sounds, EndWithWhatTheyFollowOrWithTheirScene) {
    SceneObject& goblin = world().create("Goblin");
    Sound placed = AudioManager::PlaySound("loop", &goblin.transform()), everywhere = AudioManager::PlaySound("loop");
    Sound kept = AudioManager::PlaySound("kept");
    EXPECT_EQ(placed.Source()->spatialBlend, 1);
    EXPECT_EQ(everywhere.Source()->spatialBlend, 0);
    // Paused on purpose: switching off what a sound follows has to end it even if it isn't
    // playing.
    placed.Pause();
    goblin.setActive(false);  // back in its pool
    EXPECT_FALSE(placed);
    world().destroyNow(goblin);
    frames(40);
    // The first one ended during the 40 frames, so it is played anew to be running when the scene
    // changes. Only its DontDestroyOnLoad sets it apart from the loop, which ends there.
    kept = AudioManager::PlaySound("kept");
    scenes().loadOnly("Any");
    EXPECT_FALSE(everywhere);
    EXPECT_TRUE(kept);
    frames(40);
    // The loop itself must end with the scene: staying alive belongs to the catalogue's item, not
    // to the player that served it before.
    Sound next = AudioManager::PlaySound("loop");  // takes over the player that was kept
    scenes().loadOnly("Any");
    EXPECT_FALSE(next);

    Scene* loading = scenes().active();
    auto level = scenes().loadAdditive("Any");
    while (!level->done()) frames(1);
    next = AudioManager::PlaySound("loop");  // as the level's music, which starts before the loading screen has gone
    // The scene that was active when the load began goes, and the sound played after the load must
    // not go with it.
    scenes().unload(*loading);
    frames(2);
    EXPECT_TRUE(next);
}

TEST_F(Sounds, PlayingCostsNoMemory) {
    SceneObject& goblin = world().create("Goblin");
    long before = 0;
    for (int round = 0; round < 10; ++round) {
        // The first three rounds may fill the pools; the seven after them must not allocate at
        // all.
        if (round == 3) before = allocations;
        for (int i = 0; i < 8; ++i) AudioManager::PlaySound("UI/short.wav", i % 2 ? &goblin.transform() : nullptr);
        // The fade of 0.2 seconds takes 12 frames and the short clips 30, so after 40 frames every
        // player of this round is free again.
        AudioManager::PlaySound("loop").Stop(0.2f);
        frames(40);
    }
    EXPECT_EQ(allocations, before);
}

TEST_F(Sounds, VolumesMultiplyAndFadesNeverJump) {
    Sound effect = AudioManager::PlaySound("UI/short.wav"), song = AudioManager::PlaySound("song");
    EXPECT_FLOAT_EQ(volume(effect), 0.8f);
    EXPECT_FLOAT_EQ(effect.Source()->pitch, 0.9f);
    AudioManager::SetMusicVolume(0.5f);
    // Settings below 0 count as 0; multiplied as it stands, -2 would give -1.6.
    AudioManager::SetSoundEffectsVolume(-2);
    EXPECT_EQ(volume(song), 0.5f);
    EXPECT_EQ(volume(effect), 0);

    time.scale = 0;  // fades go on while the game is paused
    song.FadeIn(1);
    EXPECT_EQ(volume(song), 0) << "silent before its first frame";
    frames(30);
    // Changed in the middle of the fade: half of the new setting 1 is 0.5, where the old one would
    // give 0.25.
    AudioManager::SetMusicVolume(1);
    EXPECT_NEAR(volume(song), 0.5f, 0.02f) << "half way, whatever happens to the settings";
    // Fades from the 0.5 reached so far: 15 of its 30 frames leave 0.25, and after 32 the handle
    // is no longer valid. The clip lasts two seconds, so it can't have ended by itself.
    song.Stop(0.5f);
    frames(15);
    EXPECT_NEAR(volume(song), 0.25f, 0.02f) << "from where it was";
    frames(17);
    EXPECT_FALSE(song);
}

TEST_F(Sounds, AreSilentWhileTheyAreMuted) {
    Sound effect = AudioManager::PlaySound("kept"), song = AudioManager::PlaySound("song");
    auto heard = [&] { return std::pair(volume(effect) > 0, volume(song) > 0); };
    AudioManager::MuteMusic();
    EXPECT_EQ(heard(), std::pair(true, false));
    AudioManager::MuteAll();
    // Muting the music and muting all are kept apart: this lifts only the first, so the song stays
    // silent until UnMuteAll, and then comes back at full volume.
    AudioManager::UnMuteMusic();
    EXPECT_EQ(heard(), std::pair(false, false)) << "all are";
    AudioManager::UnMuteAll();
    EXPECT_EQ(volume(song), 1);
}

TEST_F(Sounds, CanBeOneCertainClipAtACertainPlace) {
    // They can be constexpr because they carry just a name; the catalogue is asked when they play.
    constexpr GeneratedAudioObject steps("steps"), call("UI/long.wav");
    SceneObject& goblin = world().create("Goblin");
    goblin.transform().setPosition({5, 0, 0});
    // The number picks from "short;long", so 1 is long each time it is asked for, and no turns are
    // taken.
    for (int clip : {1, 1, 0}) EXPECT_EQ(steps.PlayAt(clip, goblin.transform()).Source()->clip().path(), clip ? "long" : "short");
    // The offset is added to the goblin's place: (5, 0, 0) + (0, 2, 0).
    EXPECT_EQ(call.Play(goblin.transform(), {0, 2, 0}).Source()->transform().position(), vec3(5, 2, 0));
    Sound quiet = call.PlayWithVolume(0.25f);
    EXPECT_EQ(volume(quiet), 0.25f);
    quiet.Pause();
    // Fades in over one second up to the sound's own 0.25, so half way it is at 0.125.
    quiet.Resume(1);
    frames(30);
    EXPECT_NEAR(volume(quiet), 0.125f, 0.01f);
}

TEST_F(Sounds, GoOnWithOtherClips) {
    Sound air = AudioManager::PlaySound("steps");
    air.StartRandomLooping();
    std::set<std::string> clips;
    // Fifteen seconds, time enough for both clips to come up, and the handle has to stay valid
    // through each change.
    for (int i = 0; i < 900; ++i) {
        frames(1);
        ASSERT_TRUE(air) << "also between two of them";
        clips.insert(air.Source()->clip().path());
    }
    EXPECT_EQ(clips.size(), 2u);
    air.Stop();
    frames(2);
    EXPECT_FALSE(air);
}

TEST_F(Sounds, TheOverlayMakesAllOthersStepBack) {
    Sound other = AudioManager::PlaySound("loop");
    Sound overlay = AudioManager::PlayOverlay("UI/long.wav", 0.3f);
    EXPECT_FALSE(AudioManager::PlayOverlay("song", 0.3f)) << "one at a time";
    // Half way from 1 down to 0.3 is 0.65, so the others take 30 frames to step back.
    frames(15);
    EXPECT_NEAR(volume(other), 0.65f, 0.03f);
    frames(30);
    EXPECT_FLOAT_EQ(volume(other), 0.3f);
    // A new sound with a place starts lowered at once; one without a place, played during the
    // overlay, keeps its full volume.
    EXPECT_FLOAT_EQ(volume(AudioManager::PlaySound("loop", &world().create().transform())), 0.3f);
    EXPECT_FLOAT_EQ(volume(AudioManager::PlaySound("loop")), 1) << "a button, or a star";
    EXPECT_EQ(volume(overlay), 1);
    scenes().loadOnly("Any");  // it ends with its scene
    other = AudioManager::PlaySound("loop");
    // The way back takes as long as the way down, and another overlay is refused until it is over.
    frames(15);
    EXPECT_FALSE(AudioManager::PlayOverlay("song", 0.3f)) << "not before all have their volume back";
    frames(20);
    EXPECT_EQ(volume(other), 1);
    EXPECT_TRUE(AudioManager::PlayOverlay("song", 0.3f));
}

// A fuse stops with the game; music goes on, and so does a loop that has been stopped meanwhile: not at all.
TEST_F(Sounds, LoopsThatBelongToSomebodyPauseWithTheGame) {
    SceneObject& keg = world().create();
    Sound fuse = AudioManager::PlaySound("loop", &keg.transform()), fire = AudioManager::PlaySound("loop", &keg.transform()), air = AudioManager::PlaySound("loop");
    EventQueue::NotifyOnGamePauseStateChanged(true);
    EXPECT_TRUE(fuse.Source()->isPaused() && air.Source()->isPlaying());
    // Stopped while paused, so the end of the pause must not start it again.
    fire.Stop();
    EventQueue::NotifyOnGamePauseStateChanged(false);
    EXPECT_TRUE(fuse.Source()->isPlaying());
    EXPECT_FALSE(fire);
}

TEST_F(Sounds, ClipsTakeTurns) {
    // With two clips, forwards and backwards would look alike after the first; a third one tells
    // them apart.
    std::filesystem::copy(folder + "/sounds/short.wav", folder + "/sounds/third.wav");
    // Each call makes a new item, so its turns begin afresh: four picks out of three clips also
    // show the step from one end to the other.
    auto turns = [](AudioItem::PlayMode mode, int count) {
        AudioItem item;
        item.AudioClips = {"short", "long", "third"};
        item.Mode = mode;
        std::vector<std::string> names;
        while (count-- > 0) names.push_back(item.NextClip().path());
        return names;
    };
    EXPECT_EQ(turns(AudioItem::PlayMode::Sequential, 4), (std::vector<std::string>{"short", "long", "third", "short"}));
    EXPECT_EQ(turns(AudioItem::PlayMode::Reverse, 4), (std::vector<std::string>{"third", "long", "short", "third"}));
    auto any = turns(AudioItem::PlayMode::RandomAntiRepeat, 100);
    EXPECT_EQ(std::adjacent_find(any.begin(), any.end()), any.end());
}

TEST_F(Sounds, ScenesAndBodiesPlayTheirs) {
    try {
        Template::parse("<object>\n<CollisionSound><ImpactSound Name='UI/shot.wav'/></CollisionSound></object>", "shot.xml");
        ADD_FAILURE();
    } catch (const std::exception& error) {
        EXPECT_STREQ(error.what(), "shot.xml:2: no such asset: UI/shot.wav");
    }
    auto made = Template::parse(R"(<object name="Fire">
        <AudioManagerPlayer PlayOnEnable="true" ForceOnce="true">
          <Sounds><entry Name="loop" Volume="0.5" Pitch="1.2" Pan="Force3D"/><entry/><entry Name="UI/long.wav" UseGlobalSettings="true"/></Sounds>
        </AudioManagerPlayer>
        <CollisionSound ImpactThreshold="2" RepeatTime="0.5"><ImpactSound Name="UI/short.wav"/></CollisionSound>
      </object>)", "fire.xml");
    SceneObject& fire = made->make();
    auto playing = [&] {
        std::vector<AudioSource*> all;
        fire.getAllInChildren(all);
        std::erase_if(all, [](auto* source) { return !source->isPlaying(); });
        return all;
    };
    EXPECT_EQ(playing().size(), 0u);
    // PlayOnEnable waits for a frame; before it nothing is heard.
    frames(1);
    ASSERT_EQ(playing().size(), 1u);
    AudioSource& source = *playing()[0];
    EXPECT_EQ(source.volume, 0.5f);
    EXPECT_FLOAT_EQ(source.pitch, 1.2f);
    // ForceOnce wins over the Loop="true" that the catalogue gives this sound.
    EXPECT_FALSE(source.loop);
    fire.call("Play", 1);
    EXPECT_EQ(playing().size(), 1u) << "no sound";
    // This entry takes its settings from the catalogue, where Is3D puts its source below the fire;
    // that is why playing() finds it.
    fire.call("Play", 2);
    EXPECT_EQ(playing().size(), 2u) << "the catalogue gives it a place";
    fire.call("Stop", 2);
    EXPECT_EQ(playing().size(), 1u);

    auto& ground = world().create().add<BoxCollider>();
    // A speed equal to the threshold of 2 is not enough. The last hit comes in the same frame as
    // the one before, within RepeatTime, so the count stays at 2.
    for (auto [speed, heard] : {std::pair{2.f, 1u}, {3.f, 2u}, {3.f, 2u}}) {  // too slow; loud enough; too soon
        fire.get<CollisionSound>()->onHit(ground, speed);
        EXPECT_EQ(playing().size(), heard) << speed;
    }
}

}  // namespace
}  // namespace Mirk
