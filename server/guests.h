// What one address may take, so that nobody shuts the others out.
#pragma once
#include <algorithm>
#include <chrono>
#include <functional>
#include <list>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <utility>

namespace cloud {

class Guests {
    using Clock = std::chrono::steady_clock;
    struct Guest {
        uint32_t connections = 0, newProfiles = 0;
        Clock::time_point since{};               // of the hour in which those are counted: it begins with the first
        bool countsFor(Clock::time_point now) const { return newProfiles && now - since < std::chrono::hours(1); }
    };

public:
    Guests(uint32_t connections, uint32_t newProfiles) : connections_(connections), newProfiles_(newProfiles) {}

    // One connection of an address, as long as it lives.
    class Place {
    public:
        Place() = default;
        Place(Place&& other) noexcept : owner_(std::exchange(other.owner_, nullptr)), address_(std::move(other.address_)) {}
        Place& operator=(Place&& other) noexcept {
            std::swap(owner_, other.owner_);
            std::swap(address_, other.address_);
            return *this;
        }
        ~Place() {
            if (owner_) owner_->leave(address_);
        }
        explicit operator bool() const { return owner_; }

    private:
        friend class Guests;
        Place(Guests& limits, std::string address) : owner_(&limits), address_(std::move(address)) {}
        Guests* owner_ = nullptr;
        std::string address_;
    };

    Place enter(const std::string& address) {    // false: it has enough
        std::lock_guard guard(lock_);
        Guest& guest = guests_[address];
        if (guest.connections >= connections_) return {};
        ++guest.connections;
        return Place(*this, address);
    }
    bool mayBegin(const std::string& address) {  // a new profile; each yes counts as one
        std::lock_guard guard(lock_);
        Guest& guest = guests_[address];
        const auto now = Clock::now();
        if (!guest.countsFor(now)) guest.newProfiles = 0, guest.since = now;
        if (guest.newProfiles >= newProfiles_) return false;
        ++guest.newProfiles;
        return true;
    }

private:
    void leave(const std::string& address) {
        std::lock_guard guard(lock_);
        const auto guest = guests_.find(address);
        const auto now = Clock::now();
        // Who has gone and begun nothing lately is forgotten: most at once, the others once a minute.
        if (--guest->second.connections == 0 && !guest->second.countsFor(now)) guests_.erase(guest);
        if (now - swept_ < std::chrono::minutes(1)) return;
        swept_ = now;
        std::erase_if(guests_, [now](auto& entry) { return !entry.second.connections && !entry.second.countsFor(now); });
    }
    const uint32_t connections_, newProfiles_;
    std::mutex lock_;
    std::map<std::string, Guest> guests_;
    Clock::time_point swept_ = Clock::now();
};

// Profiles on their way, in or out. A slow line holds the memory of one for as long as it likes, and all together may hold so much. Beyond
// that a line is closed: of the address that holds most, the one that has taken longest. So a stranger's stalled lines make room for each
// other, and a player's slow one goes on beside them.
class Profiles {
    struct Profile {
        std::string address;
        std::function<void()> close;
        size_t bytes = 0;
        bool isClosed = false;
    };

public:
    using Place = std::shared_ptr<Profile>;      // of one of them, as long as it lives
    explicit Profiles(size_t mostBytes) : mostBytes_(mostBytes) {}

    Place enter(const std::string& address, std::function<void()> close) {  // close: called from any thread, once at most
        std::lock_guard guard(lock_);
        const auto profile = profiles_.insert(profiles_.end(), {address, std::move(close)});
        return Place(&*profile, [this, profile](Profile*) { leave(profile); });
    }
    void holds(const Place& place, size_t bytes) {
        std::lock_guard guard(lock_);
        if (place->isClosed) return;
        bytes_ += bytes - place->bytes;
        place->bytes = bytes;
        if (bytes_ > mostBytes_) makeRoom();
    }

private:
    void makeRoom() {
        std::map<std::string_view, size_t> held;
        for (const Profile& profile : profiles_) held[profile.address] += profile.bytes;
        while (bytes_ > mostBytes_) {
            const auto most = std::max_element(held.begin(), held.end(), [](auto& a, auto& b) { return a.second < b.second; });
            const auto first = std::find_if(profiles_.begin(), profiles_.end(), [&](auto& profile) { return profile.bytes && profile.address == most->first; });
            first->isClosed = true;
            first->close();
            most->second -= first->bytes;
            bytes_ -= std::exchange(first->bytes, 0);
        }
    }
    void leave(std::list<Profile>::iterator profile) {
        std::lock_guard guard(lock_);
        bytes_ -= profile->bytes;
        profiles_.erase(profile);
    }
    const size_t mostBytes_;
    std::mutex lock_;
    std::list<Profile> profiles_;                // in the order in which they began
    size_t bytes_ = 0;
};

}  // namespace cloud
