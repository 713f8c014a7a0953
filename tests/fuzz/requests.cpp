// Any frames as a player's request to the cloud server: it is refused, or answered once, and nobody reaches what belongs to somebody else.
#include <cstdlib>
#include "requests.h"

namespace {

// Holds one copy, and knows whose it is.
struct OneCopy final : cloud::Storage {
    void read(std::string player, std::string, std::function<void(bool, std::optional<cloud::Copy>)> then) override {
        check(player);
        then(true, copy);
    }
    void replace(std::string player, std::string, cloud::Copy next, std::function<bool()>, std::function<void(cloud::Kept)> then) override {
        check(player);
        if (next.data.empty() || next.data.size() > Mirk::Cloud::LargestProfile) abort();
        copy = std::move(next);
        then(cloud::Kept::Yes);
    }
    void remove(std::string player, std::function<void(bool)> then) override {
        check(player);
        copy.reset();
        then(true);
    }
    void settle() override {}
    bool isWell() const override { return true; }
    void check(const std::string& player) const {
        if (player != owner) abort();
    }
    std::string owner;
    std::optional<cloud::Copy> copy;
};

}  // namespace

// Each frame begins with its length; 255 stands for the player's own id, so that requests get through.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static const cloud::Settings settings;
    const std::string key = "3f2504e0-4f89-41d3-9a0c-0305e82c3301";
    OneCopy storage;
    storage.owner = Mirk::Cloud::playerID(key);
    cloud::Conversation conversation(storage, settings, key, "1");
    cloud::RequestReader reader;
    for (size_t at = 0; at < size;) {
        const size_t wanted = data[at++], length = wanted == 255 ? 0 : std::min(wanted, size - at);
        std::string frame(reinterpret_cast<const char*>(data) + at, length);
        at += length;
        const auto state = reader.take(wanted == 255 ? storage.owner : std::move(frame));
        if (state == cloud::RequestReader::State::Wrong) break;
        if (state == cloud::RequestReader::State::More) continue;
        int answers = 0;
        conversation.answer(reader.method(), std::move(reader.parameters), [&](cloud::Frames reply) {
            ++answers;
            if (reply.empty() || reply[0].size() != 1) abort();
        });
        if (answers != 1) abort();
    }
    return 0;
}
