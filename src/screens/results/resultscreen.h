// ResultScreen: how a level ends, the same way for all. A look at how it ended; the field blurs and the screen opens; panel after panel
// comes through its frame, counts and pays, and a tap shortens each; then a new level with its arrows, and the buttons. Each screen says
// what differs: its Ending, and the panel that comes first.
#pragma once
#include <memory>
#include <optional>
#include <vector>
#include "content/sounds/sound.h"
#include "economy/rewards/levelpay.h"
#include "screens/level/remainingarrowgui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/endmovingpanel.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class ResultScreen : public FadeablePanel {
public:
    Ref<SceneObject> Pages;                      // through this window of the frame the panels move
    Ref<SceneObject> Words;                      // stand there in the end,
    Ref<HerpElement> RefillHerp;                 // or this offer
    std::vector<Ref<RemainingArrowGUI>> RemainingArrows;
    Ref<HerpElement> BottomHerp;                 // the buttons
    Ref<SceneObject> SmithMessage;               // the smith has something new
    Ref<SceneObject> MenuGreenIcon;              // a mission's gems wait in the menu

    const CompletedLevelHistory& Play() const { return *play_; }
    LevelPay& Pay() { return *pay_; }
    static void describe(Types&);

protected:
    struct Ending {
        bool WaitsForKillCam;
        float Look;                              // seconds of real time before the field blurs
        const GeneratedAudioObject& Tune;
        bool Fireworks;
        std::vector<int> Lessons;                // that may come behind it; the first one that is due does
    };
    virtual Ending ending() const = 0;
    virtual Ref<EndMovingPanel> firstPanel() { return nullptr; }                           // ready to come
    virtual bool WillShowTutorial() const { return TutorialManager::IsDueAfterLevel(); }   // then nothing is offered beside it
    virtual bool OffersArrows() const { return !WillShowTutorial(); }                      // that are missing, in place of the words
    virtual void PrepareButtons(bool) {}         // before they come; whether a lesson leads elsewhere then
    virtual void OnFinish();                     // the buttons stand
    virtual void OnMenuButton();
    virtual void OnSmithButton();
    virtual void OnRestartButton();

    void begin(std::shared_ptr<CompletedLevelHistory> play, int postTutorial = 0);
    bool isSmithLessonDue() const;
    bool isDue(int lesson) const;
    int dueLesson() const;                       // -1: none

private:
    Routine sequence();
    void preparePanels();
    void open();
    Routine panels();
    Routine pass(Ref<EndMovingPanel> panel);     // none: nothing happens
    Routine end();
    std::shared_ptr<CompletedLevelHistory> play_;
    std::optional<LevelPay> pay_;
    std::vector<Ref<EndMovingPanel>> panels_;
    int postTutorial_ = 0;                       // what the level teaches in the menu
};

}  // namespace Mirk
