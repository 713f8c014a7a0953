/*
 * Fetches two settings from the server and sees to it that something holds even when that fails.
 * An answer goes through Read and, if accepted, into a file; otherwise UseLastOnes puts that file
 * through the same Read. Both ways end in settle, which sets IsSettingsUpdated.
 */
#include "persistence/cloud/wexaremotesettings.h"
#include "engine/core/format.h"
#include "foundation/files/filehelper.h"
#include "foundation/files/pathhelper.h"
#include "persistence/cloud/websocketproxysettings.h"
#include "persistence/json/jsondata.h"

namespace Mirk {
namespace {
constexpr size_t largest = 4096;
std::string file() { return PathHelper::Documents() + "RemoteSettings.json"; }
}  // namespace

void WexaRemoteSettings::Initialize() {
    // Without a valid setting for the server no request goes out: the flag is set at once and the
    // initial values hold.
    IsSettingsUpdated = !WebSocketProxySettings::HasValidSetting();
    if (IsSettingsUpdated) return;
    static auto* client = new MirkWebClient;
    client->Download(WebSocketProxySettings::WebUrl("/settings"), [](WebAnswer answer) {
        if (answer.good() && Read(answer.body)) {  // when it is too late for this run, it is good for the next
            FileHelper::TryWriteAllText(file(), answer.body);
            settle("New settings loaded this session; update values accordingly.");
        } else if (!IsSettingsUpdated) {
            UseLastOnes();
        }
    });
}

void WexaRemoteSettings::settle(const char* origin) {
    IsSettingsUpdated = true;
    log::message(origin);
    log::message(format("appFilteringEnabled: {0}, requiredAppVersion: {1}", int(filtering_), version_));
}
// May be called before the answer is there; the flag then keeps a late failure from coming here a
// second time.
void WexaRemoteSettings::UseLastOnes() {
    bool read = std::filesystem::exists(file()) && guarded("the last settings", [] { Read(FileHelper::ReadAllText(file())); });
    settle(read ? "No settings loaded this session; using cached values from a previous session." : "No settings loaded this session; using default values.");
}

bool WexaRemoteSettings::Read(std::string_view json) {
    if (json.size() > largest) return false;
    try {
        JsonData all = JsonData::Parse(json);
        if (all.GetJsonType() != JsonType::Object) return false;  // an empty answer, too
        JsonData filtering = all["AppFilteringEnabled"], version = all["AppVersion"];
        // A value of the wrong type counts as missing: {"AppFilteringEnabled": 1} gives false and
        // an empty version. Both are set only after the parsing, so a text that can't be parsed
        // changes neither.
        filtering_ = filtering.GetJsonType() == JsonType::Boolean && filtering.GetBoolean();  // what is missing keeps nobody out
        version_ = version.GetJsonType() == JsonType::String ? version.GetString() : "";
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

}  // namespace Mirk
