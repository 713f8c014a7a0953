/*
 * Plays tones that the tests write themselves and checks both what the sources say about their
 * state and what really sounds. For the latter the audio output goes to a file, which is closed
 * and read back as samples. A frame makes 800 samples for each ear, so a stretch of the recording
 * is named by the frames in which it was made. Tests that listen must open the file before the
 * first frame and read it only at the end.
 */
#include "engine/audio/audio.h"
#include <sndfile.h>
#include <unistd.h>
#include <cmath>
#include <filesystem>
#include <fstream>
#include "engine/enginetest.h"
#include "engine/scene/sceneobject.h"

namespace engine {
namespace {

// Sounds are tones that the test writes; what is heard goes to a file that it reads again.
class AudioTest : public EngineTest {
protected:
    // folder is already set here, although it is declared further down: members are initialised
    // before the body runs.
    AudioTest() {
        if (!typeSlot<AudioSource>) describeAudio(types);
        Resources::setFolder(folder);
        std::filesystem::create_directories(folder + "/sounds");
        std::filesystem::create_directories(folder + "/music");
        time.steady = true;
    }
    // The order matters: the sources go first, then the output, so that the clips are no longer in
    // use when they are unloaded. Only then are their files removed.
    ~AudioTest() override {
        scenes().clear();
        audio().close();
        Resources::unloadUnused();
        Resources::setFolder("assets");
        std::filesystem::remove_all(folder);
    }
    void write(const std::string& file, double seconds, int channels = 1, int format = SF_FORMAT_WAV | SF_FORMAT_PCM_16) {
        SF_INFO info{.samplerate = 44100, .channels = channels, .format = format};
        std::vector<float> samples(size_t(seconds * 44100) * size_t(channels));
        // The division gives the channels of one moment the same value. The peak is 0.5.
        for (size_t i = 0; i < samples.size(); ++i) samples[i] = 0.5f * float(std::sin(double(i / size_t(channels)) * 440 * 6.2831853 / 44100));
        SNDFILE* out = sf_open((folder + "/" + file).c_str(), SFM_WRITE, &info);
        sf_writef_float(out, samples.data(), sf_count_t(samples.size()) / channels);
        sf_close(out);
    }
    static AudioSource& source(std::string_view clip, vec3 place = vec3(0)) {
        AudioSource& s = world().create().add<AudioSource>();
        s.transform().setPosition(place);
        s.setClip(Resources::load<AudioClip>(clip));
        return s;
    }
    static void frames(int count) {
        // The sound is stepped once after each frame, which keeps the recording in line with the
        // frame count.
        while (count-- > 0) {
            frame();
            audio().step();
        }
    }
    struct Heard {
        std::vector<float> samples;
        // Loudness of one ear (0 left, 1 right) over some frames.
        float at(int ear, int from, int to) const {
            double sum = 0;
            // Left and right samples alternate, hence the doubled index. The result is the root of
            // the mean square.
            for (size_t i = size_t(from) * 800; i < size_t(to) * 800; ++i) sum += samples.at(i * 2 + size_t(ear)) * samples[i * 2 + size_t(ear)];
            return float(std::sqrt(sum / ((to - from) * 800)));
        }
        // A tone with peak 0.5 has about 0.354 in each ear, and the two together give 0.5 again.
        float both(int from, int to) const { return std::hypot(at(0, from, to), at(1, from, to)); }
    };
    Heard heard() {
        // The file must be complete before it is read, so nothing can be recorded after this.
        audio().close();
        SF_INFO info{};
        SNDFILE* in = sf_open(record.c_str(), SFM_READ, &info);
        Heard heard{std::vector<float>(size_t(info.frames) * 2)};
        sf_readf_float(in, heard.samples.data(), info.frames);
        sf_close(in);
        return heard;
    }
    std::string folder = std::filesystem::temp_directory_path() / ("audio" + std::to_string(getpid()));
    std::string record = folder + "/heard.wav";
};

TEST_F(AudioTest, SourcesAnswerAtOnceAndFollowTheFrames) {
    write("sounds/tone.wav", 0.5);
    AudioSource& s = source("tone");
    s.play();
    EXPECT_TRUE(s.isPlaying());
    time.scale = 0;  // sounds go on while the game stands still
    frames(16);
    // 16 frames give 15/60 of a second: the time told is one frame behind.
    EXPECT_NEAR(s.playbackTime(), 0.25f, 1e-4f);
    s.pause();
    EXPECT_FALSE(s.isPlaying());
    frames(60);
    s.resume();
    EXPECT_TRUE(s.isPlaying());
    // 15 more frames reach exactly 0.5, the end of the tone, and it still counts as playing; the
    // next two finish it.
    frames(15);
    EXPECT_TRUE(s.isPlaying());
    frames(2);
    EXPECT_FALSE(s.isPlaying());
    s.resume();  // it was not paused
    EXPECT_FALSE(s.isPlaying());

    s.pitch = 2;
    s.play();
    // At double pitch the half second is over after 15 frames.
    frames(17);
    EXPECT_FALSE(s.isPlaying());
    s.loop = true;
    s.play();
    frames(100);
    EXPECT_TRUE(s.isPlaying());
    s.object().setActive(false);
    EXPECT_FALSE(s.isPlaying());
    s.play();
    EXPECT_FALSE(s.isPlaying()) << "on an inactive object";
    s.object().setActive(true);
    s.play();
    s.setClip(nullptr);
    s.play();
    EXPECT_FALSE(s.isPlaying()) << "without a clip";
}

TEST_F(AudioTest, OneThatCantBeReadIsSilence) {
    audio().openFile(record);
    std::ofstream(folder + "/sounds/damaged.wav") << "RIFF and nothing more";
    write("sounds/empty.wav", 0);
    // Counts the errors in the log: one is expected for each of the three bad clips, however often
    // it is asked for.
    int told = 0, listener = log::listen([&](LogLevel level, std::string_view) { told += level >= LogLevel::Error; });
    for (const char* name : {"missing", "damaged", "empty"}) {
        AudioSource& s = source(name);
        s.loop = true;
        s.play();
        frames(2);
        EXPECT_FALSE(s.isPlaying()) << name;
    }
    // The listener refers to a local variable, so it must be gone before the test returns.
    log::unlisten(listener);
    EXPECT_EQ(told, 3);
    EXPECT_EQ(Resources::damage(), "") << "the game goes on";
}

TEST_F(AudioTest, WhatIsHeardComesFromItsPlace) {
    write("sounds/tone.wav", 0.25);
    audio().openFile(record);
    AudioListener& ears = world().create().add<AudioListener>();
    auto play = [&](auto change) {  // 20 frames each
        // So far away a placed sound would be silent; the first four are not placed, and are heard
        // all the same.
        AudioSource& s = source("tone", {1000, 0, 0});
        change(s);
        s.play();
        // Sound number n, from 0, fills the frames from 20n. The tone lasts 15 of them, so frames
        // 1 to 14 of each stretch are safely inside it.
        frames(20);
        world().destroy(s.object());
    };
    auto placed = [&](vec3 at) { play([&](AudioSource& s) { s.spatialBlend = 1, s.transform().setPosition(at); }); };
    play([](AudioSource&) {});
    play([](AudioSource& s) { s.volume = 0.5f; });
    play([](AudioSource& s) { s.mute = true; });
    play([](AudioSource& s) { s.pan = -1; });
    placed({10, 0, 0});
    placed({25, 0, 0});
    placed({60, 0, 0});
    ears.transform().setRotation(euler({0, 90, 0}));  // now it looks along x
    placed({0, 0, 10});
    Heard h = heard();
    ASSERT_EQ(h.samples.size(), 8u * 20 * 800 * 2);

    float full = h.both(1, 14);
    EXPECT_NEAR(full, 0.5f, 0.02f) << "both ears hear what the file holds";
    EXPECT_NEAR(h.at(0, 1, 14), h.at(1, 1, 14), 0.01f);
    EXPECT_LT(h.both(17, 20), 0.001f) << "a quarter of a second long";
    EXPECT_NEAR(h.both(21, 34) / full, 0.5f, 0.02f);
    EXPECT_LT(h.both(41, 54), 0.001f);
    EXPECT_LT(h.at(1, 61, 74), 0.05f * h.at(0, 61, 74));
    EXPECT_GT(h.at(1, 81, 94), 3 * h.at(0, 81, 94)) << "right is x";
    EXPECT_GT(h.at(0, 81, 94), 0.2f * h.at(1, 81, 94)) << "but no ear is left without it";
    // Loudness falls as 1 - distance / 50: 0.5 at 25 and 0.8 at 10. At 60 nothing is left.
    EXPECT_NEAR(h.both(101, 114) / h.both(81, 94), 0.5f / 0.8f, 0.1f) << "fades evenly up to 50";
    EXPECT_LT(h.both(121, 134), 0.001f);
    EXPECT_GT(h.at(0, 141, 154), 1.5f * h.at(1, 141, 154)) << "z is left of one who looks along x";
}

TEST_F(AudioTest, NothingClicksWhereAWaveIsCut) {
    write("sounds/tone.wav", 1);
    audio().openFile(record);
    AudioSource& s = source("tone");
    s.loop = true;
    s.play();
    // Starts in the middle of a wave, where the tone stands at about 0.37, so that a hard start
    // would be heard too.
    s.setPlaybackTime(0.1003f);
    for (auto change : {&AudioSource::pause, &AudioSource::resume, &AudioSource::stop}) {
        frames(7);
        (s.*change)();
    }
    frames(5);
    Heard h = heard();
    float edge = 0;
    // The bend of the wave from three samples of one ear, which lie two apart. It is tiny in an
    // even tone and large where a value jumps.
    for (size_t i = 4; i < h.samples.size(); ++i) edge = std::max(edge, std::abs(h.samples[i] - 2 * h.samples[i - 2] + h.samples[i - 4]));
    // Makes sure that there is a tone at all, since silence has no edges either.
    EXPECT_GT(h.both(2, 7), 0.4f);
    EXPECT_LT(edge, 0.01f) << "a tone alone: 0.0017";
}

TEST_F(AudioTest, TheLeastImportantGiveWay) {
    write("sounds/tone.wav", 0.25);
    write("music/song.ogg", 4, 2, SF_FORMAT_OGG | SF_FORMAT_VORBIS);
    audio().openFile(record);
    AudioSource& song = source("music/song");
    song.priority = 10;
    song.play();
    std::vector<AudioSource*> crowd;
    for (int i = 0; i < 100; ++i) {
        crowd.push_back(&source("tone"));
        // Silent loops compete for a place, but must not take it from the song or the shot.
        crowd.back()->volume = 0;
        crowd.back()->loop = true;
        crowd.back()->play();
    }
    frames(30);
    for (auto* s : crowd) EXPECT_TRUE(s->isPlaying()) << "whether it is heard or not";
    AudioSource& shot = source("tone");
    shot.play();
    frames(10);
    world().destroy(song.object());
    frames(20);
    Heard h = heard();
    EXPECT_GT(h.both(5, 30), 0.2f);
    // The shot starts half a second after the song, which is 220 whole waves, so the two tones add
    // up instead of cancelling.
    EXPECT_GT(h.both(31, 39), h.both(5, 30) * 1.2f);
    // The song went at frame 40 and the shot ends by about 45.
    EXPECT_LT(h.both(50, 60), 0.001f);
}

TEST_F(AudioTest, NothingOfTheMusicIsMissedWhileItIsDecoded) {
    write("music/song.ogg", 8, 2, SF_FORMAT_OGG | SF_FORMAT_VORBIS);
    write("sounds/drums.wav", 4);
    audio().openFile(record);
    time.steady = false;
    AudioSource &song = source("music/song"), &drums = source("drums");
    drums.mute = true;
    // Each waits for the other, so neither starts until the song is decoded. The drums are muted
    // to leave the song alone in the recording.
    drums.with = &song;
    song.with = &drums;
    drums.play();
    song.play();
    int waited = 0;
    // Real time must pass here for the decoding; the limit keeps a song that fails to start from
    // hanging the test.
    for (; song.playbackTime() == 0 && waited < 10'000; ++waited) {
        EXPECT_TRUE(song.isPlaying());
        frames(1);
        usleep(1000);
    }
    frames(8);
    // The wait ends at the first frame with a time above 0, 1/60; eight more make 9/60, so the
    // song began at its beginning.
    EXPECT_NEAR(song.playbackTime(), 9 / 60.f, 1e-4f);
    EXPECT_EQ(drums.playbackTime(), song.playbackTime()) << "layers wait for each other";
    Heard h = heard();
    EXPECT_GT(h.both(waited - 1, waited + 7), 0.4f);
    // After a short wait there is no silent stretch to measure, and an empty one would divide by
    // zero.
    if (waited > 2) {
        EXPECT_LT(h.both(0, waited - 2), 0.001f);
    }
}

}  // namespace
}  // namespace engine
