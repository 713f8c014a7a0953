// What the cloud takes of the game's main thread, and of its start. A backup of 109 kB is written and handed over within 0.3 ms. The login
// adds nothing to a start without an address, 0.1 s where nobody listens, and 3 s with a server that says nothing, once.
#include <benchmark/benchmark.h>
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>
#include <filesystem>
#include <thread>
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "engine/device/folders.h"
#include "engine/engine.h"
#include "persistence/cloud/wexacloud.h"
#include "persistence/profile.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/storage/storagemanager.h"
#include "server.h"
#include "sqlitestorage.h"

namespace Mirk {
namespace {

// Runs the game's cloud client against servers on this machine and times what the main thread has
// to wait for. Player writes a long profile into a temporary folder, hands Somebody to the cloud
// as its player and its questioner, and turns the frames in which answers arrive. backup talks to
// a server on a second thread, login to one of several addresses. The address travels through an
// environment variable, so meets() is called before the cloud is started.
struct Somebody final : ICloudPlayer, ICloudQuestions {
    std::string key = NewGuid();
    std::string Key() const override { return key; }
    void KeepKey(const std::string& kept) override { key = kept; }
    // The answer is never called, so a run must not depend on a choice between profiles.
    void Choose(const WexaData&, Answer<ProfileChoice>) override {}
    std::string Syncing() const override { return ""; }
};

// Takes connections, and never says a word.
struct SilentServer {
    SilentServer() {
        // Port 0 lets the system pick a free port, which getsockname reads back below.
        sockaddr_in place{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof place;
        // Both calls return 0 on success. Nobody calls accept: the system itself completes
        // connections that wait in the queue, so a client gets through and then hears nothing.
        if (bind(socket, reinterpret_cast<sockaddr*>(&place), size) || listen(socket, 9)) throw std::runtime_error("no server");
        getsockname(socket, reinterpret_cast<sockaddr*>(&place), &size);
        address = "127.0.0.1:" + std::to_string(ntohs(place.sin_port));
    }
    ~SilentServer() { close(socket); }
    // Made before the constructor's body runs, which binds it. The leading colons are needed
    // because the member hides the function of the same name.
    int socket = ::socket(AF_INET, SOCK_STREAM, 0);
    std::string address;
};

struct Player {  // signed in, with a long game behind him
    Player() {
        storedProfile();  // describes the types
        // Built anew instead of taken from storedProfile(), because the levels are lengthened
        // below and the shared profile must stay as it is.
        auto profile = std::make_shared<WexaData>(fullProfile());
        // Each history grows from 17 records to 55. The copying runs into its own additions: at 17
        // it reads the copy of record 0. The copies share their records with the originals.
        for (auto& map : profile->MapSettings)
            for (auto* levels : {&*map->Normal, &*map->Hard})
                for (auto& level : *levels)
                    for (int i = 0; i < 38; ++i) level->History->push_back(level->History->at(size_t(i)));
        // Has to come before the profile is stored, so that it lands in the temporary folder.
        setDataFolder("", folder);
        StorageManager::Set(profile, false);
        WexaCloud::Player = &somebody;
        WexaCloud::Questions = &somebody;
        App::NextSceneIndex = SCENE_MAIN_MENU;
    }
    ~Player() {
        StorageManager::ClearAll();
        std::filesystem::remove_all(folder);
    }
    static void meets(const std::string& server) { setenv("WEXHOLT_CLOUD", server.c_str(), 1); }
    // The pause leaves time to the other threads and keeps a wait from spinning.
    static void frame() {
        engine::frame();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // The flag is a plain bool, so the callback has to set it on this thread. If it never comes,
    // this never returns.
    static void wait(const bool& over) {
        while (!over) frame();
    }
    // The process number keeps runs at the same time out of each other's folder.
    const std::string folder = (std::filesystem::temp_directory_path() / ("wexholt-bench-" + std::to_string(getpid()))).string();
    Somebody somebody;
    // Declared after somebody, so it is destroyed first, while its player still exists.
    WexaCloud cloud;
};

void backup(benchmark::State& state) {
    using Clock = std::chrono::steady_clock;
    // Comes before the storage, which asks for the data folder that is set here. It is also
    // destroyed after it, so the folder is removed when the storage is gone.
    Player player;
    cloud::SqliteStorage storage(dataFolder() + "/server", 100);
    cloud::Server server({.address = "127.0.0.1", .port = 0, .threads = 1}, storage);
    std::thread running([&] { server.run(); });
    player.meets("127.0.0.1:" + std::to_string(server.port()));
    benchmark::DoNotOptimize(std::make_unique<std::string>(20 << 20, 'x')->data());  // the game has loaded pictures: memory isn't given back at once any more
    bool over = false;
    player.cloud.Init();
    // Signing in is finished before the loop, so it isn't part of a backup's time.
    player.cloud.MakeKey([&](SignIn) { over = true; });
    player.wait(over);
    for (auto _ : state) {
        const auto begin = Clock::now();
        GameManager::OnLevelLoadStarted();
        state.SetIterationTime(std::chrono::duration<double>(Clock::now() - begin).count());
        // These frames let the sending go on between two backups, outside the measured time.
        for (int i = 0; i < 5; ++i) player.frame();
    }
    state.counters["bytes"] = double(ProfileBytes(WexaDataController::Data(), "").size());
    // Has to come before join, which waits until run() returns.
    server.stop();
    running.join();
}
BENCHMARK(backup)->Iterations(200)->Unit(benchmark::kMillisecond)->UseManualTime();

enum Server { NoAddress, NobodyListens, Silent, SilentAgain };
void login(benchmark::State& state) {
    const auto which = Server(state.range(0));
    SilentServer silent;
    Player player;
    player.meets(which == NoAddress ? "" : which == NobodyListens ? "127.0.0.1:1" : silent.address);
    auto enterMenu = [&] {
        bool over = false;
        player.cloud.AsyncPreload([&] { over = true; });
        player.wait(over);
    };
    // One login goes ahead unmeasured, so that the measured one is the second in this process to
    // meet the silent server.
    if (which == SilentAgain) enterMenu();
    for (auto _ : state) enterMenu();
}
// One round each, since a second would already be a repeated login. Real time, because most of a
// login is waiting, which costs no processor time.
BENCHMARK(login)->Arg(NoAddress)->Arg(NobodyListens)->Arg(Silent)->Arg(SilentAgain)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Mirk
