#include "persistence/records/device.h"
#include <algorithm>
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {

enum : int {
    Chinese = 6, English = 10, French = 14, German = 15, Polish = 27, Russian = 30, Spanish = 34, ChineseSimplified = 40, ChineseTraditional
};

int supported(int language) {
    constexpr int all[] = {Chinese, English, French, German, Polish, Russian, Spanish, ChineseSimplified, ChineseTraditional};
    return std::ranges::find(all, language) != std::end(all) ? language : int(English);
}

}  // namespace

int DeviceData::NumberOf(const engine::Language& language) {
    constexpr std::pair<std::string_view, int> codes[] = {{"fr", French}, {"de", German}, {"pl", Polish}, {"ru", Russian}, {"es", Spanish}};
    for (auto [code, number] : codes)
        if (language.code == code) return number;
    if (language.code != "zh") return English;
    if (language.script.empty() && language.region.empty()) return Chinese;
    bool traditional = language.region == "TW" || language.region == "HK" || language.region == "MO";
    return language.script == "Hant" || (language.script.empty() && traditional) ? ChineseTraditional : ChineseSimplified;
}

std::shared_ptr<DeviceData> DeviceData::Instance() { return StorageManager::Data<DeviceData>(); }
bool DeviceData::Save() { return StorageManager::Save<DeviceData>(); }

void DeviceData::OnCreateNew() {
    m_Language = NumberOf(systemLanguage());
    LastCheckedVersionNumber = "1.41";
}
void DeviceData::OnReBuild() { m_Language = supported(m_Language); }
void DeviceData::SetLanguage(int number) {
    m_Language = supported(number);
    ShowLanguage(m_Language);
}

}  // namespace Mirk
