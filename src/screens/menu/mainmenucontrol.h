// MainMenuControl: the control of the menu's scene. It alone decides which place is shown, the yard with the archers or the smith's
// corner, and what is blurred; panels ask it, also from other scenes, where there is none.
//
//   if (auto menu = MainMenuControl::Current) menu->StartBlurEffect();
#pragma once
#include "app/flow/control.h"
#include "persistence/records/maps.h"

namespace Mirk {

class MainMenuControl : public WexaAppControlBehaviour {
public:
    static inline constinit Ref<MainMenuControl> Current;  // absent while another scene stands
    static inline bool FirstScreenSmith = false;           // the menu that comes next opens at the smith's

    void Initialize() override;
    void Enable() override;

    void OpenStory(LevelSettingTypeEnum type);  // a map's days, or its archer's refusal
    void CloseStory();
    void GotoSmith();
    void GotoCharacters();
    void OpenSmith();                           // once the camera rests on him: the card of the chosen day
    void StartBlurEffect();                     // for panels that take the whole picture
    void StopBlurEffect();
    void ReactivateBaseUIs();                   // what stands in the yard, and the buttons around it
    static void describe(Types&);

private:
    void Play();                // called by buttons
    static void askForBlood();  // once, before the very first battle
};

}  // namespace Mirk
