/*
 * Due picks the first present in the table that the profile still has coming, Draw shows it, and a
 * timed one starts a countdown that ends in the same OnYesButton as a press. What is on offer lies
 * in what_, and taking it out of there is what keeps a present from being given twice.
 */
#include "screens/dialogs/compensationgui.h"
#include <cmath>
#include "content/sounds/audiomanagergenerated.h"
#include "content/texts/languagemanagergenerated.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
using Texts = LanguageManagerGenerated;

const Compensation Compensation::All[] = {
    {.ID = 1, .LastVersion = 3, .Gems = 50, .Gold = 0, .Words = Texts::compensation_version_4, .Seconds = 0},
    {.ID = 1000, .LastVersion = 14, .Gems = 200, .Gold = 5000, .Words = Texts::compensation_social, .Seconds = 30},
};
const Compensation Compensation::Plain{.ID = 0, .LastVersion = 0, .Gems = 0, .Gold = 0, .Words = Texts::compensation_plain, .Seconds = 0};

const Compensation* Compensation::Due() {
    // The order of the table decides. A profile that began with version 3 is due ID 1 first and,
    // once that is collected, ID 1000, since 3 is also below 14; one that began with version 10
    // gets only the second.
    for (auto& one : All)
        if (Profile::Data().OriginalVersion <= one.LastVersion && !Profile::IsCompensationCollected(one.ID)) return &one;
    return nullptr;
}

void CompensationGUI::Draw(const Compensation& what) {
    what_ = &what;
    Description->setText(LanguageManager::Get(what.Words));
    GoldText->setText(FastString::Format("+{0}", what.Gold));
    PremiumText->setText(FastString::Format("+{0}", what.Gems));
    Gold->setActive(what.Gold > 0);
    Premium->setActive(what.Gems > 0);
    showAccept(what.Seconds);
    if (what.Seconds > 0) CountDownToken = CallbackManager::PeriodicCallback(this, MID_COUNT_DOWN, MID_ACCEPT, float(what.Seconds));
    show(nullptr, Common::ID_NONE);
}
void CompensationGUI::showAccept(int seconds) {
    AcceptText->setText(seconds > 0 ? LanguageManager::GetFormat(Texts::accept_in, seconds) : std::string(Texts::get_accept()));
}
void CompensationGUI::OnPanelCallback(int methodID, float share) {
    // Rounding up keeps a number on the button until the end: of 30 seconds, a share of 0.5 leaves
    // 15, and 0.99 still shows 1 instead of the plain word for 0.
    if (methodID == MID_ACCEPT) OnYesButton();
    else if (what_) showAccept(int(std::ceil((1 - share) * float(what_->Seconds))));
}
void CompensationGUI::OnYesButton() {
    // Emptied before anything is paid, so a press and the end of the countdown close together pay
    // once.
    const Compensation* what = std::exchange(what_, nullptr);
    if (!what) return;
    CountDownToken.Cancel();
    // Noted for a present without gold or gems too, as this note is what Due asks for.
    Profile::AddCompensation(what->ID);
    if (what->Gold) Profile::AddGold(what->Gold);
    if (what->Gems) Profile::AddPremium(what->Gems);
    if (what->Gold || what->Gems) AudioManagerGenerated::Screens_chest.Play();
    hide();
}
void CompensationGUI::onDisable() {
    // The countdown must not outlive the open panel, or it would accept later on its own.
    CountDownToken.Cancel();
    FadeableGUI::onDisable();
}

void CompensationGUI::describe(Types& types) {
    auto d = types.add<CompensationGUI, FadeablePanel, ISingleton>("CompensationGUI");
    FIELD(d, Description);
    FIELD(d, GoldText);
    FIELD(d, PremiumText);
    FIELD(d, AcceptText);
    FIELD(d, Gold);
    FIELD(d, Premium);
    ACTION(d, OnYesButton);
}

}  // namespace Mirk
