#include "persistence/records/device.h"
#include <algorithm>
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {

enum : int { Chinese = 6, English = 10, French = 14, German = 15, Polish = 27, Russian = 30, Spanish = 34, ChineseSimplified = 40, ChineseTraditional = 41 };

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
    auto among = [](const std::string& what, std::initializer_list<std::string_view> list) { return std::ranges::find(list, what) != list.end(); };
    if (language.script == "Hant" || (language.script.empty() && among(language.region, {"TW", "HK", "MO"}))) return ChineseTraditional;
    return language.script.empty() && language.region.empty() ? Chinese : ChineseSimplified;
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
