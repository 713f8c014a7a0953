// AchievementsGUI: the list of all achievements: how far each is, and for how many gems; in colour those that are complete.
#pragma once
#include "ui/lists/optimizedverticalscrollrect.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class AchievementsGUI final : public FadeableGUI<AchievementsGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/AchievementsGUI"};

    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    static void describe(Types&);

private:
    void InitPanel();
    void OnHideButton();                        // pressed

    Ref<OptimizedVerticalScrollRect> ScrollRect;
    Ref<ScrollRectElementPool> Pool;
};

}  // namespace Mirk
