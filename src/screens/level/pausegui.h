// PauseGUI: where a player can go from a paused level. What leaves it asks first.
#pragma once
#include <functional>
#include "engine/ui/layout/layoutgroup.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class PauseGUI final : public FadeableGUI<PauseGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/PauseGUI"};
    Ref<HorizontalLayout> Horizontal;            // of the buttons
    Ref<SceneObject> Smith, Restart;

    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    PanelLayer Layer() const override { return PanelLayer::Pause; }
    static void describe(Types&);

private:
    static void SetupConfirmation(std::function<void()> yesAction);
    void OnMenuButton();
    void OnRestartButton();
    void OnSmithButton();
    void OnOptionsButton();
    void OnCloseButton();
};

}  // namespace Mirk
