// The player's copy on the cloud server, against the real server: what each login decides, and what a bad line can do.
#include <chrono>
#include <filesystem>
#include <set>
#include <thread>
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "app/routines/coroutinehandler.h"
#include "engine/core/mainthread.h"
#include "foundation/files/pathhelper.h"
#include "foundation/text/guid.h"
#include "persistence/binary/byteserializer.h"
#include "persistence/cloud/mirkwebclient.h"
#include "persistence/cloud/savedgamesservice.h"
#include "persistence/cloud/websocketproxy.h"
#include "persistence/cloud/wexacloud.h"
#include "persistence/cloud/wexaremotesettings.h"
#include "persistence/player.h"
#include "persistence/records/device.h"
#include "persistence/relay.h"
#include "server.h"
#include "server/realserver.h"
#include "sqlitestorage.h"

namespace Mirk {
namespace {

// Plays both the key store and the person in front of the screen. The answer to a question is
// fixed beforehand in choice.
struct Somebody final : ICloudPlayer, ICloudQuestions {
    std::string key;
    ProfileChoice choice = ProfileChoice::Later;
    int asked = 0;
    std::set<int> offered;             // in the other profile
    std::string Key() const override { return key; }
    void KeepKey(const std::string& kept) override { key = kept; }
    // Answers inside the call, without waiting for a frame. What was offered is noted first,
    // because the answer may already replace profiles.
    void Choose(const WexaData& theirs, Answer<ProfileChoice> answer) override {
        ++asked;
        offered = {theirs.CompensationsCollected.begin(), theirs.CompensationsCollected.end()};
        answer(choice);
    }
    std::string Syncing() const override { return "syncing"; }
};

const cloud::Certificate& certificate() {  // that every connection of this program trusts
    // Made at the first call and then shared by all tests of the process, so the file of trusted
    // certificates has the same content each time.
    static const cloud::Certificate made(1);
    return made;
}

// Runs the real server on a thread of this process and points the game at it through the
// environment. Storage can also be reached directly, past the network, to play the other computer.
struct CloudTest : Player {
    // The members below are built before this body runs, so the server already has its port when
    // the address is put together.
    CloudTest() {
        certificate().write(dataFolder() + "/trusted.pem");
        setenv("SSL_CERT_FILE", (dataFolder() + "/trusted.pem").c_str(), 1);
        setenv("WEXHOLT_CLOUD", ("127.0.0.1:" + std::to_string(server.port())).c_str(), 1);
        WexaCloud::Player = &somebody;
        WexaCloud::Questions = &somebody;
        App::NextSceneIndex = SCENE_MAIN_MENU;
    }
    ~CloudTest() override {
        // The thread returns from run after the stop, and it has to be joined before the members
        // go: destroying a joinable std::thread ends the program.
        server.stop();
        thread.join();
        unsetenv("WEXHOLT_CLOUD");
    }
    // Waits up to five seconds for a condition and meanwhile does the work of the main loop,
    // without which answers handed to the main thread would never arrive. The condition is asked
    // at least twice even when it holds at once, so it must bear being repeated.
    template <class F>
    static bool comes(F&& what) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(5);
        while (!what() && std::chrono::steady_clock::now() < end) {
            std::this_thread::sleep_for(std::chrono::microseconds(300));
            runForMainThread();
            frame();
        }
        return what();
    }
    // One change of scenes: the start of loading may send a backup, and the preload then asks the
    // server. It returns when the preload has reported back, whatever came of it.
    static void wayToMenu(WexaCloud& cloud) {
        GameManager::OnLevelLoadStarted();
        bool over = false;
        cloud.AsyncPreload([&] { over = true; });
        EXPECT_TRUE(comes([&] { return over; }));
    }
    // Somebody who has played; with that much experience.
    static std::shared_ptr<WexaData> played(int xp, const std::string& stamp, const std::string& id) {
        // The stamp is set directly and not by a save, so a test decides which of two profiles is
        // the later one.
        auto profile = StorageManager::NewClass<WexaData>();
        profile->OnReBuild();
        profile->XP = xp;
        profile->TimeStamp = stamp;
        profile->UserID = id;
        auto play = std::make_shared<CompletedLevelHistory>();
        play->StarCount = 3;
        profile->StartLevel(play);
        profile->OnReBuild();  // as each start does
        return profile;
    }
    static std::string bytesOf(WexaData& profile) { return ProfileBytes(profile, *profile.UserID); }
    // Writes into the server's storage as another run of the game and waits until storage has
    // answered. The answer itself isn't looked at, so a refused write goes unnoticed here and the
    // caller has to check what lies there.
    void put(const std::string& data, const std::string& run = "another computer") {
        bool done = false;
        storage.replace(id(), run, {ByteSerializer::Version, "", data}, [] { return true; }, [&](cloud::Kept) { done = true; });
        while (!done) std::this_thread::yield();
    }
    // Reads under this program's own run, so this look doesn't count as one by "another computer",
    // which matters where a run may write only after looking. No copy gives an empty text.
    std::string onServer() {
        std::atomic<bool> done = false;
        std::string data;
        // The comma sets done after data, so the waiting thread sees the finished text.
        storage.read(id(), WSClient::Run(), [&](bool, std::optional<cloud::Copy> copy) { data = copy ? copy->data : "", done = true; });
        while (!done) std::this_thread::yield();
        return data;
    }
    // Follows from the key of the moment: a test that changes somebody.key speaks of another
    // player from then on.
    std::string id() const { return Cloud::playerID(somebody.key); }
    bool serverHasOurs() {             // all that the player has
        auto copy = ServerCopy::Read(onServer(), id()).profile;
        return copy && copy->PlayedTick == Profile::Data().PlayedTick && copy->XP == Profile::XP();
    }
    // Counts the profiles that were put aside in the game's folder instead of being deleted.
    static int filesBeside(const std::string& what) { return int(DirectoryHelper::GetFiles(PathHelper::Documents(), "WexaData." + what + "-*").size()); }

    // The order matters. Storage and server are built from what stands above them, and the thread
    // comes last because it uses the server at once.
    Somebody somebody;
    // Port 0 lets the system pick a free one, which server.port() then tells.
    cloud::Settings settings{.address = "127.0.0.1", .port = 0, .threads = 1, .newProfiles = 1000};
    cloud::SqliteStorage storage{dataFolder() + "/server", 100};
    cloud::Server server{settings, storage};
    std::thread thread{[this] { server.run(); }};
};

// Each row sets up one profile here and one on the server, logs in, and checks which goes on,
// whether the player was asked, what was put aside and whether the next backup goes out.
TEST_F(CloudTest, EachLoginKeepsTheRightOneOfTwoProfiles) {
    const std::string earlier = "20261220080000", later = "20261221080000";
    // What lies on the server: no copy, a readable one, one from a later version, one with its end
    // missing, a text that is no profile, or one with another player's ID.
    enum Server { Nothing, Same, Newer, CutOff, Noise, Anothers };
    struct Case {
        const char* what;
        int oursXP;                    // -1: a new player
        std::string ours;              // stamp
        bool linked;                   // ours has lain under this key
        Server server;
        int theirsXP;
        std::string theirs;
        ProfileChoice choice;
        int xp;                        // that goes on
        bool asked, backedUp;          // backedUp: the next change of scenes sends what goes on
        int aside;                     // files beside it
    };
    for (auto& c : {
             // A question comes up in the rows where a readable copy meets a profile that has not
             // lain under this key. Otherwise the rules decide: in the third row 70 experience
             // beats 50 although its stamp is earlier, and the loser makes one file aside. With
             // equal experience the later stamp wins, and equal profiles leave nothing aside.
             Case{"the server has lost all", 50, later, true, Nothing, 0, "", {}, 50, false, true, 0},
             Case{"a new computer", -1, later, false, Same, 70, earlier, {}, 70, false, true, 0},
             Case{"experience decides first", 50, later, true, Same, 70, earlier, {}, 70, false, true, 1},
             Case{"", 70, earlier, true, Same, 50, later, {}, 70, false, true, 1},
             Case{"then the time", 50, later, true, Same, 50, earlier, {}, 50, false, true, 1},
             Case{"", 50, earlier, true, Same, 50, later, {}, 50, false, true, 1},
             Case{"both are the same", 50, later, true, Same, 50, later, {}, 50, false, true, 0},
             Case{"two lives: this one", 50, later, false, Same, 70, later, ProfileChoice::Ours, 50, true, true, 1},
             Case{"two lives: the other", 90, later, false, Same, 70, later, ProfileChoice::Theirs, 70, true, true, 1},
             Case{"two lives: no answer", 90, later, false, Same, 70, later, ProfileChoice::Later, 90, true, false, 0},
             Case{"a newer game's", 50, later, true, Newer, 90, later, {}, 50, false, false, 0},
             Case{"a part is missing", 50, later, true, CutOff, 90, later, {}, 50, false, true, 1},
             Case{"no profile at all", 50, later, true, Noise, 90, later, {}, 50, false, true, 1},
             Case{"somebody else's", 50, later, true, Anothers, 90, later, {}, 50, false, true, 1},
         }) {
        SCOPED_TRACE(c.what);
        restart();
        std::filesystem::remove_all(PathHelper::Documents());
        // The cloud holds a pointer to this object, so it is refilled in place and the pointer
        // stays good.
        somebody = {};
        // A new key for each row means a new ID, so copies from earlier rows in the same storage
        // don't count.
        somebody.key = NewGuid();
        somebody.choice = c.choice;
        if (c.server != Nothing) {
            // The ID inside the profile differs from the one it is stored under, which marks it as
            // somebody else's.
            auto theirs = played(c.theirsXP, c.theirs, c.server == Anothers ? "w0" : id());
            if (c.server == Newer) theirs->Version = WexaData::VERSION_NUMBER + 1;
            std::string data = c.server == Noise ? "nothing of the kind" : bytesOf(*theirs);
            // Without its last 20 bytes the copy must be recognised as incomplete and not be taken
            // in part.
            put(c.server == CutOff ? data.substr(0, data.size() - 20) : data);
        }
        // With -1 nothing is stored and the game begins a new profile. A linked one carries the ID
        // that follows from the key, an unlinked one a random ID.
        if (c.oursXP >= 0) StorageManager::Set(played(c.oursXP, c.ours, c.linked ? id() : NewGuid()), false);

        WexaCloud cloud;
        cloud.Init();
        Profile::Save();               // as on each way into another scene: that makes nothing newer
        bool over = false;
        cloud.AsyncPreload([&] { over = true; });
        EXPECT_TRUE(comes([&] { return over; }));
        EXPECT_EQ(Profile::XP(), c.xp);
        EXPECT_EQ(somebody.asked, int(c.asked));
        EXPECT_EQ(filesBeside("declined") + filesBeside("unreadable"), c.aside);

        // Makes the profile differ from the server's copy in any case, so that a backup can be
        // told from none. The two rows without a backup are those where sending would destroy
        // something: a newer game's copy, and a choice still to be made.
        Profile::AddXP(1);
        const std::string before = onServer();
        GameManager::OnLevelLoadStarted();
        if (c.backedUp) EXPECT_TRUE(comes([&] { return serverHasOurs(); }));
        else EXPECT_EQ(onServer(), before);
    }
}

// Follows a key from its making on one computer to its typing on the next. A mistyped or unknown
// code leaves the stored key alone.
TEST_F(CloudTest, ACodeCountsOnceTheServerKnowsIt) {
    WexaCloud cloud, other;
    cloud.Init();
    StorageManager::Set(played(50, "20261221080000", NewGuid()), true);
    SignIn said{};
    auto told = [&](SignIn result) { said = result; };
    // Turns a question with a callback into a plain call: it starts the question, runs frames
    // until the answer is there, and returns it.
    auto asks = [&](auto&& question) {
        bool over = false;
        question([&](SignIn result) { told(result), over = true; });
        EXPECT_TRUE(comes([&] { return over; }));
        return said;
    };
    EXPECT_EQ(asks([&](auto answer) { cloud.TakeCode("abc", answer); }), SignIn::Mistyped);
    EXPECT_EQ(asks([&](auto answer) { cloud.TakeCode(NewGuid(), answer); }), SignIn::Unknown);
    EXPECT_EQ(somebody.key, "");
    // The key is empty here as well, but this profile was never linked to one. Further down it
    // was, and then the same empty key counts as lost.
    EXPECT_FALSE(WexaCloud::IsKeyLost());

    EXPECT_EQ(asks([&](auto answer) { cloud.MakeKey(answer); }), SignIn::Done);
    EXPECT_TRUE(serverHasOurs());              // at once
    const std::string code = somebody.key;
    somebody.key = "";
    EXPECT_TRUE(WexaCloud::IsKeyLost());

    // On a new computer, as people type.
    restart();
    std::filesystem::remove_all(PathHelper::Documents());
    std::string typed;
    // People leave out dashes and use capitals. TakeCode has to bring that back to the form in
    // which the key was made, as the next checks show.
    for (char c : code)
        if (c != '-') typed += char(std::toupper(c));
    EXPECT_EQ(asks([&](auto answer) { other.TakeCode(typed, answer); }), SignIn::Done);
    EXPECT_EQ(somebody.key, code);
    // Taking the code keeps the key and no more. The profile is still the new one until the way to
    // the menu fetches the 50.
    EXPECT_EQ(Profile::XP(), 0);
    wayToMenu(other);
    EXPECT_EQ(Profile::XP(), 50);
}

// Each takes what the other one has reached, as soon as he is told that there is something.
TEST_F(CloudTest, TwoComputersAtOnceTakeTurns) {
    somebody.key = NewGuid();
    WexaCloud cloud;
    cloud.Init();
    StorageManager::Set(played(50, "20261221080000", id()), true);
    // This run has now looked at the server, which it must have done before its backups are
    // accepted. The second way then sends the 55.
    wayToMenu(cloud);
    Profile::AddXP(5);
    wayToMenu(cloud);
    EXPECT_TRUE(comes([&] { return serverHasOurs(); }));

    // The other computer's profile is ahead by experience, 80 against 55, so the rules take it
    // without a question.
    auto next = played(80, "20261222080000", id());
    next->Played(Profile::Data().PlayedTick);
    const std::string theirs = bytesOf(*next);
    put(theirs);                                        // refused: it hasn't looked
    EXPECT_TRUE(serverHasOurs());
    // Now the other run looks, after which the same write is accepted.
    std::atomic<bool> looked = false;
    storage.read(id(), "another computer", [&](bool, auto) { looked = true; });
    EXPECT_TRUE(comes([&] { return looked.load(); }));
    put(theirs);
    // The condition itself goes to the menu, so each round is one more change of scenes. The
    // refusal of the backup is what tells this game to look again.
    EXPECT_TRUE(comes([&] {                             // the next backup is refused, and the way after it brings theirs
        wayToMenu(cloud);
        return Profile::XP() == 80;
    }));
}

// Two computers of one player. Each thing that he does has a number, and whatever is decided without a question holds all numbers that
// either side had. Every second player always has a line and closes the game himself: he is never asked.
TEST_F(CloudTest, NothingIsLostBetweenTwoComputers) {
    using Numbers = std::set<int>;
    // The collected compensations serve as a log: each thing done adds one number, so comparing
    // sets shows exactly what was lost.
    auto numbers = [](const WexaData& profile) { return Numbers(profile.CompensationsCollected.begin(), profile.CompensationsCollected.end()); };
    // std::ranges::includes needs sorted input, which std::set gives.
    auto has = [](const Numbers& all, const Numbers& some) { return std::ranges::includes(all, some); };
    const std::string documents = PathHelper::Documents();
    int asked = 0, needless = 0, taken = 0;
    const char* chosen = std::getenv("PLAYERS");        // hundreds of them take minutes
    for (int player = chosen ? std::atoi(chosen) : 12; player > 0; --player) {
        somebody = {};
        const std::string key = NewGuid();
        // Odd players are the steady ones, so half of the usual twelve.
        const bool steady = player % 2;
        bool prompt = true;                             // the server has answered each last copy in time
        // A and B are the two computers' disks, kept beside the game's folder and copied into it
        // for each visit.
        for (auto* name : {"A", "B"}) std::filesystem::remove_all(dataFolder() + "/" + name);
        int number = 0;
        Numbers declined;                               // by the player, also for a computer that still has them
        // The counter runs on across both computers, so no number is given twice for one player.
        auto plays = [&] {
            Profile::AddCompensation(++number);
            Profile::AddGold(1);
        };
        for (int visit = 0; visit < 25; ++visit) {
            const std::string home = dataFolder() + "/" + (random.chance(0.5f) ? "A" : "B");
            restart();
            std::filesystem::remove_all(documents);
            // The very first visit begins with a linked profile. A later first visit to the other
            // computer finds nothing at all and begins like a new one.
            if (std::filesystem::exists(home)) std::filesystem::copy(home, documents);
            else if (!visit) StorageManager::Set(played(1, "20261201080000", Cloud::playerID(key)), true);

            // The key has to stand before the server is read, because the ID is made from it.
            somebody.key = key;
            // Both sides are noted before the login, to be compared with what goes on afterwards.
            const auto copy = ServerCopy::Read(onServer(), id()).profile;
            const Numbers ours = numbers(Profile::Data()), stored = copy ? numbers(*copy) : Numbers();
            const bool online = steady || random.chance(0.75f);
            if (!online) somebody.key = "";             // then nothing is asked or sent
            somebody.asked = 0;
            // Later isn't among the answers, so after a question one of the two sides must have
            // won.
            somebody.choice = random.chance(0.5f) ? ProfileChoice::Ours : ProfileChoice::Theirs;
            WexaCloud cloud;
            cloud.Init();
            Profile::Save();
            wayToMenu(cloud);
            const Numbers now = numbers(Profile::Data());
            const Numbers theirs = somebody.asked ? somebody.offered : stored;  // the last copy of a killed game may have come meanwhile
            SCOPED_TRACE("player " + std::to_string(player) + ", visit " + std::to_string(visit));
            // Each number of either side must still be there, unless the player once turned it
            // down or it lies on the server while this computer is offline. After a question the
            // missing ones are noted as declined and not reported.
            for (auto* all : {&ours, &theirs})
                for (int thing : *all)
                    if (somebody.asked && !now.contains(thing)) declined.insert(thing);
                    else EXPECT_TRUE(now.contains(thing) || declined.contains(thing) || (!online && all == &theirs)) << thing;
            // A choice gives exactly the chosen profile, never a mixture.
            EXPECT_TRUE(!somebody.asked || now == (somebody.choice == ProfileChoice::Ours ? ours : theirs));
            // A steady player may be asked only if the server was once too slow for him, as his
            // last copy may then have been missing.
            EXPECT_TRUE(!somebody.asked || !steady || !prompt);
            asked += somebody.asked;
            // Counts questions that could have been spared, because one side held all that the
            // other had. They are printed, not forbidden.
            needless += somebody.asked && (has(ours, theirs) || has(theirs, ours));
            taken += !somebody.asked && now != ours;

            if (Profile::IsFirstTutorialCompleted()) {
                for (int things = random.range(0, 4); things > 0; --things) {
                    plays();
                    // Things that were never saved vanish with a kill. That is no loss here,
                    // because the next visit counts what the files hold.
                    if (random.chance(0.3f)) Profile::Save();
                }
                if (random.chance(0.6f)) {              // into a fight and back
                    Profile::Save();
                    GameManager::OnLevelLoadStarted();
                    // Up to five milliseconds, so the backup's answer sometimes arrives in the
                    // fight and sometimes doesn't.
                    const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(random.range(0, 5));
                    comes([&] { return std::chrono::steady_clock::now() > end; });
                    if (random.chance(0.5f)) plays();
                }
            }
            if (steady || random.chance(0.9f)) {        // else it is killed
                const auto start = std::chrono::steady_clock::now();
                Profile::Save();
                CoroutineHandler::OnApplicationQuitEvent();
                // Once too slow, the flag stays false for the rest of this player's visits.
                prompt &= std::chrono::steady_clock::now() - start < std::chrono::milliseconds(900);
            }
            // What was saved survives a kill too, so the folder is copied back either way. The old
            // copy goes first, because std::filesystem::copy fails on files that exist.
            std::filesystem::remove_all(home);
            std::filesystem::copy(documents, home);
        }
    }
    // Guards against a run in which nothing interesting happened and the checks above passed idly.
    EXPECT_GT(taken, 0);
    EXPECT_GT(asked, 0);
    if (chosen) std::printf("asked %d times, %d of them needlessly; taken %d\n", asked, needless, taken);
}

// The menu always comes. Over an encrypted line the profile is the old one or the new one, whole.
TEST_F(CloudTest, ABadLineHarmsNobody) {
    const char* chosen = std::getenv("BAD_LINES");      // hundreds of them take minutes
    const int lines = chosen ? std::atoi(chosen) : 32;
    // A second server over the same storage, this one encrypted. Its key file has to be written
    // before it starts.
    settings.certificate = dataFolder() + "/trusted.pem", settings.privateKey = dataFolder() + "/key.pem";
    certificate().writeKey(settings.privateKey);
    cloud::Server encrypted(settings, storage);
    std::thread running([&] { encrypted.run(); });
    std::string why;
    Socket stranger("wss://127.0.0.1:" + std::to_string(encrypted.port()));  // whose certificate is for localhost
    stranger.closed = [&](const std::string& text) { why = text; };
    EXPECT_TRUE(comes([&] { return why.find("certificate verify failed") != why.npos; }));
    // A silent line would otherwise hold up each round for seconds. The value is shared by the
    // whole program, so it is set back at the end.
    WexaCloud::Patience = std::chrono::milliseconds(150);
    int taken = 0;
    for (int i = 0; i < lines; ++i) {
        // Odd rounds are encrypted, and i / 2 % 4 gives each mishap to a plain and an encrypted
        // line in turn: rounds 0 and 1 have the first, 2 and 3 the second. 32 rounds meet each
        // pair four times.
        const bool secret = i & 1;
        const auto mishap = Relay::Mishap(i / 2 % 4);
        // An encrypted line carries its handshake before the profile, so the mishap may strike
        // later there.
        const size_t after = size_t(random.range(0, secret ? 4500 : 1500));
        SCOPED_TRACE(std::to_string(i) + " after " + std::to_string(after));
        Relay relay(secret ? encrypted.port() : server.port(), mishap, after);
        setenv("WEXHOLT_CLOUD", ((secret ? "wss://localhost:" : "ws://localhost:") + std::to_string(relay.port)).c_str(), 1);
        somebody.key = NewGuid();
        auto ours = played(50, "20261220080000", id()), theirs = played(70, "20261221080000", id());
        // Clears the two fields in the profile it is given, not in a copy. Ours and theirs
        // therefore go into the test without stamps, and experience alone decides, 70 against 50.
        auto bare = [](WexaData& profile) {             // without what a login changes
            profile.TimeStamp = "", profile.CommonTick = 0;
            return bytesOf(profile);
        };
        const std::string before = bare(*ours), after70 = bare(*theirs);
        put(after70);
        StorageManager::Set(ours, false);
        WexaCloud cloud;
        cloud.Init();
        wayToMenu(cloud);
        wayToMenu(cloud);                               // a late answer counts now, or a backup goes out
        const std::string now = bare(Profile::Data());
        taken += now == after70;
        // Plain lines are let off: without encryption a changed byte can go unnoticed. All the
        // same they have to reach the menu.
        EXPECT_TRUE(!secret || now == before || now == after70);
    }
    // At least one round must have brought the server's profile, or the lines would have been too
    // bad to show anything.
    EXPECT_GT(taken, 0);
    WexaCloud::Patience = std::chrono::seconds(3);
    encrypted.stop();
    running.join();
}

TEST_F(CloudTest, WithoutAnAddressOrAServerTheGameGoesOn) {
    somebody.key = NewGuid();
    WexaCloud cloud;
    bool over = false;
    // No game server listens on this port, so the preload has to give up by itself and still
    // report back.
    setenv("WEXHOLT_CLOUD", "127.0.0.1:1", 1);
    wayToMenu(cloud);
    setenv("WEXHOLT_CLOUD", "", 1);
    cloud.AsyncPreload([&] { over = true; });
    // Without an address the callback comes inside the call: no frame has run in between.
    EXPECT_TRUE(over);
    // Starts as OK, so that ServerError below proves that the callback was called, and called at
    // once.
    WSCallback reply{Cloud::Reply::OK, {}};
    WebSocketProxy::Send([&](WSCallback given) { reply = given; }, "", Cloud::Method::SetUserName, {"Ann"});
    EXPECT_EQ(reply.code, Cloud::Reply::ServerError);
}

// Three clients work at the same time, one request each, and the frames of a single wait serve
// them all.
TEST_F(CloudTest, TheWebClientFetchesHandsOverAndFindsWhatIsMissing) {
    const std::string start = "http://127.0.0.1:" + std::to_string(server.port());
    MirkWebClient client, looks, sends;
    EXPECT_EQ(client.progress(), 0);
    WebAnswer answer, sent;
    // -1 stands for no answer yet, which differs from both false and true.
    int missing = -1;
    client.Download(start + "/settings", [&](WebAnswer given) { answer = given; });
    looks.CheckForMissingURL(start + "/nothing", [&](bool is) { missing = is; });
    sends.UploadString(start + "/settings", "text", [&](WebAnswer given) { sent = given; });
    // The upload needs some status, good or not. It is enough that the server has replied.
    EXPECT_TRUE(comes([&] { return answer.good() && missing == 1 && sent.status; }));
    EXPECT_EQ(client.progress(), 1);
    EXPECT_TRUE(WexaRemoteSettings::Read(answer.body));
    // The last two are valid JSON but hold no settings, so being readable isn't enough.
    for (const char* none : {"<html>", "", "null", "[]"}) EXPECT_FALSE(WexaRemoteSettings::Read(none)) << none;
}

// A platform's slots: theirs and ours are compared; silence, rubbish and no platform leave ours.
TEST_F(Player, ASlotIsReadAndWritten) {
    // A slot in memory. Login says no, and the slot is nevertheless read and written below.
    struct Platform final : ISavedGamesClient {
        std::string kept;
        bool silent = false;
        Answer<std::string> waits;
        void Login(Answer<bool> signedIn) override { signedIn(false); }
        // When silent it keeps the callback and never calls it, as a platform that hangs would.
        void Read(const std::string&, Answer<std::string> text) override { silent ? void(waits = text) : text(kept); }
        void Write(const std::string&, const std::string& text, const std::string&) override { kept = text; }
    } platform;
    // Starts a comparison and runs up to 700 frames until something was chosen. Silence has to end
    // in ours within that time, or -1 comes back and the check fails.
    auto sync = [] {
        int version = -1;
        // The rule handed over takes theirs only if its version is higher.
        SavedGamesService::StartAuthentication<MirkBundleData>(
            "slot", [](auto ours, auto theirs) { return theirs->CurrentGameVersion > ours->CurrentGameVersion ? theirs : ours; },
            [&](auto chosen) { version = chosen->CurrentGameVersion; });
        for (int i = 0; version < 0 && i < 700; ++i) frame();
        return version;
    };
    StorageManager::Data<MirkBundleData>()->CurrentGameVersion = 3;
    // No client is set yet, so ours comes back unchanged.
    EXPECT_EQ(sync(), 3);
    SavedGamesService::Client = &platform;
    MirkBundleData newer;
    newer.CurrentGameVersion = 7;
    SavedGamesService::SaveData(newer, "slot");
    EXPECT_EQ(sync(), 7);
    platform.silent = true;
    EXPECT_EQ(sync(), 3);
    // The start of an object without its end can't be read, so it counts like no answer.
    platform.silent = false, platform.kept = "{";
    EXPECT_EQ(sync(), 3);
    // The client is a local object, and the pointer to it outlives this test.
    SavedGamesService::Client = nullptr;
}

}  // namespace
}  // namespace Mirk
