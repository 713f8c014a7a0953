/*
 * Turns single frames into whole requests and answers them from the storage. The server feeds
 * RequestReader::take until it says Whole, then hands method and parameters to
 * Conversation::answer, which calls reply at once or from the storage's callback.
 */
#include "requests.h"

namespace cloud {
using namespace Mirk::Cloud;

namespace {

template <class Number> std::string byte(Number number) { return std::string(1, char(number)); }
Frames error(const char* why) { return {byte(Reply::Error), why}; }
Frames multipart(Frames parts) {
    Frames frames{byte(Reply::Multipart), byte(parts.size())};
    for (auto& part : parts) frames.push_back(std::move(part));
    return frames;
}

}  // namespace

RequestReader::State RequestReader::take(std::string frame) {
    if (frames_ == 0) {
        if (frame.size() != 1) return State::Wrong;
        method_ = Method(frame[0]);
        // The last request's parameters were moved out, which leaves the vector in no certain
        // state.
        parameters.clear();
    } else if (frames_ == 1) {
        if (frame.size() != 1 || uint8_t(frame[0]) != parametersOf(method_)) return State::Wrong;
    } else {
        if (frame.size() > (awaitsProfile() ? LargestProfile : LargestOther)) return State::Wrong;
        parameters.push_back(std::move(frame));
    }
    const int wanted = parametersOf(method_);
    if (wanted < 0) return State::Wrong;
    // Method, count and parameters: five parameters are whole at the seventh frame. A method
    // without any is whole after its one byte, with no count to follow.
    if (++frames_ < (wanted ? wanted + 2 : 1)) return State::More;
    frames_ = 0;
    return State::Whole;
}

void Conversation::answer(Method method, Frames parameters, std::function<void(Frames)> reply) {
    // Answered before the key is looked at, so the version can be had without one.
    if (method == Method::File) return reply(parameters[0] == VersionFile ? multipart({settings_.newestVersion}) : error("there is no such file"));
    if (player_.empty()) return reply(error("no key"));
    if (method == Method::SetUserName || method == Method::Login) return reply({byte(Reply::OK)});
    // From here on the first parameter names a player, and it has to be the one of this
    // connection's key.
    if (parameters[0] != player_) return reply(error("that is somebody else's"));
    switch (method) {
    case Method::ClassBackup: return backup(parameters, std::move(reply));
    case Method::CheckIfGCIDExists: return find(std::move(reply));
    case Method::DeleteUserID: return storage_.remove(player_, [reply](bool done) { reply({byte(done ? Reply::OK : Reply::ServerError)}); });
    default: return reply(error("what is that?"));
    }
}
void Conversation::backup(Frames& parameters, std::function<void(Frames)> reply) {
    if (parameters[1].size() != 1 || parameters[2] != ProfileClass || parameters[3].empty()) return reply(error("that is no profile"));
    Copy copy{uint8_t(parameters[1][0]), std::move(parameters[4]), std::move(parameters[3])};
    storage_.replace(player_, run_, std::move(copy), mayBegin, [reply](Kept kept) {
        switch (kept) {
        case Kept::Yes: return reply({byte(Reply::OK)});
        case Kept::AnotherRun: return reply(error("another game has written since"));
        case Kept::TooManyNew: return reply(error("too many new players from there"));
        case Kept::NearlyFull: return reply(error("no room for new players"));
        // ServerError makes the server close the connection after sending it; the refusals above
        // leave it open.
        case Kept::Busy:
        case Kept::Failed: return reply({byte(Reply::ServerError)});
        }
    });
}
void Conversation::find(std::function<void(Frames)> reply) {
    storage_.read(player_, run_, [reply](bool known, std::optional<Copy> copy) {
        // A read that failed must not look like a player without a copy, who gets NoMatch.
        if (!known) return reply({byte(Reply::ServerError)});
        if (!copy) return reply(multipart({byte(Presence::NoMatch)}));
        reply(multipart({byte(Presence::Match), std::move(copy->data)}));
    });
}

}  // namespace cloud
