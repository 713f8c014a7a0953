/*
 * Opens and closes the page of leagues and blurs the menu behind it meanwhile. Each show sets up
 * all tiles anew, so leagues opened since the last time appear as such.
 */
#include "screens/menu/survivalselectiongui.h"
#include "foundation/lists/search.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/menu/menustatgui.h"

namespace Mirk {

bool SurvivalSelectionGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    // A page that is already open must not start the blur a second time.
    if (IsActive()) return false;
    if (MainMenuControl::Current) MainMenuControl::Current->StartBlurEffect();
    const int open = Count(Elements, [](auto& league) { return league->Enabled(); });
    // Counts on leagues opening in order: with three open, index 2 is the newest; with none, -1
    // matches no tile.
    for (int i = 0; i < std::ssize(Elements); ++i) Elements[size_t(i)]->Setup(i == open - 1);
    return FadeableGUI::show(told, methodID);
}
bool SurvivalSelectionGUI::hide() {
    if (!FadeableGUI::hide()) return false;
    if (MainMenuControl::Current) MainMenuControl::Current->StopBlurEffect();
    return true;
}
void SurvivalSelectionGUI::OnClose() {
    if (hide()) MenuStatGUI::Instance()->Show(true);
}

void SurvivalSelectionGUI::describe(Types& types) {
    SurvivalSelectionElementGUI::describe(types);
    auto d = types.add<SurvivalSelectionGUI, FadeablePanel, ISingleton>("SurvivalSelectionGUI");
    FIELD(d, Elements);
    ACTION(d, OnClose);
}

}  // namespace Mirk
