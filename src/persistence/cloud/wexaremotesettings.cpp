#include "persistence/cloud/wexaremotesettings.h"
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
    IsSettingsUpdated = !WebSocketProxySettings::HasValidSetting();
    if (IsSettingsUpdated) return;
    static auto* client = new MirkWebClient;
    client->Download(WebSocketProxySettings::WebUrl("/settings"), [](WebAnswer answer) {
        if (answer.good() && Read(answer.body)) {  // when it is too late for this run, it is good for the next
            log::message("New settings loaded this session; update values accordingly.");
            FileHelper::TryWriteAllText(file(), answer.body);
            IsSettingsUpdated = true;
        } else if (!IsSettingsUpdated) {
            UseLastOnes();
        }
    });
}

void WexaRemoteSettings::UseLastOnes() {
    IsSettingsUpdated = true;
    bool read = std::filesystem::exists(file()) && guarded("the last settings", [] { Read(FileHelper::ReadAllText(file())); });
    log::message(read ? "No settings loaded this session; using cached values from a previous session." : "No settings loaded this session; using default values.");
}

bool WexaRemoteSettings::Read(std::string_view json) {
    if (json.size() > largest) return false;
    try {
        JsonData all = JsonData::Parse(json), filtering = all["AppFilteringEnabled"], version = all["AppVersion"];
        filtering_ = filtering.GetJsonType() == JsonType::Boolean && filtering.GetBoolean();  // what is missing keeps nobody out
        version_ = version.GetJsonType() == JsonType::String ? version.GetString() : "";
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

}  // namespace Mirk
