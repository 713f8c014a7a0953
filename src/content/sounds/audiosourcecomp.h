// AudioSourceComp: a player, which plays one sound after another. The catalogue owns the players and hands out idle ones
// again; whoever started a sound holds a Sound. What goes on and on at somebody's place, a fuse or a fire, falls silent while the
// game is paused.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "app/jobs/callbackmanager.h"
#include "content/sounds/audioitem.h"
#include "engine/audio/audiosource.h"

namespace Mirk {

class AudioSourceComp final : public BaseBehaviour, public virtual ICallbackReceiver, public Listens<IGamePauseStateChangedListener> {
public:
    AudioSource& Source() const { return *source_; }
    int Run() const { return run_; }  // counts the sounds
    bool IsIdle() const { return !source_->isPlaying() && !source_->isPaused() && !randomLooping_.IsRunning(); }

    void Play(AudioItem& item, float volume, float pitch, int clip);
    void StartRandomLooping();        // the clips of the present sound, one after another by chance, until it is stopped
    void Stop(float fadeDuration = 0);
    void Pause(float fadeDuration = 0);
    void Resume(float fadeDuration = 0);
    void FadeIn(float fadeDuration);

    void SetVolume(float share, float fadeDuration);
    void SetDucked(bool ducked);      // whether it steps back for the overlay sound
    void UpdateVolume();

    void MirkAwake() override;
    void onDisable() override { fading_.Cancel(), randomLooping_.Cancel(); }
    void onDestroy() override { Leave(); }
    void OnCallback(int methodID, float share) override;
    void OnGamePauseStateChanged(bool isPaused) override;
    static void describe(Types&);

private:
    enum : int { MID_UPDATE_VOLUME, MID_INTERNAL_STOP, MID_PAUSE, MID_NEXT_CLIP, MID_NONE };
    void fade(float to, float duration, int endMethodID);

    Ref<AudioSource> source_;
    Ref<AudioItem> item_;
    AudioItem::SoundType type_ = AudioItem::SoundType::SoundEffect;
    float volume_ = 1;
    float share_ = 1, level_ = 1;     // of it: as wanted, and what the fades leave just now
    float fadeFrom_ = 1, fadeTo_ = 1;
    bool ducked_ = true, waits_ = false;  // for the game to go on
    int run_ = 0;
    JobCancellationToken fading_, randomLooping_;
};

}  // namespace Mirk
