// MissionsGUI: the three missions of the day, and the time until new ones come. Who has completed one can have new ones at once, for gems.
#pragma once
#include "app/events/listens.h"
#include "screens/menu/missionelementgui.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class MissionsGUI final : public FadeableGUI<MissionsGUI>, public IFadeableGUIEvents,
                          public Listens<IDailyMissionChangedListener, IWexaDataStateListener> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/MissionsGUI"};

    void OnVisible() override;
    void OnInvisible() override;
    void OnDailyMissionChanged(DailyMission*) override { InitPanel(); }
    void OnWexaDataLoaded(WexaData*) override { InitPanel(); }
    static void describe(Types&);

private:
    enum { MID_PRINT_DATE = MID_FIRST_OF_PANEL };
    void OnPanelCallback(int, float) override { PrintDate(); }
    void InitPanel();
    void PrintDate();
    static bool HasCompletedMission();
    void ResetMissions();                       // pressed
    void OnHideButton() { hide(); }

    std::vector<Ref<MissionElementGUI>> MissionElements;
    Ref<Text> ResetTimeText, ResetButtonText;
    Ref<SceneObject> ResetButton;
    JobCancellationToken PrintDateToken;
};

}  // namespace Mirk
