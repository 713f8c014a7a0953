/*
 * Holds loading back until the remote settings are there or MAX_DELAY is over, then compares the
 * build with the least version allowed. Calling onFinish lets loading go on; a game that is too
 * old gets ShowWarning instead.
 */
#include "economy/services/wexaversionchecker.h"
#include <chrono>
#include "app/routines/coroutinehandler.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/services/versionnumberprovider.h"
#include "persistence/cloud/wexaremotesettings.h"

namespace Mirk {

std::string WexaVersionChecker::Name() const { return std::string(LanguageManagerGenerated::get_checking_for_updates()); }
bool WexaVersionChecker::IsTooOld() {
    // With a least version of "1.41", 10041, a build "1.5" is 10005 and too old, while "1.41"
    // itself passes.
    return WexaRemoteSettings::AppFilteringEnabled() && !VersionNumberProvider::IsVersionAboveLimit(WexaRemoteSettings::MinAppVersion());
}

void WexaVersionChecker::AsyncPreload(std::function<void()> onFinish) {
    if (std::exchange(Checked, true)) return onFinish();
    CoroutineHandler::Instance()->startRoutine(wait(std::move(onFinish)));
}
Routine WexaVersionChecker::wait(std::function<void()> onFinish) {
    using Clock = std::chrono::steady_clock;  // the server's time isn't the game's
    const auto end = Clock::now() + std::chrono::duration<double>(MAX_DELAY);
    co_await until([end] { return WexaRemoteSettings::IsSettingsUpdated || Clock::now() > end; });
    // Before IsTooOld, which reads these settings.
    if (!WexaRemoteSettings::IsSettingsUpdated) WexaRemoteSettings::UseLastOnes();
    if (IsTooOld()) ShowWarning();  // and the loading screen stays
    else onFinish();
}

}  // namespace Mirk
