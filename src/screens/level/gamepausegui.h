// GamePauseGUI: the button that stops a level and lets it go on, both at once. It lies over the panel that opens meanwhile.
#pragma once
#include "app/events/listens.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class GamePauseGUI final : public FadeableGUI<GamePauseGUI>, public Listens<ILevelStateListener, IKillCamListener> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/GamePauseGUI"};
    Ref<SceneObject> OffSign, OnSign;            // of the button: while it plays, and while it is paused

    void OnPauseButtonPressed();
    bool hide() override;                        // it stays
    PanelLayer Layer() const override { return PanelLayer::OverPause; }

    void OnLevelStarted() override { show(nullptr, Common::ID_NONE); }
    void OnLevelEnded(LevelEndType type) override;
    void OnKillCamChanged(Arrow*, KillCamState state) override;
    void onEnable() override;
    void onDisable() override;
    void onDestroy() override;
    static void describe(Types&);

private:
    void tell(bool isPaused);
    bool isPaused_ = false;
};

}  // namespace Mirk
