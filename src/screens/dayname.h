// What a day is called wherever it is shown: "Day 5".
#pragma once
#include "content/texts/languagemanagergenerated.h"

namespace Mirk {

inline std::string DayName(int level) { return LanguageManager::GetFormat(LanguageManagerGenerated::level_selector_day_format, LanguageManagerGenerated::get_level_selector_day(), level + 1); }

}  // namespace Mirk
