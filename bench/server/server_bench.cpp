// The real server over loopback, on a machine with 8 cores. A copy of 20 kB is on the disk and answered within 2 ms, one of 100 kB within
// 5 ms. A thousand players at once get 3,000 answers a second, with TLS 1,500, handshakes included. Each connected player takes 20 kB of
// its memory, with TLS 120 kB.
#include <benchmark/benchmark.h>
#include <atomic>
#include <thread>
#include "server/realserver.h"

namespace cloud {
namespace {

// One server for all, in a folder of its own; with TLS by a certificate that is made here.
struct Running {
    explicit Running(bool encrypted) {
        std::filesystem::remove_all(place);
        std::filesystem::create_directories(place);
        std::vector<std::string> options{"--connections", "100000", "--new-profiles", "1000000"};
        if (encrypted) {
            const Certificate certificate(1);
            certificate.write(place + "/chain.pem");
            certificate.writeKey(place + "/key.pem");
            options.insert(options.end(), {"--certificate", place + "/chain.pem", "--key", place + "/key.pem"});
            tls.reset(SSL_CTX_new(TLS_client_method()));
        }
        server = std::make_unique<RealServer>(place + "/data", options);
    }
    ~Running() {
        server.reset();
        std::filesystem::remove_all(place);
    }
    std::string place = (std::filesystem::temp_directory_path() / ("wexholt-bench-" + std::to_string(getpid()))).string();
    Tls tls;
    std::unique_ptr<RealServer> server;
};

void backup(benchmark::State& state) {
    Running running(false);
    Line game(running.server->port);
    game.greet(keyOf(1), "1");
    const std::string profile(size_t(state.range(0)), 'x');
    for (auto _ : state)
        if (!game.backup(keyOf(1), profile)) return state.SkipWithError("refused");
}
BENCHMARK(backup)->Arg(20'000)->Arg(100'000)->Unit(benchmark::kMillisecond)->UseRealTime();

void thousandPlayers(benchmark::State& state) {
    constexpr int players = 1000, times = 10;
    Running running(state.range(0));
    const std::string profile(20'000, 'x');
    std::atomic<int> refused = 0;
    for (auto _ : state) {
        std::vector<std::thread> games;
        for (int player = 0; player < players; ++player)
            games.emplace_back([&, player] {
                Line game(running.server->port, running.tls.get());
                if (!game.greet(keyOf(player), "1")) ++refused;
                for (int i = 0; i < times; ++i) refused += !game.backup(keyOf(player), profile);
            });
        for (auto& game : games) game.join();
    }
    if (refused) state.SkipWithError("refused");
    state.SetItemsProcessed(state.iterations() * players * times);
}
BENCHMARK(thousandPlayers)->ArgName("tls")->Arg(false)->Arg(true)->Unit(benchmark::kMillisecond)->UseRealTime();

void memoryOfOne(benchmark::State& state) {
    constexpr int players = 2000;
    Running running(state.range(0));
    for (auto _ : state) {
        const size_t before = running.server->memory();
        std::vector<std::unique_ptr<Line>> games;
        for (int player = 0; player < players; ++player)
            if (!games.emplace_back(std::make_unique<Line>(running.server->port, running.tls.get()))->greet(keyOf(player), "1")) return state.SkipWithError("refused");
        state.counters["kB"] = double(running.server->memory() - before) / players / 1000;
    }
}
BENCHMARK(memoryOfOne)->ArgName("tls")->Arg(false)->Arg(true)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace cloud
