/*
 * Ends a won day: Show sets the next level button and the closing words, then begin starts the
 * common course with the reward panel in front. Whether that button is active is also state that
 * later steps read, both for the arrow offer and for the choice between gold and wood.
 */
#include "screens/results/victorygui.h"
#include "content/sounds/audiomanagergenerated.h"
#include "content/tables/wexalevelsettings.h"
#include "content/texts/languagemanagergenerated.h"
#include "content/texts/languagetext.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/results/levelrewardgui.h"

namespace Mirk {

using Lesson = TutorialManager;

void VictoryGUI::Show(std::shared_ptr<CompletedLevelHistory> play, const Level& level) {
    auto screen = Instance();
    // Levels count from 0: on a map of 30, level 29 is the last and has no next one.
    const bool isLast = Profile::SelectedLevel() + 1 == LevelsPerMap(Profile::SelectedDifficulty());
    screen->NextLevelButton->setActive(!isLast);
    using Key = LanguageManagerGenerated;
    const std::string_view end = Profile::SelectedSetting() == LevelSettingTypeEnum::Graveyard ? Key::battle_victory_king : Key::battle_victory_map;
    screen->Words->get<LanguageText>()->SetKey(std::string(isLast ? end : Key::battle_victory_text));
    screen->begin(std::move(play), level.PostTutorial);
}
ResultScreen::Ending VictoryGUI::ending() const {
    // The order is the priority: if the smith's and the trap lesson are both due, the smith's
    // begins.
    return {.WaitsForKillCam = true, .Look = 1, .Tune = AudioManagerGenerated::Assets_Music_Win_mp3, .Fireworks = true,
            .Lessons = {Lesson::Tutorial_Smith_ID, Lesson::Tutorial_Trap_ID, Lesson::Tutorial_HardMode_ID, Lesson::Tutorial_Bow_ID, Lesson::Tutorial_NewArrow_ID}};
}
Ref<EndMovingPanel> VictoryGUI::firstPanel() { return LevelRewardGUI::Setup(*this); }
void VictoryGUI::PrepareButtons(bool lessonLeads) {
    // Read the gold button before the next line hides it, or the wooden one would never show.
    // After a map's last level both stay hidden.
    NextLevelInWood->setActive(NextLevelButton->active() && lessonLeads);
    if (lessonLeads) NextLevelButton->setActive(false);
}
void VictoryGUI::OnFinish() {
    // The base may begin a lesson, so it has to run before the question whether one is active; the
    // pulse would compete with it.
    ResultScreen::OnFinish();
    NextDayPulse->enable(!Lesson::HasActiveTutorial());
}

void VictoryGUI::OnNextLevelButton() { CommonButtonActions::OnNextLevelButton(); }

void VictoryGUI::describe(Types& types) {
    auto d = types.add<VictoryGUI, ResultScreen, ISingleton>("VictoryGUI");
    FIELD(d, StarFills);
    FIELD(d, StarEffects);
    FIELD(d, ShakeTransform);
    FIELD(d, NextLevelButton);
    FIELD(d, NextLevelInWood);
    FIELD(d, NextDayPulse);
    ACTION(d, OnNextLevelButton);
}

}  // namespace Mirk
