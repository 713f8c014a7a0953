/*
 * Keeps the game's language on this device as a number from the list of system languages. A new
 * record derives it from the system's language through NumberOf; a rebuilt record and SetLanguage
 * pass theirs through supported(), which turns a language outside its list into English.
 * SetLanguage shows the language at once but leaves saving to the caller.
 */
#include "persistence/records/device.h"
#include <algorithm>
#include "engine/core/format.h"
#include "persistence/records/systemlanguages.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {

constexpr int Chinese = LanguageNumber("Chinese"), English = LanguageNumber("English"), French = LanguageNumber("French"),
              German = LanguageNumber("German"), Polish = LanguageNumber("Polish"), Russian = LanguageNumber("Russian"),
              Spanish = LanguageNumber("Spanish"), ChineseSimplified = LanguageNumber("ChineseSimplified"),
              ChineseTraditional = LanguageNumber("ChineseTraditional");

int supported(int language) {
    constexpr int all[] = {Chinese, English, French, German, Polish, Russian, Spanish, ChineseSimplified, ChineseTraditional};
    return std::ranges::find(all, language) != std::end(all) ? language : English;
}

}  // namespace

int DeviceData::NumberOf(const engine::Language& language) {
    constexpr std::pair<std::string_view, int> codes[] = {{"fr", French}, {"de", German}, {"pl", Polish}, {"ru", Russian}, {"es", Spanish}};
    for (auto [code, number] : codes)
        if (language.code == code) return number;
    if (language.code != "zh") return English;
    // Plain "zh" says nothing about the script, so it keeps the general entry.
    if (language.script.empty() && language.region.empty()) return Chinese;
    bool traditional = language.region == "TW" || language.region == "HK" || language.region == "MO";
    // A given script outweighs the region: zh-Hans-TW is simplified, zh-Hant traditional. Only
    // without a script does the region decide: zh-HK is traditional, zh-CN simplified.
    return language.script == "Hant" || (language.script.empty() && traditional) ? ChineseTraditional : ChineseSimplified;
}

std::shared_ptr<DeviceData> DeviceData::Instance() { return StorageManager::Data<DeviceData>(); }
bool DeviceData::Save() { return StorageManager::Save<DeviceData>(); }

std::string DeviceData::ToString() const {
    return format("Language: {0} Version: {1}", systemLanguages.at(size_t(m_Language)), LastCheckedVersionNumber.value_or(""));
}
void DeviceData::OnCreateNew() {
    // Needs no supported(): NumberOf answers only with languages from that list.
    m_Language = NumberOf(systemLanguage());
    LastCheckedVersionNumber = "1.41";
}
void DeviceData::OnReBuild() { m_Language = supported(m_Language); }
void DeviceData::SetLanguage(int number) {
    m_Language = supported(number);
    ShowLanguage(m_Language);
}

}  // namespace Mirk
