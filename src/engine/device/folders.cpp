/*
 * Finds the folders for saved data and for assets. setDataFolder() has to come first, since
 * dataFolder() throws until it has succeeded, and claimDataFolder() builds on dataFolder(). The
 * asset folders follow from where the running program lies and need no such call.
 */
#include "engine/device/folders.h"
#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <unistd.h>
#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

namespace engine {
namespace {
// Never freed, so the reference stays good even while other statics are destroyed at the end.
std::string& data() {
    static auto* folder = new std::string;
    return *folder;
}
std::string home() {
    const char* home = std::getenv("HOME");
    // A HOME that is missing or not absolute gives way to the user database, and that to the root
    // folder.
    if (home && *home == '/') return home;
    const passwd* user = getpwuid(getuid());
    return user && user->pw_dir ? user->pw_dir : "/";
}
}  // namespace

const std::string& dataFolder() {
    if (data().empty()) throw std::logic_error("the data folder isn't set yet");
    return data();
}

void setDataFolder(const std::string& name, const std::string& instead) {
    std::filesystem::path folder = instead;
    if (instead.empty()) {
        const char* shared = std::getenv("XDG_DATA_HOME");  // counts only when absolute
        folder = std::filesystem::path(shared && *shared == '/' ? shared : home() + "/.local/share") / name;
    }
    std::error_code error;
    folder = std::filesystem::absolute(folder);
    // The error isn't looked at: the check below decides, and it also covers a folder that exists
    // but can't be written to.
    std::filesystem::create_directories(folder, error);
    if (!std::filesystem::is_directory(folder) || access(folder.c_str(), W_OK)) throw std::runtime_error("your progress can't be saved: nothing can be written to " + folder.string());
    data() = folder.string();
}

bool claimDataFolder() {
    int file = open((dataFolder() + "/lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    // On success the file stays open on purpose, because closing it would give up the lock. Only a
    // lock held elsewhere leads to false.
    if (file < 0 || !flock(file, LOCK_EX | LOCK_NB) || errno != EWOULDBLOCK) return true;  // also where a disk knows no locks
    close(file);
    return false;
}

std::string programFolder() {
    std::error_code error;
    auto program = std::filesystem::read_symlink("/proc/self/exe", error);
    return error ? "." : program.parent_path().string();
}
std::string assetsFolder() { return programFolder() + "/assets"; }
std::string streamingFolder() { return assetsFolder() + "/streaming"; }

}  // namespace engine
