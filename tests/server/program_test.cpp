// The server as those who run it have it: the real program, seen through the network.
#include <gtest/gtest.h>
#include <algorithm>
#include <atomic>
#include <chrono>
#include <functional>
#include <thread>
#include "server/realserver.h"

namespace cloud {
namespace {
using std::string;

// Gives each test an empty folder under its own name, so that no profiles from an earlier run
// count.
string folder() {
    const string name = "data/server/" + string(testing::UnitTest::GetInstance()->current_test_info()->name());
    std::filesystem::remove_all(name);
    std::filesystem::create_directories(name);
    return name;
}

// Whoever does what no game does is left, and a player beside him notices nothing.
TEST(CloudProgram, StrangersDisturbNobody) {
    // The times are short so that every stranger is left within the five seconds allowed below.
    // The player shares the limit of 12 connections with them, since all come from this machine.
    RealServer server(folder(), {"--handshake-time", "1", "--request-time", "1", "--idle-time", "2", "--connections", "12"});
    std::atomic<bool> over = false;
    // The player's thread writes copies and longest without a lock; they are read only after it
    // has been joined.
    int copies = 0;
    std::chrono::duration<double> longest{0};
    std::thread player([&] {
        Line game(server.port);
        ASSERT_TRUE(game.greet(keyOf(1), "1"));
        for (; !over; ++copies) {
            const auto begin = std::chrono::steady_clock::now();
            ASSERT_TRUE(game.backup(keyOf(1), "day " + std::to_string(copies)));
            longest = std::max(longest, std::chrono::duration<double>(std::chrono::steady_clock::now() - begin));
        }
    });

    // Sends a byte every 200 ms, so the line is never silent for long. The 33 bytes of the
    // handshake below would take 6.6 s, so a limit of 1 s must count from the start and not from
    // the last byte.
    auto slowly = [](Line& line, const string& text) {
        for (char byte : text) {
            line.write({&byte, 1});
            std::this_thread::sleep_for(std::chrono::milliseconds(200));
            if (!line.isOpen()) return;
        }
    };
    // A backup up to the name of its record, without the content. Sent alone it is a request that
    // never becomes complete.
    const string backup = Line::message("\1") + Line::message("\5") + Line::message(Mirk::Cloud::playerID(keyOf(2))) + Line::message("\x8e") + Line::message("WexaData");
    struct Case {
        const char* what;
        // Whether the handshake is done properly before act begins.
        bool greets;
        std::function<void(Line&)> act;
    } cases[] = {
        {"silent before the handshake", false, [](Line&) {}},
        {"a handshake byte by byte", false, [&](Line& line) { slowly(line, "GET / HTTP/1.1\r\nHost: localhost\r\n"); }},
        {"an endless head", false, [](Line& line) { line.write("GET / HTTP/1.1\r\nX: " + string(100'000, 'x')); }},
        {"no HTTP at all", false, [](Line& line) { line.write(string(1000, '\xff')); }},
        {"silent after the handshake", true, [](Line&) {}},
        {"half a request", true, [&](Line& line) { line.write(backup); }},
        {"a request byte by byte", true, [&](Line& line) { slowly(line, backup); }},
        {"a profile of 2 MB", true, [&](Line& line) { line.write(backup + Line::message(string(2 << 20, 'x'))); }},
        {"a message that claims to be endless", true, [](Line& line) { line.write("\x82\xff" + string(12, '\x7f')); }},
        {"a wrong count", true, [](Line& line) { line.write(Line::message("\3") + Line::message("\2")); }},
    };
    std::vector<std::thread> strangers;
    for (auto& test : cases)
        strangers.emplace_back([&] {
            Line line(server.port);
            EXPECT_TRUE(!test.greets || line.greet(keyOf(2), "1")) << test.what;
            test.act(line);
            // The clock starts after act, so the slow senders aren't charged for their own
            // sending. Reading then goes on until the server closes the line.
            const auto begin = std::chrono::steady_clock::now();
            while (line.isOpen()) line.read(1);
            EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(5)) << test.what;
        });
    // All strangers must be gone before the next block counts connections.
    for (auto& stranger : strangers) stranger.join();

    {
        // The lines are kept so that they stay open while the others knock. Of the 12 places the
        // player holds one, which leaves 11 for these 20.
        std::vector<std::unique_ptr<Line>> lines;  // more than one address may have
        int served = 0;
        for (int i = 0; i < 20; ++i) served += lines.emplace_back(std::make_unique<Line>(server.port))->greet(keyOf(2), "1");
        EXPECT_EQ(served, 11);
    }
    over = true;
    player.join();
    // The player must have been at work all along, without a copy that took a second or more.
    EXPECT_GT(copies, 10);
    EXPECT_LT(longest.count(), 1);
    EXPECT_EQ(server.end(), 0);
}

// Also when all of them come at once, before the first is on the disk.
TEST(CloudProgram, ManyNewPlayersFromOneAddressAreTooMany) {
    RealServer server(folder(), {"--new-profiles", "2"});
    std::vector<std::unique_ptr<Line>> lines;
    for (int player = 1; player <= 20; ++player) ASSERT_TRUE(lines.emplace_back(std::make_unique<Line>(server.port))->greet(keyOf(player), "1"));
    // All copies are sent before the first answer is read, so that the server has many new players
    // in hand at once.
    for (int player = 1; player <= 20; ++player) lines[size_t(player - 1)]->write(Line::messages(Line::backupOf(keyOf(player), "day 1")));
    std::vector<int> known;
    for (int player = 1; player <= 20; ++player)
        if (lines[size_t(player - 1)]->receive() == "\2") known.push_back(player);
    // Which two get in depends on timing, so only their number is checked. It has to hold before
    // known[0] is used.
    ASSERT_EQ(known.size(), 2u);
    EXPECT_TRUE(lines[size_t(known[0] - 1)]->backup(keyOf(known[0]), "day 2"));  // who is there already goes on
}

// What a guest writes himself stands before what the balancer has seen.
TEST(CloudProgram, BehindABalancerTheLimitsCountWhatThatHasSeen) {
    RealServer server(folder(), {"--proxies", "127.0.0.1", "--connections", "1"});
    Line first(server.port), again(server.port), other(server.port);
    EXPECT_TRUE(first.greet(keyOf(1), "1", "10.0.0.1, 9.9.9.9"));
    EXPECT_FALSE(again.greet(keyOf(1), "1", "10.0.0.2, 9.9.9.9"));
    EXPECT_TRUE(other.greet(keyOf(1), "1", "10.0.0.1, 8.8.8.8"));
}

// A stranger begins one copy after the other and finishes none. He loses lines of his own, and a slow player, who began before them all,
// still gets his copy through.
TEST(CloudProgram, StalledCopiesMakeRoomForEachOther) {
    // With 300 connections allowed, the 250 stalled lines don't run into that limit. What closes
    // some of them is the memory their copies take.
    RealServer server(folder(), {"--proxies", "127.0.0.1", "--connections", "300", "--largest-profile", "10000"});
    // All but the last 100 bytes, so the server holds nearly a whole profile for each line and
    // can't finish any.
    const string copy = Line::messages(Line::backupOf(keyOf(1), string(10'000, 'x'))), most = copy.substr(0, copy.size() - 100);
    Line player(server.port);
    ASSERT_TRUE(player.greet(keyOf(1), "1", "9.9.9.9"));
    player.write(most);
    std::vector<std::unique_ptr<Line>> stalled;
    for (int i = 0; i < 250; ++i) {
        ASSERT_TRUE(stalled.emplace_back(std::make_unique<Line>(server.port))->greet(keyOf(2), "1", "8.8.8.8"));
        stalled.back()->write(most);
    }
    auto closed = [&] { return std::count_if(stalled.begin(), stalled.end(), [](auto& line) { return line->isLeft(); }); };
    // Waits up to 4 s (200 times 20 ms) for the server to close about 50 of the 250 lines.
    for (int i = 0; i < 200 && closed() < 50; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_NEAR(double(closed()), 50, 10);       // the memory of 200 whole ones is there
    // The player's line is the oldest unfinished one. It must have been spared for these last 100
    // bytes to complete the copy.
    player.write(copy.substr(most.size()));
    EXPECT_EQ(player.receive(), "\2");
}

// A renewal writes two files. Until both are there the old pair goes on, and then the new one does.
TEST(CloudProgram, TakesARenewedCertificateWithoutAPause) {
    const string place = folder(), certificate = place + "/chain.pem", key = place + "/key.pem";
    // The numbers are the serial numbers by which the two certificates are told apart below.
    const Certificate old(1), renewed(2);
    old.write(certificate);
    old.writeKey(key);
    RealServer server(place + "/data", {"--certificate", certificate, "--key", key});
    const Tls tls(SSL_CTX_new(TLS_client_method()));
    // Opens a new connection each time and returns the serial number of the certificate shown
    // there, or 0 if the connection fails. SSL_get1_peer_certificate hands over a reference of its
    // own, which has to be freed.
    auto number = [&] {
        Line line(server.port, tls.get());
        if (!line.isOpen()) return 0L;
        X509* shown = SSL_get1_peer_certificate(line.tls());
        const long result = ASN1_INTEGER_get(X509_get0_serialNumber(shown));
        X509_free(shown);
        return result;
    };
    Line game(server.port, tls.get());
    ASSERT_TRUE(game.greet(keyOf(1), "1"));
    EXPECT_TRUE(game.backup(keyOf(1), "before"));
    EXPECT_EQ(number(), 1);
    renewed.write(certificate);
    // The new certificate doesn't fit the old key yet, so new connections must still get the old
    // pair.
    EXPECT_EQ(number(), 1);
    renewed.writeKey(key);
    EXPECT_EQ(number(), 2);
    EXPECT_EQ(game.find(keyOf(1)), "before");    // who is connected stays

    // A server with a certificate doesn't answer a greeting without TLS.
    Line plain(server.port);
    EXPECT_FALSE(plain.greet(keyOf(1), "1"));
}

TEST(CloudProgram, AnswersWebRequests) {
    RealServer server(folder(), {"--app-filtering", "yes", "--app-version", "1.42"});
    auto ask = [&](const string& request) {
        Line line(server.port);
        line.write(request + " HTTP/1.1\r\nHost: localhost\r\n\r\n");
        const string head = line.readHead(), body = line.read(1000);
        // "HTTP/1.1 " is nine characters long, so the three after it are the status, such as 200.
        return head.substr(9, 3) + " " + body;
    };
    EXPECT_EQ(ask("GET /settings"), "200 {\"AppFilteringEnabled\": true, \"AppVersion\": \"1.42\"}");
    EXPECT_EQ(ask("GET /health"), "200 {\"well\": true}");
    // An answer to HEAD has no body, so only the status is left; the GET below gets its {} as
    // well.
    EXPECT_EQ(ask("HEAD /nothing"), "404 ");
    // A path that climbs out of the root is answered with a plain 404.
    EXPECT_EQ(ask("GET /../../etc/passwd"), "404 {}");
}

}  // namespace
}  // namespace cloud
