/*
 * Passes the sound and music volumes of the profile on to AudioManager, which clamps them to 0 to
 * 1.
 */
#include "content/sounds/chosenvolumes.h"
#include "content/sounds/audiomanager.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void ChosenVolumes::Init() {
    auto& volumes = Instance();
    volumes.Join();
    // Applies the present profile directly, so that the volumes hold before any event arrives.
    volumes.OnWexaDataLoaded(&WexaDataController::Data());
}
void ChosenVolumes::OnSoundVolumeChanged(float volume) { AudioManager::SetSoundEffectsVolume(volume); }
void ChosenVolumes::OnMusicVolumeChanged(float volume) { AudioManager::SetMusicVolume(volume); }
void ChosenVolumes::OnWexaDataLoaded(WexaData* profile) {
    OnSoundVolumeChanged(profile->Sound);
    OnMusicVolumeChanged(profile->Music);
}

}  // namespace Mirk
