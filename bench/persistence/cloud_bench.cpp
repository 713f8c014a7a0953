// What the cloud takes of the game's main thread, and of its start. A backup of 109 kB is written and handed over within 0.3 ms. The login
// adds nothing to a start without an address, 0.1 s where nobody listens, and 3 s with a server that says nothing, once.
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>
#include <thread>
#include "app/flow/app.h"
#include "engine/core/mainthread.h"
#include "engine/engine.h"
#include "persistence/cloud/websocketproxy.h"
#include "persistence/cloud/wexacloud.h"
#include "persistence/profile.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {
namespace {

struct Somebody final : ICloudPlayer, ICloudQuestions {
    std::string key = NewGuid();
    std::string Key() const override { return key; }
    void KeepKey(const std::string&) override {}
    void Choose(const WexaData&, Answer<ProfileChoice>) override {}
    std::string Syncing() const override { return ""; }
};

// Takes connections, and never says a word.
struct SilentServer {
    SilentServer() {
        sockaddr_in place{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        socklen_t size = sizeof place;
        if (bind(socket, reinterpret_cast<sockaddr*>(&place), size) || listen(socket, 9)) throw std::runtime_error("no server");
        getsockname(socket, reinterpret_cast<sockaddr*>(&place), &size);
        address = "127.0.0.1:" + std::to_string(ntohs(place.sin_port));
    }
    ~SilentServer() { close(socket); }
    int socket = ::socket(AF_INET, SOCK_STREAM, 0);
    std::string address;
};

void backup(benchmark::State& state) {
    SilentServer server;
    setenv("WEXHOLT_CLOUD", server.address.c_str(), 1);
    WexaData profile = fullProfile();
    for (auto& map : profile.MapSettings)  // a few thousand plays more
        for (auto& level : *map->Normal)
            for (int i = 0; i < 29; ++i) level->History->push_back(std::make_shared<CompletedLevelHistory>(*level->History->at(size_t(i % 17))));
    storedProfile();  // describes the types
    const std::string key = NewGuid(), id = Cloud::playerID(key);
    size_t size = 0;
    for (auto _ : state) {
        std::string data = ProfileBytes(profile, id);
        size = data.size();
        WebSocketProxy::Send({}, key, Cloud::Method::ClassBackup, {id, "\3", "WexaData", std::move(data), ""});
    }
    state.counters["bytes"] = double(size);
}
BENCHMARK(backup)->Iterations(500)->Unit(benchmark::kMillisecond);

enum Server { NoAddress, NobodyListens, Silent, SilentAgain };
void login(benchmark::State& state) {
    storedProfile();
    SilentServer silent;
    const auto which = Server(state.range(0));
    setenv("WEXHOLT_CLOUD", which == NoAddress ? "" : which == NobodyListens ? "127.0.0.1:1" : silent.address.c_str(), 1);
    Somebody somebody;
    WexaCloud::Player = &somebody;
    WexaCloud::Questions = &somebody;
    App::NextSceneIndex = SCENE_MAIN_MENU;
    WexaCloud cloud;
    auto wait = [&] {
        bool over = false;
        cloud.AsyncPreload([&] { over = true; });
        while (!over) {
            engine::frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    };
    if (which == SilentAgain) wait();
    for (auto _ : state) wait();
}
BENCHMARK(login)->Arg(NoAddress)->Arg(NobodyListens)->Arg(Silent)->Arg(SilentAgain)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Mirk
