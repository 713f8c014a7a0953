/*
 * Fills a panel with the day's missions and keeps its countdown running. While it is visible, it
 * listens for changed missions and loaded data, both of which draw it anew through InitPanel(),
 * and a callback every half second renews the time through PrintDate().
 */
#include "screens/menu/missionsgui.h"
#include "content/tables/wexasettings.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/rewards/dailymissionmanager.h"
#include "foundation/lists/search.h"
#include "foundation/text/datehelper.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

void MissionsGUI::OnVisible() {
    // Checked before drawing, so missions that have run out are not shown first, and before
    // Join(), so a change found here does not draw the panel twice.
    DailyMissionManager::CheckValidity();
    InitPanel();
    Join();
    PrintDateToken = CallbackManager::RepeatCallback(this, MID_PRINT_DATE, 0.5f);
}
void MissionsGUI::OnInvisible() {
    Leave();
    PrintDateToken.Cancel();
}

void MissionsGUI::InitPanel() {
    auto& missions = *WexaDataController::DailyMission()->Missions;
    // Goes by the number of elements, so the list must hold at least that many missions.
    for (size_t i = 0; i < MissionElements.size(); ++i) MissionElements[i]->Setup(missions[i]);
    ResetButton->setActive(HasCompletedMission());
    ResetButtonText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::missions_panel_reset, WexaSettings::Instance().DailyRewardResetGem));
    PrintDate();
}
void MissionsGUI::PrintDate() {
    constexpr int64_t day = 24 * 60 * 60 * ticksPerSecond;
    // What is left of the UTC day: at 22:00 the remainder is 22 hours, which leaves 2.
    ResetTimeText->setText(DateHelper::GetFormattedTime(day - utcNow() % day));
    DailyMissionManager::CheckValidity();       // at midnight new ones come, and all is shown anew
}
bool MissionsGUI::HasCompletedMission() {
    return Any(*WexaDataController::DailyMission()->Missions, [](auto& mission) { return mission->IsComplete(); });
}
void MissionsGUI::ResetMissions() {
    // Asked again at the press, as the missions may have changed since the button was drawn.
    if (HasCompletedMission()) DailyMissionManager::TryPurchaseMissionReset();
}

void MissionsGUI::describe(Types& types) {
    auto d = types.add<MissionsGUI, FadeablePanel, ISingleton, IFadeableGUIEvents>("MissionsGUI");
    FIELD(d, MissionElements);
    FIELD(d, ResetTimeText);
    FIELD(d, ResetButtonText);
    FIELD(d, ResetButton);
    ACTION(d, ResetMissions);
    ACTION(d, OnHideButton);
}

}  // namespace Mirk
