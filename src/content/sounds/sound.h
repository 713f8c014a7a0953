// Sound: one that was started. It reads as absent once it has ended, and every call on an absent one does nothing: an
// owner stops its loop without a look, and never by mistake a sound that has taken the place of its own.
//
//   Sound fuse = AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_spark_loop_wav.Play(transform());
//   fuse.Stop(0.5f);                      // fades out
//
// Each sound of the catalogue has such a handle in audiomanagergenerated.h, which the build writes.
#pragma once
#include <string_view>
#include "engine/core/math.h"
#include "engine/core/ref.h"
#include "foundation/mirk.h"

namespace engine {
class AudioSource;
class Transform;
}  // namespace engine

namespace Mirk {

class AudioSourceComp;

class Sound {
public:
    Sound() = default;
    explicit Sound(AudioSourceComp& player);
    explicit operator bool() const;          // it plays, or is paused
    void Stop(float fadeDuration = 0) const; // fades run in real time, also while the game is paused
    void Pause(float fadeDuration = 0) const;
    void Resume(float fadeDuration = 0) const;
    void FadeIn(float fadeDuration) const;   // from silence
    void SetVolume(float share, float fadeDuration = 0) const;  // 0 to 1, of the volume that the catalogue gives it
    void StartRandomLooping() const;         // from now on all its clips, one after another by chance, without end
    void StartWith(const Sound& other) const;  // both were started just now: they begin in the same moment
    AudioSource* Source() const;             // null: absent
    AudioSourceComp* Player() const;

private:
    Ref<AudioSourceComp> player_;
    int run_ = 0;  // of the player, which plays one sound after another
};

// Names one sound of the catalogue.
class GeneratedAudioObject {
public:
    explicit constexpr GeneratedAudioObject(std::string_view name) : Name(name) {}
    Sound Play() const;                          // everywhere
    Sound Play(Transform& at) const;             // from there, following it and ending with its object
    Sound Play(Transform& at, vec3 offset) const; // beside it
    Sound PlayAt(int clip, Transform& at) const; // one certain of its clips
    Sound PlayWithVolume(float volume) const;    // 0 to 1, in place of the catalogue's
    Sound PlayOverLay(float othersVolume) const; // all others step back meanwhile
    void PreLoad() const;
    const std::string_view Name;
};

}  // namespace Mirk
