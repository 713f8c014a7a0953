/*
 * Splits a text into lines and each line into pieces at its pictures: "a<b>c" gives "a", "" and
 * "c". The picture's name is dropped, and a new line ends an open picture.
 */
#include "persistence/records/languagekey.h"

namespace Mirk {

std::vector<std::vector<std::string>> LanguageKey::Cut(const std::string& text) {
    std::vector<std::vector<std::string>> lines(1, {""});
    bool isPicture = false;
    for (char c : text) {
        if (c == '\n') lines.push_back({""}), isPicture = false;
        else if (c == '<') lines.back().resize(lines.back().size() + 1), isPicture = true;
        else if (c == '>' && isPicture) lines.back().resize(lines.back().size() + 1), isPicture = false;
        else if (!isPicture) lines.back().back() += c;
    }
    return lines;
}

}  // namespace Mirk
