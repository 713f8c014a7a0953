// SurvivalSelectionGUI: the leagues of the survival mode.
#pragma once
#include "screens/menu/survivalselectionelementgui.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

// Joins the league tiles to the shared fading page; show and hide are overridden so that the
// menu's blur comes and goes with it.
class SurvivalSelectionGUI final : public FadeableGUI<SurvivalSelectionGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Menu/SurvivalSelectionGUI"};
    bool show(Ref<ICallbackReceiver> told, int methodID) override;
    bool hide() override;
    static void describe(Types&);

private:
    void OnClose();                         // pressed
    // In order of opening, since show finds the newest by counting the open ones.
    std::vector<Ref<SurvivalSelectionElementGUI>> Elements;
};

}  // namespace Mirk
