// Folders: made, emptied, listed and copied. Failures throw and name the folder.
#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace Mirk::DirectoryHelper {

bool CreateIfNotExists(const std::string& folder);  // with those above it; false: it was there
bool DeleteIfExists(const std::string& folder);     // with all that is in it; false: there was none
bool IsEmpty(const std::string& folder);            // no file directly in it; folders don't count
// All files in it and below whose names fit the pattern, as "*.txt".
std::vector<std::filesystem::path> GetFiles(const std::string& folder, const std::string& pattern = "*");

// Copies the files but those with that extension (".tmp"); existing ones are replaced.
void Copy(const std::string& from, const std::string& to, bool copySubFolders, std::string_view excludeExtension = "");
// Removes from one folder the files that such a copy would bring.
void Delete(const std::string& from, const std::string& to, bool deleteSubFolders, std::string_view excludeExtension = "");

}  // namespace Mirk::DirectoryHelper
