// The volumes that the player chose: they follow the profile, from the start of the game and at every change.
#pragma once
#include "app/events/listens.h"
#include "app/singletons/singleton.h"

namespace Mirk {

class ChosenVolumes final : public Object, public BasicSingleton<ChosenVolumes>,
                            public Listens<ISoundVolumeListener, IMusicVolumeListener, IWexaDataStateListener> {
public:
    static void Init();
    void OnSoundVolumeChanged(float volume) override;
    void OnMusicVolumeChanged(float volume) override;
    void OnWexaDataLoaded(WexaData* profile) override;
};

}  // namespace Mirk
