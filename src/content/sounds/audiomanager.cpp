/*
 * Finds sounds by name, plays them on reused players and works out how loud each kind is. A call
 * by name goes through Find() to the item, then to an idle player that is moved to the right scene
 * or object before it starts. An overlay lowers the other sounds while it plays: a callback shifts
 * othersVolume_ frame by frame, and updateVolumes() passes the change to all living players.
 */
#include "content/sounds/audiomanager.h"
#include <algorithm>
#include "content/sounds/audiosourcecomp.h"
#include "engine/core/log.h"
#include "engine/scene/world.h"

namespace Mirk {
namespace {
constexpr float duckingDuration = 0.5f;  // down, and back again
}

bool AudioManager::Spelling::operator()(std::string_view a, std::string_view b) const {
    // These separators count as the same letter, so "hit/wood" also finds "hit_wood".
    auto letter = [](char c) { return c == '/' || c == '-' || c == '.' ? '_' : c; };
    return std::lexicographical_compare(a.begin(), a.end(), b.begin(), b.end(), [&](char x, char y) { return letter(x) < letter(y); });
}

std::shared_ptr<AudioItem> AudioManager::Find(std::string_view name) {
    auto& byName = Instance().byName_;
    // The index is built at the first search, so items added to the list after that aren't found.
    if (byName.empty())
        for (auto& item : Instance().AudioItems) byName.emplace(item->Name, item);
    auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}
void AudioManager::Preload(std::string_view name) {
    if (auto item = Find(name)) item->Preload();
}
void AudioManager::PreloadAllSFX() {
    for (auto& item : Instance().AudioItems)
        if (item->Type == AudioItem::SoundType::SoundEffect) item->Preload();
}

Sound AudioManager::PlaySound(std::string_view name, Transform* at) {
    if (auto item = Find(name)) return PlaySound(*item, at);
    log::error("no such sound: " + std::string(name));
    return {};
}
// What has no place ends with the newest scene: one that is still waking, and starts its music, isn't the active one yet.
Sound AudioManager::PlaySound(AudioItem& item, Transform* at, float volume, float pitch, int clip) {
    AudioSourceComp& player = Instance().idlePlayer();
    SceneObject& object = player.object();
    if (at) object.setParent(&at->object(), false);
    else scenes().move(object, item.DontDestroyOnLoad ? scenes().kept() : *scenes().loaded().back());
    // A reused player still has its old position. With a parent, 0 puts it exactly at the object
    // that it follows.
    object.transform().setLocalPosition(vec3(0));
    player.Source().spatialBlend = at ? 1 : 0;
    // The two pitches add up around 1: an item at 1.2 played with 0.9 gives 1.1.
    player.Play(item, volume, item.Pitch + pitch - 1, clip);
    // During an overlay, new effects without a place keep their full volume, while music and
    // sounds in the world are lowered.
    if (Instance().overlay_ && !at && item.Type == AudioItem::SoundType::SoundEffect) player.SetDucked(false);
    return Sound(player);
}

// Players go with their scene, or with the object that they followed.
AudioSourceComp& AudioManager::idlePlayer() {
    // An entry becomes empty when its player is destroyed, and such a gap is filled before the
    // list grows.
    auto free = std::find_if(players_.begin(), players_.end(), [](auto& player) { return !player || player->IsIdle(); });
    if (free == players_.end()) free = players_.emplace(free);
    if (!*free) {
        SceneObject& object = world().create("AudioSourceComp");
        object.add<AudioSource>();
        *free = &object.add<AudioSourceComp>();
    }
    return **free;
}

float AudioManager::VolumeOf(AudioItem::SoundType type, bool ducked) const {
    bool isMusic = type == AudioItem::SoundType::Music;
    if (isAllMuted_ || (isMusic ? isMusicMuted_ : isSoundEffectsMuted_)) return 0;
    // With a master volume of 0.8, music at 0.5 and others lowered to 0.25, ducked music plays at
    // 0.1.
    return masterVolume_ * (isMusic ? musicVolume_ : soundEffectsVolume_) * (ducked ? othersVolume_ : 1);
}
void AudioManager::updateVolumes() {
    for (auto& player : players_)
        if (player) player->UpdateVolume();
}

Sound AudioManager::PlayOverlay(std::string_view name, float othersVolume) {
    AudioManager& manager = Instance();
    // One overlay at a time: another is refused until the others are back at full volume, not just
    // until the first has ended.
    if (manager.ducking_.IsRunning()) return {};
    Sound sound = PlaySound(name);
    if (!sound) return sound;
    sound.Player()->SetDucked(false);
    manager.overlay_ = sound;
    manager.duckedTo_ = clamp01(othersVolume);
    manager.ducking_ = CallbackManager::OnUpdate(&manager, 0, RealTime, Persistent);
    return sound;
}

// Once a frame, from the overlay's beginning until all others have their volume back.
void AudioManager::OnCallback(int, float time) {
    // The whole way takes half a second, however far it is: down to 0.2, a frame of 0.1 seconds
    // moves the volume by 0.8 * 0.1 / 0.5 = 0.16.
    float step = (1 - duckedTo_) * time / duckingDuration;
    othersVolume_ = overlay_ ? std::max(othersVolume_ - step, duckedTo_) : std::min(othersVolume_ + step, 1.f);
    updateVolumes();
    // min() above ends at exactly 1, so comparing for equality works here.
    if (!overlay_ && othersVolume_ == 1) ducking_.Cancel();
}

void AudioManager::describe(Types& types) {
    AudioItem::describe(types);
    auto d = types.add<AudioManager, void, ICallbackReceiver>("AudioManager");
    FIELD(d, AudioItems);
    FIELD(d, PanDistance);
    d.field("MasterVolume", &AudioManager::masterVolume_);
}

}  // namespace Mirk
