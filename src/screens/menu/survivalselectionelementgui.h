// SurvivalSelectionElementGUI: one league: its best score and the way into a run, or the day that opens it.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class SurvivalSelectionElementGUI final : public BaseBehaviour {
public:
    int LeagueIndex = 0;                    // in the table
    bool Enabled() const;
    void Setup(bool isNewest);              // of the open ones
    static void describe(Types&);

private:
    void OnStartButton();                   // pressed

    Ref<Text> NameText, BestScoreText, RequirementText;
    Ref<RuntimeImage> Prize;
    Ref<Image> Cloth;
    std::vector<Ref<SceneObject>> OpenObjects, ClosedObjects;
    Ref<SceneObject> Next;                  // the golden button, in place of the wooden one
    Ref<SceneObject> Shine;
};

}  // namespace Mirk
