// DayHintGUI: says which day begins. It goes by itself, and has gone when the battle starts: while a panel moves, nobody can aim.
#pragma once
#include "engine/ui/text/text.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class DayHintGUI final : public FadeableGUI<DayHintGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/DayHintGUI"};
    static constexpr float TextDelay = 2;       // seconds of game time until it leaves
    Ref<Text> DayText, DayHint;

    static void Show(Ref<ICallbackReceiver> told = nullptr, int methodID = Common::ID_NONE);  // of the selected day
    static void Show(std::string_view title, std::string_view message, Ref<ICallbackReceiver> told = nullptr, int methodID = Common::ID_NONE);
    PanelLayer Layer() const override { return PanelLayer::Pause; }
    void onDisable() override;
    static void describe(Types&);

private:
    enum { MID_DELAYED_HIDE = MID_FIRST_OF_PANEL };
    void OnPanelCallback(int, float) override { hide(); }
    JobCancellationToken DelayedHideToken;
};

}  // namespace Mirk
