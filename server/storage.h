// Storage: all that the server knows of its players, behind three calls. Whatever a request needs to know lies here, so several equal
// servers can stand side by side where these calls go to a database that they share.
//
// Each answer is given once, from some thread; "kept" means that the copy is on the disk.
#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace cloud {

struct Copy {
    uint8_t version = 0;                         // of the format, as the game counts it
    std::string stamp;                           // when the game wrote it
    std::string data;
};

// Two games of one player may be open at once. The one that has read or written last goes on; the other one is refused, and looks anew.
enum class Kept { Yes, AnotherRun, TooManyNew, NearlyFull, Busy, Failed };

class Storage {
public:
    virtual ~Storage() = default;
    // The newest whole copy. Without "known" nobody can say just now: that is not the same as none.
    virtual void read(std::string player, std::string run, std::function<void(bool known, std::optional<Copy>)> then) = 0;
    // mayBegin: asked from some thread when this is the player's first copy and there is room for it; a yes counts.
    virtual void replace(std::string player, std::string run, Copy copy, std::function<bool()> mayBegin, std::function<void(Kept)> then) = 0;
    virtual void remove(std::string player, std::function<void(bool)> then) = 0;
    virtual void settle() = 0;                   // returns once everybody has his answer, and none is held any more
    virtual bool isWell() const = 0;             // the last thing that was to be written was written
};

}  // namespace cloud
