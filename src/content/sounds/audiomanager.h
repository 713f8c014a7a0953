// AudioManager: all sounds of the game by name, out of settings/AudioManager.xml, and the volumes that the player chose.
//
//   AudioManager::PlaySound("Graveyard/spade_impact");      // rather by handle: audiomanagergenerated.h
//
// A name may be spelled with / - . or with _ in their places: "Graveyard_spade_impact" is the same sound.
#pragma once
#include <map>
#include "app/jobs/callbackmanager.h"
#include "app/singletons/settingsasset.h"
#include "content/sounds/audioitem.h"
#include "content/sounds/sound.h"

namespace Mirk {

class AudioManager final : public ScriptableObjectBase<AudioManager>, public virtual ICallbackReceiver {
public:
    std::vector<std::shared_ptr<AudioItem>> AudioItems;
    float PanDistance = 50;  // where sounds that have a place fall silent

    // At a transform: from there, following it and ending with its object. An unknown sound is reported, and absent.
    static Sound PlaySound(std::string_view name, Transform* at = nullptr);
    static Sound PlaySound(AudioItem& item, Transform* at = nullptr) { return PlaySound(item, at, item.Volume, 1); }
    static Sound PlaySound(AudioItem& item, Transform* at, float volume, float pitch, int clip = AudioItem::AnyClip);  // pitch: on top of the catalogue's
    // All others step back, but for what answers the player meanwhile: effects without a place, such as stars and buttons.
    // One at a time: another one is refused until all sounds have their volume back.
    static Sound PlayOverlay(std::string_view name, float othersVolume);
    static void Preload(std::string_view name);
    static void PreloadAllSFX();                                             // so that no effect waits for its file in a battle
    static std::shared_ptr<AudioItem> Find(std::string_view name);           // null: there is none

    // From 0 to 1; they count at once, for what already plays too.
    static float MasterVolume() { return Instance().masterVolume_; }
    static float MusicVolume() { return Instance().musicVolume_; }
    static float SoundEffectsVolume() { return Instance().soundEffectsVolume_; }
    static void SetMasterVolume(float volume) { Instance().change(&AudioManager::masterVolume_, clamp01(volume)); }
    static void SetMusicVolume(float volume) { Instance().change(&AudioManager::musicVolume_, clamp01(volume)); }
    static void SetSoundEffectsVolume(float volume) { Instance().change(&AudioManager::soundEffectsVolume_, clamp01(volume)); }
    // Silent until they are let in again: the chosen volumes stay.
    static void MuteAll() { Instance().change(&AudioManager::isAllMuted_, true); }
    static void MuteMusic() { Instance().change(&AudioManager::isMusicMuted_, true); }
    static void MuteSoundEffects() { Instance().change(&AudioManager::isSoundEffectsMuted_, true); }
    static void UnMuteAll() { Instance().change(&AudioManager::isAllMuted_, false); }
    static void UnMuteMusic() { Instance().change(&AudioManager::isMusicMuted_, false); }
    static void UnMuteSoundEffects() { Instance().change(&AudioManager::isSoundEffectsMuted_, false); }
    static bool IsAllMuted() { return Instance().isAllMuted_; }
    static bool IsMusicMuted() { return Instance().isMusicMuted_; }
    static bool IsSoundEffectsMuted() { return Instance().isSoundEffectsMuted_; }
    float VolumeOf(AudioItem::SoundType type, bool ducked) const;

    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    struct Spelling {  // orders names, whichever way they are spelled
        using is_transparent = void;
        bool operator()(std::string_view a, std::string_view b) const;
    };
    AudioSourceComp& idlePlayer();
    template <class T>
    void change(T AudioManager::*which, T to) {
        this->*which = to;
        updateVolumes();
    }
    void updateVolumes();

    std::map<std::string_view, std::shared_ptr<AudioItem>, Spelling> byName_;
    std::vector<Ref<AudioSourceComp>> players_;
    float masterVolume_ = 1, musicVolume_ = 1, soundEffectsVolume_ = 1;
    bool isAllMuted_ = false, isMusicMuted_ = false, isSoundEffectsMuted_ = false;

    Sound overlay_;
    float othersVolume_ = 1, duckedTo_ = 1;  // now, and while the overlay plays
    JobCancellationToken ducking_;
};

}  // namespace Mirk
