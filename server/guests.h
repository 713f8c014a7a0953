// What one address may take, so that nobody shuts the others out.
#pragma once
#include <chrono>
#include <map>
#include <mutex>
#include <string>
#include <utility>

namespace cloud {

class Guests {
    using Clock = std::chrono::steady_clock;
    struct Guest {
        uint32_t connections = 0, newProfiles = 0;
        Clock::time_point since = Clock::now();  // of the hour in which those are counted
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
    bool mayBegin(const std::string& address) {
        std::lock_guard guard(lock_);
        Guest& guest = guests_[address];
        if (Clock::now() - guest.since > std::chrono::hours(1)) guest.newProfiles = 0, guest.since = Clock::now();
        return guest.newProfiles < newProfiles_;
    }
    void began(const std::string& address) {
        std::lock_guard guard(lock_);
        ++guests_[address].newProfiles;
    }

private:
    void leave(const std::string& address) {
        std::lock_guard guard(lock_);
        --guests_[address].connections;
        // Who has gone and begun nothing lately is forgotten.
        if (guests_.size() > 1000) std::erase_if(guests_, [](auto& entry) { return !entry.second.connections && Clock::now() - entry.second.since > std::chrono::hours(1); });
    }
    const uint32_t connections_, newProfiles_;
    std::mutex lock_;
    std::map<std::string, Guest> guests_;
};

}  // namespace cloud
