// SurvivalInfoGUI: how far a survival run came, and whether that is a new record.
#pragma once
#include <vector>
#include "engine/ui/text/text.h"
#include "ui/panels/endmovingpanel.h"

namespace Mirk {

class CompletedLevelHistory;

class SurvivalInfoGUI final : public EndMovingPanelBase<SurvivalInfoGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/SurvivalInfoGUI"};
    Ref<Text> FlagText, WaveInfoText, CurrentText, BestText;
    std::vector<Ref<SceneObject>> HideIfHasBest, ShowIfHasBest;

    static Ref<EndMovingPanel> Setup(const CompletedLevelHistory& run);
    static void describe(Types&);
};

}  // namespace Mirk
