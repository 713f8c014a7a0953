/*
 * Asks the server for the newest version number and tells the player of it later. Ask sends the
 * request, the callback keeps the answer if it is news, and TryShow shows it when called and
 * forgets it. The number last told of is kept in the device's data, so the same one isn't
 * announced again.
 */
#include "screens/dialogs/updategui.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/services/nativedialogmanager.h"
#include "economy/services/versionnumberprovider.h"
#include "engine/core/log.h"
#include "engine/device/system.h"
#include "persistence/cloud/networkhandler.h"
#include "persistence/cloud/urlnamespace.h"
#include "persistence/records/device.h"

namespace Mirk {

void UpdateGUI::Ask() {
    // Without a network handler nothing is asked, and TryShow has nothing to tell.
    if (!NetworkHandler::Instance) return;
    auto heard = [](NetworkResponse reply) {
        if (reply.Success && !reply.Data.empty()) VersionCheckCallback(reply.Data);
    };
    NetworkHandler::Instance->Send(Answer<NetworkResponse>(heard), Cloud::Method::File, {std::string(Cloud::VersionFile)});
}
void UpdateGUI::VersionCheckCallback(const std::string& online) {
    using Versions = VersionNumberProvider;
    const std::string seen = DeviceData::Instance()->LastCheckedVersionNumber.value_or("");
    const int64_t number = Versions::VersionNumberFromString(online);
    // Zero stands for text that can't be read as a version.
    if (!number) return log::message("Online version not parsable.");
    // It must exceed both: a version already told of stays quiet even if the player never
    // installed it.
    if (number > Versions::VersionNumberFromString(seen) && number > Versions::BuildVersionNumber()) newer_ = online;
}

bool UpdateGUI::TryShow() {
    if (newer_.empty()) return false;
    using Texts = LanguageManagerGenerated;
    const std::string store = URLNamespace::Link("store");
    // Without a store link the first button gets an empty text.
    const NativeDialog notice{.Title = std::string(Texts::get_version_title()), .Message = LanguageManager::GetFormat(Texts::update_available, newer_),
                              .Button1Text = std::string(store.empty() ? "" : Texts::get_update()), .Button2Text = std::string(Texts::get_update_later())};
    NativeDialogManager::CreateNativeDialog(notice, [store](NativeDialogResult answer) {
        if (answer == NativeDialogResult::Button1) openLink(store);
    });
    // Noted as soon as the dialog is created, whichever button is pressed; emptying newer_ makes
    // the next TryShow return false.
    DeviceData::Instance()->LastCheckedVersionNumber = std::exchange(newer_, "");
    DeviceData::Save();
    return true;
}

}  // namespace Mirk
