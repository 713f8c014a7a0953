// The server without a network: what it answers, and what its storage keeps, whatever happens to it.
#include <gtest/gtest.h>
#include <fcntl.h>
#include <sched.h>
#include <signal.h>
#include <sqlite3.h>
#include <sys/mount.h>
#include <sys/wait.h>
#include <unistd.h>
#include <atomic>
#include <condition_variable>
#include <filesystem>
#include <fstream>
#include <thread>
#include "requests.h"
#include "sqlitestorage.h"

namespace cloud {
namespace {
using namespace Mirk::Cloud;
using std::string;

const string ann = "3f2504e0-4f89-41d3-9a0c-0305e82c3301", bob = "3f2504e0-4f89-41d3-9a0c-0305e82c3302";

// Each test gets a folder named after itself, without the remains of an earlier run. Call it once
// per test and inside a running one: a second call would delete what the test has written. It
// creates nothing; a test that needs the folder beforehand does so itself.
string folder() {
    const string name = "data/server/" + string(testing::UnitTest::GetInstance()->current_test_info()->name());
    std::filesystem::remove_all(name);
    return name;
}

// The same file, from the side.
struct Disk {
    // A second connection to the storage's database. With it a test can change rows behind the
    // storage's back, or hold the write lock against it.
    explicit Disk(const string& place) { sqlite3_open((place + "/players.db").c_str(), &db); }
    ~Disk() { sqlite3_close(db); }
    void run(const string& sql) { EXPECT_EQ(sqlite3_exec(db, sql.c_str(), nullptr, nullptr, nullptr), SQLITE_OK) << sql; }
    sqlite3* db = nullptr;
};

// One game of one player. What it sends stands in order: the method, the count, the parameters.
struct Guest {
    Guest(Storage& storage, const string& key, const string& run) : conversation(storage, settings, key, run) {}

    // "closed", or the reply's code and its parts.
    string ask(Frames frames) {
        // The frames go in one at a time, as from a line. The request has to become whole exactly
        // with the last one: before that it is "too early", and if it never does, it "waits".
        for (size_t i = 0; i < frames.size(); ++i) {
            const auto state = reader.take(frames[i]);
            if (state == RequestReader::State::Wrong) return "closed";
            if (state == RequestReader::State::Whole) return i + 1 == frames.size() ? answer() : "too early";
        }
        return "waits";
    }
    string backup(const string& id, const string& data) { return ask({"\1", "\5", id, "\x8e", "WexaData", data, "20261223080000"}); }
    string find(const string& id) { return ask({"\3", "\1", id}); }

    // Members are built in the order they stand in, so settings has to be declared before
    // conversation, whose constructor receives it.
    Settings settings{.newestVersion = "1.42"};
    RequestReader reader;
    Conversation conversation;

private:
    // Turns the callback into a plain return value: the reply may come from another thread, so
    // this one sleeps until it is there. Without a reply it would wait forever.
    string answer() {
        std::mutex lock;
        std::condition_variable wake;
        std::optional<Frames> reply;
        conversation.answer(reader.method(), std::move(reader.parameters), [&](Frames frames) {
            std::lock_guard guard(lock);
            reply = std::move(frames);
            // Notified while the lock is still held: otherwise the waiting thread could see the
            // reply, return and destroy wake while notify_one is still using it.
            wake.notify_one();
        });
        std::unique_lock guard(lock);
        wake.wait(guard, [&] { return reply.has_value(); });
        static constexpr const char* codes[] = {"Null", "Error", "OK", "Multipart", "ServerError"};
        string text = codes[size_t((*reply)[0][0])];
        // The raw bytes are joined with spaces, so a found copy reads "Multipart \2 \1 first": the
        // count, the flag, then the data from the 14th position on, counted from 0.
        for (size_t i = 1; i < reply->size(); ++i) text += " " + (*reply)[i];
        return text;
    }
};

TEST(Server, AnswersEachPlayerForHimselfAlone) {
    SqliteStorage storage(folder(), 100);
    Guest game(storage, ann, "1"), other(storage, bob, "2"), nobody(storage, "ann", "3");
    // A string made by length, since a literal "\0" would end at once and be empty.
    const string id = playerID(ann), nul(1, '\0');
    struct Case {
        const char* what;
        string got, expected;
    } cases[] = {
        {"nothing there yet", game.find(id), "Multipart \1 " + nul},
        {"a backup", game.backup(id, "first"), "OK"},
        {"it comes back", game.find(id), "Multipart \2 \1 first"},
        {"by its id alone nobody gets it", other.find(id), "Error that is somebody else's"},
        {"or writes it", other.backup(id, "mine"), "Error that is somebody else's"},
        {"or removes it", other.ask({"\2", "\1", id}), "Error that is somebody else's"},
        {"without a key there is only the version", nobody.find(id), "Error no key"},
        {"", nobody.ask({"d", "\1", "android_version.txt"}), "Multipart \1 1.42"},
        {"no path becomes a file", nobody.ask({"d", "\1", "../../etc/passwd"}), "Error there is no such file"},
        {"a name is welcome, and forgotten", game.ask({"\5", "\1", "Ann"}), "OK"},
        {"another class", game.ask({"\1", "\5", id, "\x8e", "DeviceData", "x", "1"}), "Error that is no profile"},
        {"a wrong count", game.ask({"\3", "\2"}), "closed"},
        {"an unknown method", Guest(storage, ann, "1").ask({"\x09"}), "closed"},
        {"no method", Guest(storage, ann, "1").ask({""}), "closed"},
        {"a long name", Guest(storage, ann, "1").ask({"\5", "\1", string(1000, 'x')}), "closed"},
        {"removed", Guest(storage, ann, "1").ask({"\2", "\1", id}), "OK"},
        {"", Guest(storage, ann, "1").find(id), "Multipart \1 " + nul},
    };
    // All the requests have run by now, from top to bottom, while the array was being filled.
    // Their order is part of the test: a row relies on what the rows above have stored or removed.
    // After a "closed" the rows take a new Guest.
    for (auto& test : cases) EXPECT_EQ(test.got, test.expected) << test.what;
}

// Two games of one player: the one that has looked last goes on, the other one hears of it and looks anew.
TEST(Server, OfTwoGamesAtOnceOneIsToldToLookAgain) {
    SqliteStorage storage(folder(), 100);
    Guest desk(storage, ann, "1"), lap(storage, ann, "2");
    const string id = playerID(ann);
    EXPECT_EQ(desk.backup(id, "desk 1"), "OK");
    // The second run has not looked yet, so it may not write over the first one's copy. The find
    // that follows shows that the refused data left no trace, and gives this run the right to
    // write.
    EXPECT_EQ(lap.backup(id, "lap"), "Error another game has written since");
    EXPECT_EQ(lap.find(id), "Multipart \2 \1 desk 1");
    EXPECT_EQ(lap.backup(id, "lap 2"), "OK");
    EXPECT_EQ(desk.backup(id, "desk 2"), "Error another game has written since");
}

TEST(Server, HandsOutTheNewestCopyThatIsWhole) {
    const string place = folder(), id = playerID(ann);
    {
        SqliteStorage storage(place, 100);
        Guest game(storage, ann, "1");
        for (int i = 1; i <= 5; ++i) game.backup(id, "day " + std::to_string(i));
    }
    // Only the data changes, and "day 9" is as long as the real copies, so neither the length nor
    // the SQL type gives the damage away.
    auto damage = [&](const string& which) { Disk(place).run("UPDATE copies SET data = CAST('day 9' AS BLOB) WHERE " + which); };
    damage("number = 5");
    {
        SqliteStorage storage(place, 100);
        EXPECT_EQ(Guest(storage, ann, "2").find(id), "Multipart \2 \1 day 4");
    }
    damage("TRUE");
    SqliteStorage storage(place, 100);
    Guest game(storage, ann, "3");
    // With every copy damaged the answer is that there is none, not an error; the player can then
    // send his own again.
    EXPECT_EQ(game.find(id), "Multipart \1 " + string(1, '\0'));
    EXPECT_EQ(game.backup(id, "day 6"), "OK");   // what the player still has is welcome
}

// That holds nothing but a part of the copy of that day, and the way to its next part.
void loseAPageOf(const string& place, char day) {
    std::fstream file(place + "/players.db", std::ios::in | std::ios::out | std::ios::binary);
    const string all(std::istreambuf_iterator<char>(file), {});
    // The page begins with four bytes that lead to the next one, and 4092 bytes of data fill the
    // rest. Dividing and multiplying rounds down to its start: a match at 40964 gives 40960. This
    // writes past SQLite, so no storage may have the file open.
    file.seekp(std::streamoff(all.find(string(4092, day)) / 4096 * 4096));
    file << string(4096, '\0') << std::flush;
}
TEST(Server, PassesOverACopyThatTheDiskHasLost) {
    const string place = folder(), id = playerID(ann);
    {
        SqliteStorage storage(place, 100);
        Guest guest(storage, ann, "first");
        // 20000 bytes don't fit into a page of 4096, so each copy spreads over pages of its own,
        // one of which can be lost without touching the row itself.
        for (char day : {'1', '2'}) EXPECT_EQ(guest.backup(id, string(20000, day)), "OK");
    }
    loseAPageOf(place, '2');
    // Moment is static and so counts for every storage in this process. The old value is kept and
    // put back at the end, for the tests that follow.
    const auto usual = std::exchange(SqliteStorage::Moment, std::chrono::milliseconds(0));
    SqliteStorage storage(place, 100);
    Guest guest(storage, ann, "second");
    for (int i = 0; i < 2; ++i) {                                  // not at once: the disk may only have failed for a moment
        EXPECT_EQ(guest.find(id), "ServerError");
        // Between ann's failures bob's backups have to succeed: a lost page of one player must not
        // undo or hold up another one's writing.
        EXPECT_EQ(Guest(storage, bob, "first").backup(playerID(bob), "day 1"), "OK");
    }
    EXPECT_EQ(guest.find(id), "Multipart \2 \1 " + string(20000, '1'));
    // Six backups, of which one may fail because of the lost copy. Day 8, the last, has to be
    // among those saved, as the next find expects it.
    int saved = 0;
    for (int day = 3; day < 9; ++day) saved += guest.backup(id, "day " + std::to_string(day)) == "OK";
    EXPECT_GE(saved, 5);                                           // the lost one couldn't be deleted
    EXPECT_EQ(guest.find(id), "Multipart \2 \1 day 8");
    EXPECT_EQ(guest.ask({"\2", "\1", id}), "OK");                  // a player who wants to be forgotten is
    EXPECT_EQ(guest.find(id), "Multipart \1 " + string(1, '\0'));
    SqliteStorage again(place, 100);                               // which has yet to find out what the disk has lost
    Guest anew(again, ann, "third");
    EXPECT_EQ(anew.find(id), "Multipart \1 " + string(1, '\0'));
    for (int day = 1; day < 5; ++day) EXPECT_EQ(anew.backup(id, "day " + std::to_string(day)), "OK");
    SqliteStorage::Moment = usual;
}

TEST(Server, ALostCopyIsNobodyElsesTrouble) {
    const string place = folder(), id = playerID(ann);
    {
        SqliteStorage storage(place, 100);
        EXPECT_EQ(Guest(storage, ann, "first").backup(id, string(20000, '1')), "OK");
    }
    loseAPageOf(place, '1');
    SqliteStorage storage(place, 100);
    Kept kept{};
    int asked = 0;
    bool isKnown = true;
    storage.read("nobody", "first", [&](bool, auto) {  // what is asked for in an answer comes into one transaction
        // The question is answered with yes the first time and with no after that. Should the
        // storage do its work again because ann's read failed, a second asking must not turn bob's
        // saved copy into a refusal.
        storage.replace(playerID(bob), "first", {1, "", "day 1"}, [&] { return ++asked == 1; }, [&](Kept answer) { kept = answer; });
        storage.read(playerID(ann), "second", [&](bool known, auto) { isKnown = known; });
    });
    // The callbacks write into local variables, so all of them have to be through before these are
    // read or go out of scope.
    storage.settle();
    EXPECT_EQ(kept, Kept::Yes);
    EXPECT_FALSE(isKnown);
    EXPECT_EQ(Guest(storage, ann, "second").find(id), "ServerError");
    EXPECT_TRUE(storage.isWell());               // else a load balancer would send nobody here
}

// A disk that can't be read for a moment has lost nothing.
std::atomic<bool> isReadable = true;
// Takes the place of the system's pread inside SQLite. It fails the way the real one does, with -1
// and errno set, and passes the call on while isReadable is true.
ssize_t readWhenPossible(int file, void* into, size_t bytes, off_t at) {
    if (isReadable) return pread(file, into, bytes, at);
    errno = EIO;
    return -1;
}
TEST(Server, AMomentWithoutTheDiskLosesNoCopy) {
    const string place = folder(), id = playerID(ann);
    {
        SqliteStorage storage(place, 100);
        Guest guest(storage, ann, "first");
        for (char day : {'1', '2'}) EXPECT_EQ(guest.backup(id, string(20000, day)), "OK");
    }
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    // Which of the two names SQLite reads through depends on how it was built, so both are
    // replaced. This holds for the whole process until the reset below, where a null name restores
    // all the calls.
    for (auto* call : {"pread", "pread64"}) system->xSetSystemCall(system, call, sqlite3_syscall_ptr(readWhenPossible));
    SqliteStorage storage(place, 100);
    EXPECT_EQ(Guest(storage, bob, "first").backup(playerID(bob), "day 1"), "OK");  // what leads to copies is known from then on
    Guest guest(storage, ann, "second");
    isReadable = false;
    for (int i = 0; i < 2; ++i) EXPECT_EQ(guest.find(id), "ServerError");
    EXPECT_TRUE(storage.isWell());               // it can write
    isReadable = true;
    system->xSetSystemCall(system, nullptr, nullptr);
    // After just as many failures as with the lost page, the newest copy still comes back, not the
    // older one: failed reads alone must not write it off.
    EXPECT_EQ(guest.find(id), "Multipart \2 \1 " + string(20000, '2'));
}

TEST(Server, LargeCopiesKeepNobodyWaiting) {
    SqliteStorage storage(folder(), 100);
    std::atomic<int> large = 0, before = 0;
    auto sends = [&](const string& player, size_t bytes, std::function<void(Kept)> then) {
        storage.replace(player, "run", {1, "", string(bytes, 'x')}, [] { return true; }, std::move(then));
    };
    for (int i = 0; i < 40; ++i) sends("stranger " + std::to_string(i), 1 << 20, [&](Kept) { ++large; });
    // Some large copies may be finished before the small one is even sent, so the count starts
    // here. If 3 were done, the small one has to be answered before the count reaches 13, far from
    // the 40 that were sent.
    const int already = large;
    sends("player", 10'000, [&](Kept) { before = large.load(); });
    // The small copy could overtake the large one here too, but both belong to one player. If it
    // did, the large one would be the newest in the end, and the size read below would not be 5.
    for (size_t bytes : {1 << 20, 5}) sends("grown player", bytes, [](Kept) {});
    storage.settle();
    EXPECT_EQ(large, 40);
    EXPECT_LT(before, already + 10);
    string newest;
    storage.read("grown player", "run", [&](bool, auto copy) { newest = copy ? copy->data : ""; });
    storage.settle();
    EXPECT_EQ(newest.size(), 5u);                // his own requests stay in order
}

// Behind a load balancer nobody comes to a server that isn't well: it has to find out itself when the disk is back.
TEST(Server, IsWellAgainWithoutAVisitor) {
    const string place = folder();
    SqliteStorage storage(place, 100);
    Disk disk(place);
    // Takes the write lock from the other connection, so the storage can't write until the
    // ROLLBACK.
    disk.run("BEGIN IMMEDIATE");
    EXPECT_EQ(Guest(storage, ann, "1").backup(playerID(ann), "day 1"), "ServerError");
    EXPECT_FALSE(storage.isWell());
    disk.run("ROLLBACK");
    // Waits up to 100 times 50 ms, five seconds, and only asks isWell: a request here would hide
    // whether the storage recovers by itself.
    for (int i = 0; i < 100 && !storage.isWell(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_TRUE(storage.isWell());
    disk.run("ALTER TABLE copies RENAME TO lost");
    EXPECT_EQ(Guest(storage, ann, "2").find(playerID(ann)), "ServerError");  // not that there is no copy
}

// Whoever asks again and again, on many lines, waits for himself alone.
TEST(Server, OnePlayerDoesNotFillTheQueue) {
    const string place = folder();
    SqliteStorage storage(place, 50);
    Disk disk(place);
    disk.run("BEGIN IMMEDIATE");
    std::atomic<int> refused = 0, answered = 0;
    for (int i = 0; i < 100; ++i) storage.read(playerID(ann), "1", [&](bool known, auto) { refused += !known; });
    // Checked while the lock is still held and before settle, so it counts the refusals that came
    // at once. Fewer than ten of ann's hundred questions may be left waiting, which leaves room
    // for bob's.
    EXPECT_GT(refused, 90);
    storage.read(playerID(bob), "1", [&](bool known, auto) { answered += known; });
    disk.run("ROLLBACK");
    storage.settle();
    EXPECT_EQ(answered, 1);
}

// On a small disk of its own. Whoever may be root in a space of his own needs no rights for that.
enum Outcome { Right, Wrong, NoDisk };
// noexcept ends the child on an exception; otherwise it would climb into the test framework, which
// the fork has copied too.
Outcome saveOnAFullDisk(const string& place) noexcept {  // in a process of its own
    // Read before unshare, because in the new space the ids have no mapping yet and getuid would
    // give another number. For user 1000 the line is "0 1000 1": root inside is 1000 outside, for
    // one id.
    const string user = "0 " + std::to_string(getuid()) + " 1", group = "0 " + std::to_string(getgid()) + " 1";
    if (unshare(CLONE_NEWUSER | CLONE_NEWNS) != 0) return NoDisk;
    std::ofstream("/proc/self/uid_map") << user;
    // Without rights, a process may write its gid_map only after setgroups has been denied. Each
    // temporary stream closes at the end of its line, which keeps the writes in this order.
    std::ofstream("/proc/self/setgroups") << "deny";
    std::ofstream("/proc/self/gid_map") << group;
    // The mount exists only in this process's own space and goes away with it, so nobody has to
    // unmount it.
    if (mount("disk", place.c_str(), "tmpfs", 0, "size=64m") != 0) return NoDisk;
    SqliteStorage storage(place, 100);
    Guest known(storage, ann, "1"), newcomer(storage, bob, "1");
    if (known.backup(playerID(ann), "day 1") != "OK") return Wrong;
    const int others = open((place + "/others").c_str(), O_CREAT | O_WRONLY, 0600);
    // Leaves 500 << 10, that is 512000 bytes, measured after ann's first copy is in. From there
    // the newcomer must be refused while ann can still save.
    if (posix_fallocate(others, 0, off_t(std::filesystem::space(place).available) - (500 << 10)) != 0) return NoDisk;
    const bool refuses = newcomer.backup(playerID(bob), "day 1") == "Error no room for new players";
    return refuses && known.backup(playerID(ann), "day 2") == "OK" ? Right : Wrong;
}
TEST(Server, TheLastOfTheDiskIsForThoseWhoAreThere) {
    const string place = folder();
    std::filesystem::create_directories(place);
    const pid_t child = fork();
    // The child leaves through _exit, so that it neither runs the remaining tests nor prints the
    // parent's results a second time.
    if (!child) _exit(saveOnAFullDisk(place));
    int status = 0;
    waitpid(child, &status, 0);
    if (WIFEXITED(status) && WEXITSTATUS(status) == NoDisk) GTEST_SKIP() << "no disk can be mounted here";
    // This compares the raw status, which is 0 only after a normal exit with Right; Wrong or a
    // death by signal gives another number.
    EXPECT_EQ(status, Right);
}

// What was answered with OK is there after the server was killed, in whatever it was just then.
TEST(Server, LosesNothingThatItHasConfirmed) {
    constexpr int players = 40;
    const string place = folder();
    std::filesystem::create_directories(place);
    // Counting from 10 to 49 gives two digits for each player, so all the keys have the same
    // length.
    auto key = [](int player) { return "3f2504e0-4f89-41d3-9a0c-0305e82c33" + std::to_string(10 + player); };
    int confirmed[players]{};
    for (int round = 0; round < 4; ++round) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t child = fork();
        if (!child) {
            // Opened only after the fork, since neither threads nor an open SQLite connection may
            // be carried over into a child.
            SqliteStorage storage(place, 1000);
            std::vector<std::thread> games;
            for (int player = 0; player < players; ++player)
                games.emplace_back([&, player] {
                    Guest game(storage, key(player), "1");
                    for (int i = confirmed[player] + 1;; ++i) {
                        if (game.backup(playerID(key(player)), std::to_string(i)) != "OK") _exit(1);
                        const int news[2]{player, i};
                        // Reported only after the OK. Eight bytes are few enough for a pipe to
                        // take them in one piece, so the reports of forty threads don't mix.
                        if (write(ends[1], news, sizeof news) != sizeof news) _exit(1);
                    }
                });
            for (auto& game : games) game.join();
        }
        // The parent must not keep a writing end, or the reading below would never come to an end
        // after the child's death.
        close(ends[1]);
        int news[2];
        // Notes the newest number for the player. The assignment also serves as the condition:
        // numbers start at 1, so it is false only when the pipe has ended.
        auto hear = [&] { return read(ends[0], news, sizeof news) == sizeof news && (confirmed[news[0]] = news[1]); };
        for (int heard = 0; heard < players * 4 && hear();) ++heard;  // it is in full swing, however busy the machine is
        // 0, 37, 74 and 111 ms, so that the kill falls at a different point of the work in each
        // round.
        std::this_thread::sleep_for(std::chrono::milliseconds(37 * round));
        kill(child, SIGKILL);
        // Takes in what was reported before the death but is still in the pipe; those copies were
        // confirmed as well.
        while (hear()) {}
        close(ends[0]);
        int status = 0;
        waitpid(child, &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status));
        SqliteStorage storage(place, 1000);
        for (int player = 0; player < players; ++player) {
            const string copy = Guest(storage, key(player), "1").find(playerID(key(player)));
            // "Multipart \2 \1 " is 14 characters long, so the number starts there: a 27 after it
            // gives 27. The answers without a copy are shorter and count as 0.
            const int kept = copy.size() > 14 ? std::stoi(copy.substr(14)) : 0;
            // More than was confirmed is fine: the kill may have come between saving and
            // reporting. Less would be a loss. The next round goes on from what was really kept.
            EXPECT_GE(kept, confirmed[player]) << copy;
            confirmed[player] = kept;
        }
    }
}

}  // namespace
}  // namespace cloud
