// ServerCopy: a profile as the cloud server has it. Nobody knows what comes from there, so it is looked at before it is one.
#pragma once
#include <memory>
#include <string>
#include <string_view>

namespace Mirk {

class WexaData;

struct ServerCopy {
    enum class Kind { Unreadable, OfNewerGame, Good };
    static ServerCopy Read(std::string_view bytes, std::string_view userID);  // good: whole, and that player's own

    Kind kind = Kind::Unreadable;
    std::shared_ptr<WexaData> profile;  // of a good one
};

// A profile as bytes under the given id, whatever id it has itself.
std::string ProfileBytes(WexaData& profile, std::string userID);

// Keeps a profile that gave way to another one beside the player's own, as WexaData.<what>-<time>. Only the last few stay. False: it
// can't be written.
bool KeepBeside(std::string_view what, std::string_view bytes);

}  // namespace Mirk
