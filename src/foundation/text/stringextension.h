// Small operations on texts.
#pragma once
#include <string>
#include <string_view>

namespace Mirk {

std::string Remove(std::string_view input, std::string_view part);             // its first occurrence
bool ContainsIgnore(std::string_view input, std::string_view part);             // capitals or not, in any language
int ToInt32(std::string_view text);                                            // 0 where no number stands
std::string GetVersionNumberFromBuildID(std::string_view id);                  // "1.4.2.77" is version 1.4.2

// For log lines.
std::string_view PrintIsNull(const auto& reference) { return reference ? "not null" : "null"; }

}  // namespace Mirk
