/*
 * At most one question stands at a time, held in a file-wide reference that also serves as the
 * record of whether it is open. Show stops the game's time under a key of its own before it takes
 * the panel, and hide takes that key away again, so the two must stay a pair.
 */
#include "screens/dialogs/androidexitgui.h"
#include "app/flow/gamemanager.h"
#include "app/flow/loadinghandler.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/engine.h"
#include "ui/panels/common.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
namespace {
PooledRef<PurchaseGUI> question;
void hide() {
    question->Hide();
    GameManager::RemoveTimeScaleModifier(TimeKey::ExitQuestion);
}
}  // namespace

bool AndroidExitGUI::IsVisible() { return bool(question); }
void AndroidExitGUI::OnBackKey() { IsVisible() ? hide() : Show(); }

void AndroidExitGUI::Show() {
    // During a transition or a loading the press is dropped, not kept for later.
    if (IsVisible() || Common::UITransitionCount() || LoadingHandler::IsLoading()) return;
    GameManager::AddTimeScaleModifier(TimeKey::ExitQuestion, 0);
    question = PurchaseGUIPool::Get(OverlayLayer::Exit);  // a change of scenes closes it, and gives time back
    question->AlwaysActive = true;
    question->SetDescription(LanguageManagerGenerated::get_exit_game());
    question->SetYesText(LanguageManagerGenerated::get_exit());
    question->YesAction = [] {
        hide();
        engine::quit();
    };
    question->CancelAction = hide;
    question->Draw();
}

}  // namespace Mirk
