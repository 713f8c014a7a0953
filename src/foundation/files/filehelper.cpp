/*
 * Reads and writes files through a small owner of a file descriptor. Text and line forms rest on
 * the byte forms, or on the same read. Replacing a file goes through a locked neighbour: write it
 * in full, flush it, then rename it over the target. Appending writes straight to the file.
 */
#include "foundation/files/filehelper.h"
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <cerrno>
#include <filesystem>
#include <sstream>
#include <system_error>
#include "foundation/lists/search.h"

namespace Mirk::FileHelper {
namespace {
namespace fs = std::filesystem;

[[noreturn]] void fail(const char* what, const std::string& path) { throw std::system_error(errno, std::generic_category(), what + path); }

class File {
public:
    File(std::string path, int flags) : path_(std::move(path)), descriptor_(open(path_.c_str(), flags | O_CLOEXEC, 0666)) {
        // A constructor that throws runs no destructor, so close is never called on the failed
        // descriptor.
        if (descriptor_ < 0) fail("can't open ", path_);
    }
    File(const File&) = delete;
    ~File() { close(descriptor_); }

    void read(auto& into) {
        struct stat info;
        if (fstat(descriptor_, &info)) fail("can't read ", path_);
        // The size is taken once: bytes added later are left out, and a file that shrinks
        // meanwhile ends the loop at got == 0 with the length cut to what came.
        into.resize(size_t(info.st_size));
        for (size_t length = 0; length < into.size();) {
            ssize_t got = ::read(descriptor_, into.data() + length, into.size() - length);
            if (got < 0 && errno != EINTR) fail("can't read ", path_);
            if (got == 0) into.resize(length);
            if (got > 0) length += size_t(got);
        }
    }
    void write(std::span<const uint8_t> bytes) {
        while (!bytes.empty()) {
            ssize_t written = ::write(descriptor_, bytes.data(), bytes.size());
            // A write may take only part of the bytes, so the rest goes round again.
            if (written >= 0) bytes = bytes.subspan(size_t(written));
            else if (errno != EINTR) fail("can't write ", path_);
        }
    }
    // Waits for another program that writes the same file; false when that one has moved it away meanwhile.
    bool claim() {
        while (flock(descriptor_, LOCK_EX) && errno == EINTR) {}
        struct stat mine, there;
        // While this one waited, the other writer may have renamed the file into place. The
        // descriptor then belongs to the finished target, and writing to it would damage that;
        // differing inode numbers tell.
        return !fstat(descriptor_, &mine) && !stat(path_.c_str(), &there) && mine.st_ino == there.st_ino;
    }
    void empty() { if (ftruncate(descriptor_, 0)) fail("can't write ", path_); }
    void flush() { if (fsync(descriptor_)) fail("can't write ", path_); }

private:
    // Has to stay ahead of the descriptor: members are initialised in this order, and open uses
    // the path.
    std::string path_;
    int descriptor_;
};

std::span<const uint8_t> bytesOf(std::string_view text) { return {reinterpret_cast<const uint8_t*>(text.data()), text.size()}; }

bool succeeds(auto write) {
    try {
        write();
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

}  // namespace

std::string FollowLinks(const std::string& path) {
    fs::path at = path;
    // A relative link counts from the folder it lies in: "/a/b" pointing to "../c" gives
    // "/a/../c". The limit ends a circle of links; WriteAllBytes then refuses the link that is
    // left.
    for (int links = 0; links < 40 && fs::is_symlink(at); ++links) at = at.parent_path() / fs::read_symlink(at);
    return at;
}

void WriteAllBytes(const std::string& path, std::span<const uint8_t> bytes) {
    std::string target = FollowLinks(path);  // they stay
    // Renaming needs rights to the folder only, so without this check a write-protected file would
    // be replaced.
    if (!access(target.c_str(), F_OK) && access(target.c_str(), W_OK)) fail("can't write ", path);
    if (auto there = fs::symlink_status(target); fs::exists(there) && !fs::is_regular_file(there)) throw std::runtime_error("can't write " + path + ": something else is in its place");
    // In the same folder, so that the rename stays within one file system and swaps the file in
    // one step.
    std::string fresh = target + ".new";
    for (;;) {
        // Opened without truncating, since another writer may be busy with it; it is emptied only
        // once claimed.
        File file(fresh, O_WRONLY | O_CREAT);
        if (!file.claim()) continue;
        try {
            file.empty();
            file.write(bytes);
            // Has to come before the rename, or a power cut could leave the new name on unfinished
            // data.
            file.flush();
            if (rename(fresh.c_str(), target.c_str())) fail("can't write ", path);
        } catch (...) {
            // The lock is still held here, so this can't remove a file that another writer has
            // claimed.
            unlink(fresh.c_str());
            throw;
        }
        return;
    }
}
void WriteAllText(const std::string& path, std::string_view text) { WriteAllBytes(path, bytesOf(text)); }
void WriteAllLines(const std::string& path, std::span<const std::string> lines) {
    std::string text;
    for (auto& line : lines) text.append(line) += '\n';
    WriteAllText(path, text);
}
void AppendText(const std::string& path, std::string_view line) {
    File(path, O_WRONLY | O_CREAT | O_APPEND).write(bytesOf(std::string(line) + '\n'));
}
bool TryWriteAllText(const std::string& path, std::string_view text) { return succeeds([&] { WriteAllText(path, text); }); }
bool TryWriteAllBytes(const std::string& path, std::span<const uint8_t> bytes) { return succeeds([&] { WriteAllBytes(path, bytes); }); }

std::vector<uint8_t> ReadAllBytes(const std::string& path) {
    std::vector<uint8_t> bytes;
    File(path, O_RDONLY).read(bytes);
    return bytes;
}
std::string ReadAllText(const std::string& path) {
    std::string text;
    File(path, O_RDONLY).read(text);
    if (text.starts_with("\xef\xbb\xbf")) text.erase(0, 3);
    return text;
}
std::vector<std::string> ReadAllLines(const std::string& path) {
    std::vector<std::string> lines;
    std::istringstream text(ReadAllText(path));
    // The last line counts without a line end too, and a final line end adds no empty line.
    for (std::string line; std::getline(text, line); lines.push_back(line))
        if (line.ends_with('\r')) line.pop_back();
    return lines;
}
bool ContainsString(const std::string& path, std::string_view searched) {
    return Any(ReadAllLines(path), [&](auto& line) { return line.find(searched) != line.npos; });
}
bool ContainsString(const std::string& path, std::span<const std::string> anyOf) {
    return Any(ReadAllLines(path), [&](auto& line) {
        return Any(anyOf, [&](auto& searched) { return line.find(searched) != line.npos; });
    });
}

}  // namespace Mirk::FileHelper
