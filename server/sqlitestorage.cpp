#include "sqlitestorage.h"
#include <openssl/evp.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <utility>

namespace cloud {
namespace {

std::string checksum(const Copy& copy) {
    EVP_MD_CTX* sum = EVP_MD_CTX_new();
    EVP_DigestInit_ex(sum, EVP_sha256(), nullptr);
    EVP_DigestUpdate(sum, &copy.version, 1);
    EVP_DigestUpdate(sum, copy.stamp.data(), copy.stamp.size());
    EVP_DigestUpdate(sum, copy.data.data(), copy.data.size());
    std::string result(32, '\0');
    EVP_DigestFinal_ex(sum, reinterpret_cast<unsigned char*>(result.data()), nullptr);
    EVP_MD_CTX_free(sum);
    return result;
}

}  // namespace

struct Unreadable : std::runtime_error {         // a single copy
    using runtime_error::runtime_error;
};

// What comes from outside is only ever a value in it, never a part of its text.
class Statement {
public:
    Statement(sqlite3* db, const char* sql) : db_(db) {
        if (sqlite3_prepare_v2(db, sql, -1, &statement_, nullptr) != SQLITE_OK) fail();
    }
    ~Statement() { sqlite3_finalize(statement_); }
    Statement(const Statement&) = delete;

    Statement& text(const std::string& value) { return check(sqlite3_bind_text(statement_, ++bound_, value.data(), int(value.size()), SQLITE_STATIC)); }
    Statement& bytes(const std::string& value) { return check(sqlite3_bind_blob(statement_, ++bound_, value.data(), int(value.size()), SQLITE_STATIC)); }
    Statement& number(int64_t value) { return check(sqlite3_bind_int64(statement_, ++bound_, value)); }
    bool next() {                                // a row is there
        const int result = sqlite3_step(statement_);
        if (result != SQLITE_ROW && result != SQLITE_DONE) fail();
        return result == SQLITE_ROW;
    }
    int64_t numberAt(int column) { return sqlite3_column_int64(statement_, column); }
    std::string bytesAt(int column) {
        auto* data = static_cast<const char*>(sqlite3_column_blob(statement_, column));
        return {data ? data : "", size_t(sqlite3_column_bytes(statement_, column))};
    }

private:
    Statement& check(int result) {
        if (result != SQLITE_OK) fail();
        return *this;
    }
    [[noreturn]] void fail() const { throw std::runtime_error(sqlite3_errmsg(db_)); }
    sqlite3* db_;
    sqlite3_stmt* statement_ = nullptr;
    int bound_ = 0;
};

SqliteStorage::SqliteStorage(const std::string& folder, size_t mostWaiting) : folder_(folder), mostWaiting_(mostWaiting) {
    std::filesystem::create_directories(folder);
    if (chmod(folder.c_str(), 0700) != 0) throw std::runtime_error("can't close " + folder + " to others");
    if (sqlite3_open((folder + "/players.db").c_str(), &db_) != SQLITE_OK) {
        const std::string why = sqlite3_errmsg(db_);
        sqlite3_close(db_);
        throw std::runtime_error("can't open " + folder + "/players.db: " + why);
    }
    sqlite3_busy_timeout(db_, 1000);             // somebody may be looking into it
    run("PRAGMA journal_mode=WAL");
    run("PRAGMA synchronous=FULL");              // a commit is on the disk, also when the power fails
    run("CREATE TABLE IF NOT EXISTS runs (player TEXT PRIMARY KEY, run TEXT NOT NULL) WITHOUT ROWID");
    run("CREATE TABLE IF NOT EXISTS copies (number INTEGER PRIMARY KEY AUTOINCREMENT, player TEXT NOT NULL, version INTEGER NOT NULL,"
        " stamp BLOB NOT NULL, data BLOB NOT NULL, checksum BLOB NOT NULL)");
    run("CREATE INDEX IF NOT EXISTS copiesOfPlayer ON copies (player, number)");
    run("CREATE TABLE IF NOT EXISTS forgotten (copy INTEGER PRIMARY KEY)");  // those that couldn't be deleted
    thread_ = std::thread([this] { work(); });
}
SqliteStorage::~SqliteStorage() {
    {
        std::lock_guard guard(lock_);
        ends_ = true;
    }
    wake_.notify_one();
    thread_.join();
    sqlite3_close(db_);
}
void SqliteStorage::run(const char* sql) {
    Statement statement(db_, sql);
    while (statement.next()) {}
}

// ---- what waits

bool SqliteStorage::add(Job job) {
    {
        std::lock_guard guard(lock_);
        if (waiting_.size() >= mostWaiting_ || bytes_ + job.bytes > MostBytes) return false;
        if (std::count_if(waiting_.begin(), waiting_.end(), [&](auto& other) { return other.player == job.player; }) >= OfOnePlayer) return false;
        bytes_ += job.bytes;
        waiting_.push_back(std::move(job));
    }
    wake_.notify_one();
    return true;
}
void SqliteStorage::settle() {
    std::unique_lock guard(lock_);
    rests_.wait(guard, [this] { return waiting_.empty() && !works_; });
}
void SqliteStorage::work() {
    std::vector<Job> jobs;
    while (true) {
        size_t freed = 0;
        for (const Job& job : jobs) freed += job.bytes;
        jobs.clear();
        {
            std::unique_lock guard(lock_);
            bytes_ -= freed;
            works_ = false;
            rests_.notify_all();
            auto isWanted = [this] { return ends_ || !waiting_.empty(); };
            if (isWell_) wake_.wait(guard, isWanted);
            else wake_.wait_for(guard, std::chrono::seconds(1), isWanted);  // tries by itself: an unwell server may be sent no players
            if (ends_ && waiting_.empty()) return;
            works_ = true;
            // Large copies take turns, so that nobody fills the queue with them. Each player's own requests stay in order.
            std::deque<Job> later;
            std::set<std::string> behind;
            int read = 0, large = 0;
            for (Job& job : waiting_) {
                const bool isLarge = job.bytes > LargeCopy;
                if (read == ReadAtOnce || (isLarge && large == LargeAtOnce) || behind.contains(job.player)) {
                    behind.insert(job.player);
                    later.push_back(std::move(job));
                    continue;
                }
                read += !job.bytes;
                large += isLarge;
                jobs.push_back(std::move(job));
            }
            waiting_ = std::move(later);
        }
        // A job whose copy can't be read fails alone: the others are written without it. With none left it shows whether the disk works.
        bool written = false;
        auto rest = jobs.begin();                // behind those that have failed
        do {
            auto job = rest;
            try {
                run("BEGIN IMMEDIATE");
                if (rest == jobs.end()) run("PRAGMA user_version=1");  // writes a page, whatever stood there
                for (; job != jobs.end(); ++job) job->work();
                run("COMMIT");
                written = true;
                ++commits_;
            } catch (const std::exception& e) {
                if (isWell_) std::fprintf(stderr, "storage: %s\n", e.what());
                if (!sqlite3_get_autocommit(db_)) sqlite3_exec(db_, "ROLLBACK", nullptr, nullptr, nullptr);
                if (!dynamic_cast<const Unreadable*>(&e)) break;
                std::rotate(rest, job, job + 1);
                ++rest;
            }
        } while (!written);
        isWell_ = written;
        for (auto job = jobs.begin(); job != jobs.end(); ++job) job->answer(written && job >= rest);
    }
}

// ---- the three calls

// Where the disk has a bad place, the copy that lies there ends each transaction that touches it. One that fails again more than a moment
// later, though the disk has worked in between, is passed over from then on: the older copies still count, and the player goes on saving.
template <class Work> void SqliteStorage::touch(int64_t copy, Work work) {
    if (unreadable_.contains(copy)) return;
    try {
        work();
        failed_.erase(copy);
    } catch (const std::exception& e) {
        const auto now = std::chrono::steady_clock::now();
        const Failure& first = failed_.try_emplace(copy, Failure{commits_, now}).first->second;
        if (first.commits != commits_ && now - first.at >= Moment) unreadable_.insert(copy);
        throw Unreadable(e.what());
    }
}
void SqliteStorage::forget(int64_t copy) {
    if (unreadable_.contains(copy)) Statement(db_, "INSERT INTO forgotten VALUES (?)").number(copy).next();
    else touch(copy, [&] { Statement(db_, "DELETE FROM copies WHERE number = ?").number(copy).next(); });
}
std::vector<int64_t> SqliteStorage::copiesOf(const std::string& player) {  // the newest first; the index knows them
    std::vector<int64_t> numbers;
    Statement copies(db_, "SELECT number FROM copies WHERE player = ? AND number NOT IN (SELECT copy FROM forgotten) ORDER BY number DESC");
    for (copies.text(player); copies.next();) numbers.push_back(copies.numberAt(0));
    return numbers;
}
std::optional<Copy> SqliteStorage::newestWhole(const std::string& player) {
    std::optional<Copy> whole;
    for (int64_t number : copiesOf(player)) {
        touch(number, [&] {
            Statement row(db_, "SELECT version, stamp, data, checksum FROM copies WHERE number = ?");
            if (!row.number(number).next()) return;
            Copy copy{uint8_t(row.numberAt(0)), row.bytesAt(1), row.bytesAt(2)};
            if (row.bytesAt(3) == checksum(copy)) whole = std::move(copy);
        });
        if (whole) break;
    }
    return whole;
}
// The last hundredth of the disk belongs to those who have copies there: they can go on saving when nobody new fits in.
bool SqliteStorage::isNearlyFull() {
    std::error_code unknown;
    const auto disk = std::filesystem::space(folder_, unknown);
    const bool was = std::exchange(isNearlyFull_, !unknown && disk.available < disk.capacity / 100);
    if (isNearlyFull_ && !was) std::fprintf(stderr, "storage: the disk is nearly full; new players are refused\n");
    return isNearlyFull_;
}
Kept SqliteStorage::keep(const std::string& player, const std::string& run, const Copy& copy, const std::function<bool()>& mayBegin) {
    Statement known(db_, "SELECT run FROM runs WHERE player = ?");
    known.text(player);
    const bool isFirst = !known.next();
    if (isFirst && isNearlyFull()) return Kept::NearlyFull;
    if (isFirst && !mayBegin()) return Kept::TooManyNew;
    if (!isFirst && known.bytesAt(0) != run) return Kept::AnotherRun;
    Statement(db_, "INSERT OR REPLACE INTO runs VALUES (?, ?)").text(player).text(run).next();
    const std::string sum = checksum(copy);
    Statement(db_, "INSERT INTO copies (player, version, stamp, data, checksum) VALUES (?, ?, ?, ?, ?)")
        .text(player).number(copy.version).bytes(copy.stamp).bytes(copy.data).bytes(sum).next();
    const std::vector<int64_t> copies = copiesOf(player);
    for (size_t i = CopiesKept; i < copies.size(); ++i) forget(copies[i]);
    return Kept::Yes;
}

void SqliteStorage::read(std::string player, std::string run, std::function<void(bool, std::optional<Copy>)> then) {
    auto copy = std::make_shared<std::optional<Copy>>();
    const bool waits = add({player, [=, this] {
        *copy = newestWhole(player);
        // Also when no copy is whole any more: then this game shall send a new one.
        Statement(db_, "UPDATE runs SET run = ? WHERE player = ?").text(run).text(player).next();
    }, [=](bool written) { then(written, std::move(*copy)); }});
    if (!waits) then(false, std::nullopt);
}
void SqliteStorage::replace(std::string player, std::string run, Copy copy, std::function<bool()> mayBegin, std::function<void(Kept)> then) {
    auto kept = std::make_shared<Kept>();
    mayBegin = [ask = std::move(mayBegin), said = std::optional<bool>()]() mutable {  // once, however often the transaction is tried
        if (!said) said = ask();
        return *said;
    };
    const size_t bytes = copy.data.size();
    const bool waits = add({player, [=, this, copy = std::move(copy)] { *kept = keep(player, run, copy, mayBegin); },
                            [=](bool written) { then(written ? *kept : Kept::Failed); }, bytes});
    if (!waits) then(Kept::Busy);
}
void SqliteStorage::remove(std::string player, std::function<void(bool)> then) {
    const bool waits = add({player, [=, this] {
        for (int64_t copy : copiesOf(player)) forget(copy);
        Statement(db_, "DELETE FROM runs WHERE player = ?").text(player).next();
    }, then});
    if (!waits) then(false);
}

}  // namespace cloud
