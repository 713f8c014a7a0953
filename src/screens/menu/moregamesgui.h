// MoreGamesGUI: a poster for another game by the same people, and the way to its page. The menu's button stands only where there is one.
#pragma once
#include "content/pictures/runtimeimage.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class MoreGamesGUI final : public FadeableGUI<MoreGamesGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/MoreGamesGUI"};
    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    PanelLayer Layer() const override { return PanelLayer::OverMenu; }
    static void describe(Types&);

private:
    void OnGoToStoreButton();                  // pressed, as the next one
    void OnCloseButton() { hide(); }
    Ref<RuntimeImage> BackgroundImage;
};

}  // namespace Mirk
