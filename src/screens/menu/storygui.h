// StoryGUI: the page of days: all days of the selected map as tiles on two pages, or on one where they are hard. Its first twelve tiles
// fly in from one point; until the last of them has landed nothing can be pressed.
//
//   StoryGUI::Prepare();             // its pictures are read one by one, while something else is to be seen
//   StoryGUI::Show();
#pragma once
#include <functional>
#include "app/events/listens.h"
#include "engine/ui/text/text.h"
#include "ui/lists/clippingscrollrect.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class DayFragmentGUI;

class StoryGUI final : public FadeableGUI<StoryGUI>, public Listens<IDifficultyListener> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/StoryGUI"};
    static constexpr int DayPerPage = 12;

    Ref<Text> MapName;
    Ref<SceneObject> ModeButton;                          // to the hard days and back
    Ref<ClippingScrollRect> ScrollRect;
    std::vector<Ref<DayFragmentGUI>> DayFragments;        // by day

    static void Prepare();                                // for the selected map
    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    // Refused while tiles fly. Who waits is called as soon as the page begins to fade.
    static void Hide(std::function<void()> onAfterHide = {});
    PanelLayer Layer() const override { return PanelLayer::Days; }

    int Faded() const { return faded_; }                  // tiles that have landed; DayPerPage: the page is ready
    void SetFaded(int count);

    void OnDifficultyChanged(LevelDifficulty difficulty) override;
    void OnSingletonInitComplete() override;
    void onDisable() override;
    static void describe(Types&);

private:
    void OnClose();                                       // pressed
    void OnHardModeButton();
    void UpdateDays();
    void markForLesson();
    void flyIn();
    static Routine readPictures(Ref<StoryGUI> page);

    int faded_ = 0;
    UIBlock flying_;
    std::vector<Asset<Texture>> pictures_;                // kept until the tiles show them
};

}  // namespace Mirk
