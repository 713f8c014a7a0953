/*
 * Handles to started sounds, and named sounds that give out such handles. A Sound keeps its player
 * and the run number from the start; its calls go through Player, which answers null once the two
 * no longer fit together, so that late calls have no effect. GeneratedAudioObject holds just a
 * name and passes it to AudioManager at each use.
 */
#include "content/sounds/sound.h"
#include "content/sounds/audiomanager.h"
#include "content/sounds/audiosourcecomp.h"

namespace Mirk {

Sound::Sound(AudioSourceComp& player) : player_(&player), run_(player.Run()) {}

AudioSourceComp* Sound::Player() const {
    AudioSourceComp* player = player_.get();
    // A handle with run 3 turns absent when its player begins run 4, or sooner if the player falls
    // idle. Paused and randomly looping players don't count as idle.
    return player && player->Run() == run_ && !player->IsIdle() ? player : nullptr;
}
Sound::operator bool() const { return Player(); }
AudioSource* Sound::Source() const {
    AudioSourceComp* player = Player();
    return player ? &player->Source() : nullptr;
}
void Sound::Stop(float fadeDuration) const {
    if (auto* player = Player()) player->Stop(fadeDuration);
}
void Sound::Pause(float fadeDuration) const {
    if (auto* player = Player()) player->Pause(fadeDuration);
}
void Sound::Resume(float fadeDuration) const {
    if (auto* player = Player()) player->Resume(fadeDuration);
}
void Sound::FadeIn(float fadeDuration) const {
    if (auto* player = Player()) player->FadeIn(fadeDuration);
}
void Sound::SetVolume(float share, float fadeDuration) const {
    if (auto* player = Player()) player->SetVolume(share, fadeDuration);
}
void Sound::StartRandomLooping() const {
    if (auto* player = Player()) player->StartRandomLooping();
}
void Sound::StartWith(const Sound& other) const {
    AudioSource *mine = Source(), *its = other.Source();
    if (!mine || !its) return;
    // Each source points to the other; a player's next Play clears its own side.
    mine->with = its;
    its->with = mine;
}

Sound GeneratedAudioObject::Play() const { return AudioManager::PlaySound(Name); }
Sound GeneratedAudioObject::Play(Transform& at) const { return AudioManager::PlaySound(Name, &at); }
Sound GeneratedAudioObject::Play(Transform& at, vec3 offset) const {
    Sound sound = Play(at);
    // Moves the player itself, relative to its parent, after the start. An absent sound has no
    // player to move.
    if (auto* player = sound.Player()) player->transform().setLocalPosition(offset);
    return sound;
}
Sound GeneratedAudioObject::PlayAt(int clip, Transform& at) const {
    auto item = AudioManager::Find(Name);
    return item ? AudioManager::PlaySound(*item, &at, item->Volume, 1, clip) : Sound();
}
Sound GeneratedAudioObject::PlayWithVolume(float volume) const {
    auto item = AudioManager::Find(Name);
    return item ? AudioManager::PlaySound(*item, nullptr, volume, 1) : Sound();
}
Sound GeneratedAudioObject::PlayOverLay(float othersVolume) const { return AudioManager::PlayOverlay(Name, othersVolume); }
void GeneratedAudioObject::PreLoad() const { AudioManager::Preload(Name); }

}  // namespace Mirk
