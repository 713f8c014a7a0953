// What a day is called wherever it is shown: "Day 5".
#pragma once
#include "content/texts/languagemanager.h"

namespace Mirk {

inline std::string DayName(int level) { return LanguageManager::GetFormat("level_selector_day_format", LanguageManager::Get("level_selector_day"), level + 1); }

}  // namespace Mirk
