// Whole files at once. A file is either the old or the new one, never a part of it, also when the program is killed while
// it writes. Failures throw and name the file; the Try forms answer false instead. Text is UTF-8.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Mirk::FileHelper {

std::string ReadAllText(const std::string& path);  // without a byte-order mark
std::vector<std::string> ReadAllLines(const std::string& path);
std::vector<uint8_t> ReadAllBytes(const std::string& path);
bool ContainsString(const std::string& path, std::string_view searched);  // within one line
bool ContainsString(const std::string& path, std::span<const std::string> anyOf);

// Where a file really lies, behind all links; there may be none yet.
std::string FollowLinks(const std::string& path);
// Only an ordinary file is replaced: a device or a folder throws.
void WriteAllText(const std::string& path, std::string_view text);
void WriteAllLines(const std::string& path, std::span<const std::string> lines);  // each with a line end
void WriteAllBytes(const std::string& path, std::span<const uint8_t> bytes);
void AppendText(const std::string& path, std::string_view line);
bool TryWriteAllText(const std::string& path, std::string_view text);
bool TryWriteAllBytes(const std::string& path, std::span<const uint8_t> bytes);

}  // namespace Mirk::FileHelper
