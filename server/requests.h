// What a player asks, and what he gets: the protocol without any network. A conversation belongs to one connection, and so to one key.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>
#include "persistence/cloud/protocol.h"
#include "settings.h"
#include "storage.h"

namespace cloud {

using Frames = std::vector<std::string>;

// Puts the frames of a request together.
class RequestReader {
public:
    enum class State { More, Whole, Wrong };
    State take(std::string frame);               // Wrong: nobody who keeps to the protocol sends that
    bool isEmpty() const { return frames_ == 0; }
    bool awaitsProfile() const { return method_ == Mirk::Cloud::Method::ClassBackup && frames_ == 5; }  // only that frame may be large
    static constexpr size_t LargestOther = 200;  // in bytes
    Mirk::Cloud::Method method() const { return method_; }
    Frames parameters;                           // of a whole one; taken by its reader

private:
    Mirk::Cloud::Method method_{};
    int frames_ = 0;
};

class Conversation {
public:
    // key: as the handshake names it; a wrong one is none.
    Conversation(Storage& storage, const Settings& settings, const std::string& key, std::string run)
        : storage_(storage), settings_(settings), player_(Mirk::Cloud::isKey(key) ? Mirk::Cloud::playerID(key) : ""), run_(std::move(run)) {}
    std::function<bool()> mayBegin = [] { return true; };  // see Storage::replace

    // The reply comes from some thread, once.
    void answer(Mirk::Cloud::Method method, Frames parameters, std::function<void(Frames)> reply);

private:
    void backup(Frames& parameters, std::function<void(Frames)> reply);
    void find(std::function<void(Frames)> reply);
    Storage& storage_;
    const Settings& settings_;
    const std::string player_, run_;             // player: empty without a key
};

}  // namespace cloud
