// AudioSource: plays one clip at a time, everywhere or at its object's place. It answers at once whether it plays,
// whatever the sound card does. Sounds go on while game time stands still. There is no Doppler effect and no echo.
#pragma once
#include "engine/audio/audioclip.h"
#include "engine/core/math.h"
#include "engine/scene/component.h"

namespace engine {

class AudioSource final : public Component {
public:
    float volume = 1;              // 0 to 1
    float pitch = 1;               // 2 is twice as fast and an octave up
    float pan = 0;                 // -1 left to 1 right, for sounds that stand nowhere
    float spatialBlend = 0;        // from a half on, the sound comes from the object's place
    float minDistance = 0, maxDistance = 50;  // full volume up to the first, fading evenly to silence at the other
    int32_t priority = 128;        // when too many play, those with high numbers give way
    bool loop = false;
    bool mute = false;
    bool playOnAwake = false;      // whenever the source is enabled
    Ref<AudioSource> with;         // each of two begins in the same moment as the other: layers of one music

    const Asset<AudioClip>& clip() const { return clip_; }
    void setClip(Asset<AudioClip> clip);  // another one ends what plays

    void play();                   // from the beginning; not without a clip or while inactive
    void pause();                  // resume() goes on from there
    void resume();
    void stop();
    bool isPlaying() const { return state_ == State::Playing; }  // until the clip has ended; not while paused
    bool isPaused() const { return state_ == State::Paused; }
    float playbackTime() const { return float(position_); }  // seconds into the clip
    void setPlaybackTime(float seconds);

    void onEnable() override;
    void onDisable() override { stop(); }
    static void describe(Types&);

private:
    friend class Audio;
    enum class State : uint8_t { Idle, Playing, Paused };
    void begin();
    bool ready() const { return !isPlaying() || ready_; }
    bool placed() const { return spatialBlend >= 0.5f; }
    float heard(vec3 fromEar) const;  // volume that arrives there
    Asset<AudioClip> clip_;
    double position_ = 0;
    State state_ = State::Idle;
    bool listed_ = false;          // among those that play
    bool fresh_ = false;           // begins with the coming step
    bool ready_ = false;           // to be heard, as it was at the beginning of this step
    int voice_ = -1;               // in the output; -1: none, though it may play
};

// Where the player hears from: the one enabled last counts. Without one, from the middle of the world.
class AudioListener final : public Component {
public:
    void onEnable() override;
    static void describe(Types&);
};

}  // namespace engine
