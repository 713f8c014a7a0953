// Texts are UTF-8. Where a length is visible to players or stored files, it counts 16-bit units, as those rules were made.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace engine::utf8 {

// The character at `at`, which moves behind it; a broken byte reads as U+FFFD.
char32_t next(std::string_view text, size_t& at);
void append(std::string& text, char32_t character);
void repair(std::string& text);                               // each broken byte becomes U+FFFD
size_t units(std::string_view text);                          // in 16-bit units
std::string_view prefix(std::string_view text, size_t units); // at most that many, whole characters only
size_t characters(std::string_view text);

}  // namespace engine::utf8
