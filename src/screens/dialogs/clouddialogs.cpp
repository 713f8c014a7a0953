/*
 * Builds both of its questions from pooled panels on the dialog layer, through one helper that
 * sets header, text and the wish to stay active. Choose puts the two saved games into one text and
 * gives the caller's answer one of two choices. ShowVersionWarning offers to leave and, if a store
 * link is known, to open it.
 */
#include "screens/dialogs/clouddialogs.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/core/clock.h"
#include "engine/device/system.h"
#include "engine/engine.h"
#include "persistence/cloud/urlnamespace.h"
#include "persistence/profile/wexadatacontroller.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
using Texts = LanguageManagerGenerated;

namespace {
PooledRef<PurchaseGUI> dialog(std::string_view header, std::string_view text) {
    PooledRef<PurchaseGUI> dialog = PurchaseGUIPool::Get(OverlayLayer::Dialog);
    dialog->AlwaysActive = true;  // nothing goes on without an answer
    dialog->SetHeaderText(header);
    dialog->SetDescription(text);
    return dialog;
}
// Levels count from 0 in the data and from 1 on the screen: level 4 reads as 5.
std::string withLevel(std::string_view word, int level) { return std::string(word) + "\n" + LanguageManager::GetFormat(Texts::trap_level, level + 1); }
}  // namespace

std::string CloudQuestions::Syncing() const { return std::string(Texts::get_syncing()); }

std::string CloudQuestions::GetFormattedDataSelectorString(const WexaData& profile) {
    // The map's number is used as an index here, so this order must be that of
    // LevelSettingTypeEnum; at() throws for a number beyond the list.
    constexpr std::array maps{Texts::map_man, Texts::map_dwarf, Texts::map_elf, Texts::map_graveyard};
    const int map = int(profile.MaxSettingForDifficulty(LevelDifficulty::Normal));
    const int day = int(profile.Map(LevelSettingTypeEnum(map)).GetLevelsForDifficulty(LevelDifficulty::Normal).size());
    // A map without any levels still reads as day 1, and a profile whose PlayedTick is 0 shows a
    // question mark for its time.
    return LanguageManager::GetFormat(Texts::cloud_profile, LanguageManager::Get(maps.at(size_t(map))), std::max(day, 1), profile.PlayedTick ? formatDate(toLocal(profile.PlayedTick), "dd/MM HH:mm") : "?");
}

void CloudQuestions::Choose(const WexaData& theirs, Answer<ProfileChoice> answer) {
    auto question = dialog(Texts::get_server_google_title(),
                           LanguageManager::GetFormat(Texts::server_confirmation_rewrite, GetFormattedDataSelectorString(theirs), GetFormattedDataSelectorString(WexaDataController::Data())));
    question->SetCancelText(withLevel(Texts::get_no(), WexaDataController::CurrentLevel()));
    question->SetYesText(withLevel(Texts::get_yes_label(), ExperienceDatabase::LevelForXP(theirs.XP)));
    // Both actions hold copies of the panel's reference and of the answer, as they run long after
    // Choose has returned. The panel is told to hide first, then the caller hears the choice.
    auto choose = [question, answer](ProfileChoice choice) {
        return [=] {
            question->Hide();
            answer(choice);
        };
    };
    question->CancelAction = choose(ProfileChoice::Ours);
    question->YesAction = choose(ProfileChoice::Theirs);
    question->Draw();
}

void ShowVersionWarning() {
    auto warning = dialog(Texts::get_version_title(), Texts::get_version_too_old());
    warning->SetCancelText(Texts::get_exit());
    warning->CancelAction = [] { quit(); };
    // Without a link the panel gets neither a text nor an action for yes, which leaves only the
    // way out.
    if (const std::string store = URLNamespace::Link("store"); !store.empty()) {
        warning->SetYesText(Texts::get_update());
        warning->YesAction = [store] { openLink(store); };
    }
    warning->Draw();
}

}  // namespace Mirk
