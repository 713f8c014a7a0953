/*
 * Offers the survival mode, or the time until it is ready again. Show does nothing while the first
 * league is locked; otherwise it sets the button by the time left and starts the countdown if
 * there is any. The end of the countdown and a paid speed-up both lead to Setup(true), which makes
 * the button usable.
 */
#include "screens/menu/survivaldatagui.h"
#include "content/tables/survivaldatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "foundation/text/datehelper.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/menu/commonbuttonactions.h"
#include "screens/menu/menugui.h"
#include "screens/menu/menustatgui.h"
#include "screens/menu/survivalselectiongui.h"

namespace Mirk {
namespace {
// The end comes from the profile and the full length of the rest from the table, whose seconds are
// turned into ticks to match.
int64_t restLeft() { return DateHelper::TimeLeft(WexaDataController::SurvivalEndTime(), SurvivalDatabase::Instance().Seconds * ticksPerSecond); }
}  // namespace

void SurvivalDataGUI::Show() {
    if (!SurvivalDatabase::Instance().Entries.at(0).IsUnlocked()) return;
    Herp->show();
    const bool ready = restLeft() <= 0;
    Setup(ready);
    if (!ready) TimeText->Run(restLeft, [this] { Setup(true); });
}
void SurvivalDataGUI::Setup(bool isReady) {
    // Once the rest is over there is nothing left to shorten, so an offer that is still open is
    // closed.
    if (isReady) CommonButtonActions::CloseOffer();
    SurvivalButton->setInteractable(isReady);
    DisabledNode->setActive(!isReady);
}

void SurvivalDataGUI::OnSurvivalButton() {
    MenuStatGUI::Instance()->Hide();
    MenuGUI::Instance()->HideAll();
    SurvivalSelectionGUI::Show();
}
void SurvivalDataGUI::OnSpeedUpButton() {
    // The end may be called when this object is gone, hence the Ref. The stored time is cleared in
    // either case; only the repaint needs the object.
    auto end = [me = Ref(this)] {
        WexaDataController::SurvivalEndTime() = 0;
        if (me) me->Setup(true);
    };
    CommonButtonActions::OnReplayButton(end, LanguageManagerGenerated::survival_watch_ask, LanguageManagerGenerated::survival_watch_ask_pay);
}

void SurvivalDataGUI::describe(Types& types) {
    auto d = types.add<SurvivalDataGUI, BaseBehaviour>("SurvivalDataGUI");
    FIELD(d, Herp);
    FIELD(d, SurvivalButton);
    FIELD(d, DisabledNode);
    FIELD(d, TimeText);
    ACTION(d, OnSurvivalButton);
    ACTION(d, OnSpeedUpButton);
}

}  // namespace Mirk
