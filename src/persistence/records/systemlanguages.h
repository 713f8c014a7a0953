// The languages that devices know. Their numbers stand in players' files and in the text table.
#pragma once
#include <array>
#include <string_view>

namespace Mirk {

inline constexpr auto systemLanguages = std::to_array<std::string_view>({
    "Afrikaans", "Arabic", "Basque", "Belarusian", "Bulgarian", "Catalan", "Chinese", "Czech", "Danish", "Dutch",
    "English", "Estonian", "Faroese", "Finnish", "French", "German", "Greek", "Hebrew", "Hungarian", "Icelandic",
    "Indonesian", "Italian", "Japanese", "Korean", "Latvian", "Lithuanian", "Norwegian", "Polish", "Portuguese", "Romanian",
    "Russian", "SerboCroatian", "Slovak", "Slovenian", "Spanish", "Swedish", "Thai", "Turkish", "Ukrainian", "Vietnamese",
    "ChineseSimplified", "ChineseTraditional",
});

constexpr int LanguageNumber(std::string_view name) {  // -1: there is no such language
    for (size_t i = 0; i < systemLanguages.size(); ++i)
        if (systemLanguages[i] == name) return int(i);
    return -1;
}

}  // namespace Mirk
