// VictoryGUI: a day is won. Its stars fly out of the first panel to their places over the frame.
#pragma once
#include <vector>
#include "screens/results/resultscreen.h"
#include "ui/effects/uipulsing.h"

namespace Mirk {

class Level;

class VictoryGUI final : public FadeableGUI<VictoryGUI, ResultScreen> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/VictoryGUI"};
    std::vector<Ref<SceneObject>> StarFills, StarEffects;  // their places, and what is seen when they land
    Ref<Transform> ShakeTransform;                         // when the first one does
    Ref<SceneObject> NextLevelButton, NextLevelInWood;     // gold is what comes next, unless a lesson leads elsewhere
    Ref<UIPulsing> NextDayPulse;

    static void Show(std::shared_ptr<CompletedLevelHistory> play, const Level& level);
    PanelLayer Layer() const override { return PanelLayer::Victory; }
    static void describe(Types&);

private:
    Ending ending() const override;
    Ref<EndMovingPanel> firstPanel() override;
    bool WillShowTutorial() const override { return isSmithLessonDue() || ResultScreen::WillShowTutorial(); }
    bool OffersArrows() const override { return NextLevelButton->active() && ResultScreen::OffersArrows(); }  // a map's last words are heard
    void PrepareButtons(bool lessonLeads) override;
    void OnFinish() override;
    void OnNextLevelButton();
};

}  // namespace Mirk
