/*
 * Picks the ambience and tune by the map's setting, then lets the number of living enemies set the
 * volume of a second layer. Only the graveyard starts that layer; on other maps the volume changes
 * go to an empty Sound. The end of the level stops both tunes and drops the layer.
 */
#include "battle/music/musicsystem.h"
#include "battle/gamecontrol.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {
using Sounds = AudioManagerGenerated;

void MusicSystem::OnInitialize() {
    Join();
    switch (gameControl().Setting) {
        case LevelSettingTypeEnum::Man:
        case LevelSettingTypeEnum::Elf:
            Sounds::Assets_Resources_BundleResources_Internal_Audio_Environment_Level13_wav.Play();
            Sounds::Air_crickets.Play().StartRandomLooping();
            break;
        case LevelSettingTypeEnum::Dwarf: Sounds::Assets_Resources_BundleResources_Internal_Audio_Environment_Level2_wav.Play(); break;
        case LevelSettingTypeEnum::Graveyard:
            Sounds::Graveyard_EnvironmentSFX.Play();
            CurrentMusic = Sounds::Graveyard_Music.Play();
            CurrentActionMusic = Sounds::Graveyard_Music_Action.Play();
            // The layer runs from the start and is merely silent, so that it is in step with the
            // tune whenever it is turned up.
            CurrentActionMusic.StartWith(CurrentMusic);
            CurrentActionMusic.SetVolume(0);
            break;
        default: break;
    }
    // The graveyard has no case in there, so the tune started above stays.
    StartMenuMusic();
}

void MusicSystem::StartMenuMusic() {
    switch (gameControl().Setting) {
        case LevelSettingTypeEnum::Man: CurrentMusic = Sounds::Assets_Music_Human_Loop_wav.Play(); break;
        case LevelSettingTypeEnum::Dwarf: CurrentMusic = Sounds::Assets_Music_Dwarf_Loop_wav.Play(); break;
        case LevelSettingTypeEnum::Elf: CurrentMusic = Sounds::Assets_Music_Elf_Loop_wav.Play(); break;
        default: break;
    }
}

// Silent up to two, full from four on.
void MusicSystem::OnLivingEnemyCountChanged(int count) { CurrentActionMusic.SetVolume(0.5f * float(count) - 1, 0.5f); }

void MusicSystem::OnLevelEnded(LevelEndType) {
    constexpr float sinking = 3;
    CurrentMusic.Stop(sinking);
    CurrentActionMusic.Stop(sinking);
    // Later counts then reach an empty Sound and cannot turn the sinking layer up again.
    CurrentActionMusic = {};  // however many still live
}

void MusicSystem::OnRelease() { Leave(); }

}  // namespace Mirk
