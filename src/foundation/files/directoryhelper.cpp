/*
 * Lists, copies and removes files by way of two helpers. One collects a sorted list of paths, the
 * other maps each path from the source folder to the target and hands both to an action. Copy and
 * Delete differ only in that action, so both choose the same files.
 */
#include "foundation/files/directoryhelper.h"
#include <fnmatch.h>
#include <algorithm>
#include <stdexcept>

namespace Mirk::DirectoryHelper {
namespace {
namespace fs = std::filesystem;

// The whole list before anything changes: the target may lie inside the source.
std::vector<fs::path> files(const fs::path& folder, bool subFoldersToo) {
    std::vector<fs::path> found;
    for (auto i = fs::recursive_directory_iterator(folder); i != fs::recursive_directory_iterator(); ++i) {
        // A link to a folder counts as a folder here but isn't entered, so its files are left out.
        if (!i->is_directory()) found.push_back(i->path());
        else if (!subFoldersToo) i.disable_recursion_pending();
    }
    std::ranges::sort(found);
    return found;
}

template <class F>
void eachPair(const fs::path& from, const fs::path& to, bool subFoldersToo, std::string_view excludeExtension, F act) {
    if (!fs::is_directory(from)) throw std::runtime_error("Source directory does not exist or could not be found: " + from.string());
    // With from "/a" and to "/b", the file "/a/x/y.txt" is paired with "/b/x/y.txt".
    for (auto& file : files(from, subFoldersToo))
        if (excludeExtension.empty() || file.extension() != excludeExtension) act(file, to / file.lexically_relative(from));
}
}  // namespace

bool CreateIfNotExists(const std::string& folder) { return !fs::is_directory(folder) && fs::create_directories(folder); }
bool DeleteIfExists(const std::string& folder) { return fs::is_directory(folder) && fs::remove_all(folder) > 0; }
// A missing folder throws instead of counting as empty.
bool IsEmpty(const std::string& folder) { return files(folder, false).empty(); }

std::vector<fs::path> GetFiles(const std::string& folder, const std::string& pattern) {
    auto found = files(folder, true);
    // Matches the name alone, not its path; without flags a star also takes in a leading dot.
    std::erase_if(found, [&](auto& file) { return fnmatch(pattern.c_str(), file.filename().c_str(), 0) != 0; });
    return found;
}

void Copy(const std::string& from, const std::string& to, bool copySubFolders, std::string_view excludeExtension) {
    eachPair(from, to, copySubFolders, excludeExtension, [](auto& source, auto target) {
        fs::create_directories(target.parent_path());
        fs::copy_file(source, target, fs::copy_options::overwrite_existing);
    });
}
void Delete(const std::string& from, const std::string& to, bool deleteSubFolders, std::string_view excludeExtension) {
    // A target that is already gone is no error, and emptied folders stay.
    eachPair(from, to, deleteSubFolders, excludeExtension, [](auto&, auto target) { fs::remove(target); });
}

}  // namespace Mirk::DirectoryHelper
