// The storage in one file. One thread does all that concerns it: it takes whatever waits into one transaction, and answers when that is
// on the disk, so a thousand players wait for the disk once. Of each player the last three copies are kept, each with a checksum; the
// newest whole one counts.
#pragma once
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <set>
#include <thread>
#include <vector>
#include "storage.h"

struct sqlite3;

namespace cloud {

class Statement;

class SqliteStorage final : public Storage {
public:
    static constexpr int CopiesKept = 3;
    static constexpr int ReadAtOnce = 100;       // copies, in one transaction: all of them are in memory until it is over
    static constexpr size_t LargeCopy = 64 << 10;  // in bytes; that takes more than a thousand plays
    static constexpr int LargeAtOnce = 1;        // of those, in one transaction
    static constexpr size_t MostBytes = 200 << 20;  // of copies that wait; further ones are sent away
    static constexpr int OfOnePlayer = 4;        // requests that wait: a game has one or two
    static inline std::chrono::milliseconds Moment{60'000};  // for which a disk may fail without having lost anything
    SqliteStorage(const std::string& folder, size_t mostWaiting);  // throws when it can't be opened
    ~SqliteStorage() override;                   // what waits is still written

    void read(std::string player, std::string run, std::function<void(bool, std::optional<Copy>)> then) override;
    void replace(std::string player, std::string run, Copy copy, std::function<bool()> mayBegin, std::function<void(Kept)> then) override;
    void remove(std::string player, std::function<void(bool)> then) override;
    void settle() override;
    bool isWell() const override { return isWell_; }

private:
    struct Job {
        std::string player;
        std::function<void()> work;              // within the transaction
        std::function<void(bool written)> answer;  // after it
        size_t bytes = 0;                        // of the copy that waits in it; none: it may read one
    };
    bool add(Job job);                           // false: too many wait, or too many of this player
    void work();
    void run(const char* sql);
    template <class Work> void touch(int64_t copy, Work work);
    void forget(int64_t copy);
    std::vector<int64_t> copiesOf(const std::string& player);
    std::optional<Copy> newestWhole(const std::string& player);
    Kept keep(const std::string& player, const std::string& run, const Copy& copy, const std::function<bool()>& mayBegin);
    bool isNearlyFull();

    const std::string folder_;
    sqlite3* db_ = nullptr;
    bool isNearlyFull_ = false;
    int64_t commits_ = 0;
    struct Failure {
        int64_t commits;                         // before it
        std::chrono::steady_clock::time_point at;
    };
    std::map<int64_t, Failure> failed_;          // copies that couldn't be touched last time, and the first of these times
    std::set<int64_t> unreadable_;               // copies, by number
    const size_t mostWaiting_;
    std::mutex lock_;
    std::condition_variable wake_, rests_;
    std::deque<Job> waiting_;
    size_t bytes_ = 0;                           // of all copies that wait, or are being written
    bool ends_ = false, works_ = false;
    std::atomic<bool> isWell_{true};
    std::thread thread_;
};

}  // namespace cloud
