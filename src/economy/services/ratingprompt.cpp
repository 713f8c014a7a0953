/*
 * Counts visits in a stored record and, when there are enough, asks through NativeDialogManager.
 * The answer goes back into the same record: it either ends the asking or starts the count again.
 */
#include "economy/services/ratingprompt.h"
#include "content/texts/languagemanagergenerated.h"
#include "engine/device/system.h"
#include "persistence/cloud/urlnamespace.h"
#include "persistence/records/device.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {

constexpr const char* answered = "1";
RateHelper& record() { return *StorageManager::Data<RateHelper>(); }
bool hasAnswered() { return record().RatedVersion == answered; }
void save() { StorageManager::Save<RateHelper>(); }

}  // namespace

void RatingPrompt::Init() {
    if (!hasAnswered()) record().CurrentEventCount = 0;
}
bool RatingPrompt::TryToFire() {
    // This visit is counted only after the check: from a count of 0, five calls return false and
    // the sixth asks.
    const bool asks = !hasAnswered() && record().CurrentEventCount >= EventCountToFire && !URLNamespace::Link("store").empty();
    if (asks) Fire();
    ++record().CurrentEventCount;
    save();
    return asks;
}
void RatingPrompt::Fire() {
    using Texts = LanguageManagerGenerated;
    // The order matters: now, never and later become Button1, Button2 and Button3, which the
    // answer below relies on.
    const NativeDialog question{std::string(Texts::get_rate_title()), std::string(Texts::get_rate_message()), std::string(Texts::get_rate_now()),
                                std::string(Texts::get_rate_never()), std::string(Texts::get_rate_later())};
    NativeDialogManager::CreateNativeDialog(question, [](NativeDialogResult answer) {
        using enum NativeDialogResult;
        if (answer == Button1) openLink(URLNamespace::Link("store"));
        // Rating and refusing both end it. Later or a closed dialog sets the count to 0.
        if (answer == Button1 || answer == Button2) record().RatedVersion = answered;
        else record().CurrentEventCount = 0;
        save();
        OnRateFired(answer);
    });
}

}  // namespace Mirk
