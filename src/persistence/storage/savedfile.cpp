#include "persistence/storage/savedfile.h"
#include <filesystem>
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "foundation/files/filehelper.h"

namespace Mirk {
namespace fs = std::filesystem;
namespace {
bool filled(const std::string& path) { return fs::is_regular_file(path) && fs::file_size(path) > 0; }

void setAside(const std::string& path) {
    std::string aside = path + ".damaged-" + formatDate(utcNow(), "yyyyMMddHHmmss");
    std::error_code error;
    fs::rename(path, aside, error);
    log::warning(path + " is damaged" + (error ? "; it can't be set aside: " + error.message() : " and was set aside as " + aside));
}
}  // namespace

SavedFile::SavedFile(const std::string& path) : path_(FileHelper::FollowLinks(path)), previous_(path_ + ".previous"), linked_(path_ != path) {}

bool SavedFile::Exists() const { return filled(path_) || filled(previous_); }

bool SavedFile::Write(const Bytes& bytes) const {
    return guarded(path_.c_str(), [&] {
        std::error_code error;
        if (bytes.empty()) {  // all is as in a new object: nothing older may come back
            fs::remove(previous_, error);
        } else if (filled(path_)) {  // the old file gets a second name, and keeps it when the new one takes the first
            fs::remove(previous_, error);
            fs::create_hard_link(path_, previous_, error);
            if (error) fs::copy_file(path_, previous_, fs::copy_options::overwrite_existing, error);
        }
        FileHelper::WriteAllBytes(path_, bytes);
    });
}

bool SavedFile::Read(const std::function<bool(const Bytes&)>& read) const {
    if (linked_ && !fs::exists(path_) && !fs::exists(previous_))  // its disk isn't there
        throw std::runtime_error("can't read " + path_ + ": nothing is where the link leads");
    bool rejected = false;
    for (auto* path : {&path_, &previous_}) {
        if (!filled(*path)) continue;
        Bytes bytes = FileHelper::ReadAllBytes(*path);
        bool content = false;
        if (!guarded(path->c_str(), [&] { content = read(bytes); })) setAside(*path);
        else if (!content) rejected = true;
        if (!content) continue;
        if (rejected) setAside(path_);
        return true;
    }
    if (linked_ && !fs::exists(path_)) FileHelper::WriteAllBytes(path_, {});  // all were damaged; their disk is there
    return false;
}

}  // namespace Mirk
