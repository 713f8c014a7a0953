// MainMenuControl: the control of the menu's scene. It alone decides which place is shown, the yard with the archers or the smith's
// corner, and what is blurred; panels ask it, also from other scenes, where there is none.
//
//   if (auto menu = MainMenuControl::Current) menu->StartBlurEffect();
#pragma once
#include "app/flow/control.h"
#include "app/jobs/callbackmanager.h"
#include "content/sounds/sound.h"
#include "engine/core/event.h"
#include "persistence/records/maps.h"
#include "ui/panels/common.h"

namespace Mirk {

class MainMenuControl : public WexaAppControlBehaviour, public virtual ICallbackReceiver {
public:
    static inline constinit Ref<MainMenuControl> Current;  // absent while another scene stands
    static inline bool FirstScreenSmith = false;           // the menu that comes next opens at the smith's
    static constexpr float Greeting = 0.8f, GreetsAgain = 10;  // seconds after which the chosen archer takes aim
    static constexpr float SwipeLength = 50, SwipeShare = 0.5f;  // pixels; how much of it goes to the side

    void Initialize() override;
    void Enable() override;

    void OpenStory(LevelSettingTypeEnum type);  // a map's days, or its archer's refusal
    void CloseStory();
    void GotoSmith();
    void GotoCharacters();
    void OpenSmith();                           // his pages
    void StartBlurEffect();                     // for panels that take the whole picture
    void StopBlurEffect();
    bool IsBlurred() const { return blurred_; }
    void ReactivateBaseUIs();                   // what stands in the yard, and the buttons around it

    void OnCallback(int methodID, float time) override;
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_PLAY, MID_PLAY_AGAIN, MID_ON_UPDATE, MID_ON_SMITH_HIDE, MID_OPEN_SMITH };
    void OpenStoryAsMan() { OpenStory(LevelSettingTypeEnum::Man); }  // pressed, as all down to the smith
    void OpenStoryAsDwarf() { OpenStory(LevelSettingTypeEnum::Dwarf); }
    void OpenStoryAsElf() { OpenStory(LevelSettingTypeEnum::Elf); }
    void OpenStoryAsGraveyard() { OpenStory(LevelSettingTypeEnum::Graveyard); }
    void OnSmith();
    void greet();
    void greetLater();                          // if the yard is to be seen then
    void showStory();
    void refuse(LevelSettingTypeEnum type, std::string_view words);
    void hearWater();
    void onRest();                              // the camera has turned
    void followSwipe();

    Ref<SceneObject> SmithNode;                 // what is only seen near the smith
    Sound WaterAmbient;
    vec2 startSwipePoint_{0};
    bool swipes_ = false;                       // a finger that came down on the yard
    bool blurred_ = false;
    Subscription rested_;
    UIBlock powder_;                            // until the page of days comes
    JobCancellationToken PlayToken, OnUpdateToken, OpenSmithToken;
};

}  // namespace Mirk
