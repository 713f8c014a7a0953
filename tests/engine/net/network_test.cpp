/*
 * Checks link parsing, the websocket client and web requests against real TCP connections on the
 * loopback address. The Silent fixture opens a listener on a free port, and a test either leaves
 * the connection unanswered or plays the server on a thread of its own. Results arrive through
 * callbacks that write to locals of the test, so a test that expects one has to wait with comes(),
 * which keeps running the main thread's work until the result is there or time is up.
 */
#include <arpa/inet.h>
#include <netinet/in.h>
#include <openssl/evp.h>
#include <openssl/sha.h>
#include <sys/socket.h>
#include <unistd.h>
#include <zlib.h>
#include <chrono>
#include <thread>
#include "engine/core/mainthread.h"
#include "engine/enginetest.h"
#include "engine/net/address.h"
#include "engine/net/socket.h"
#include "engine/net/webrequest.h"

using namespace engine;

TEST(NetAddress, IsReadFromALink) {
    struct Case {
        const char *url, *host, *port, *path;
        bool encrypted;
    };
    // What a link leaves out is filled in: wss without a port gives 443, and a missing path gives
    // "/". A query stays part of the path, and the brackets around an IPv6 address are not part of
    // the host.
    for (auto& c : {Case{"wss://cloud.example", "cloud.example", "443", "/", true}, Case{"ws://localhost:3100", "localhost", "3100", "/", false},
                    Case{"https://a.example:8/b?c", "a.example", "8", "/b?c", true}, Case{"http://[::1]:80/", "::1", "80", "/", false}}) {
        auto read = NetAddress::read(c.url);
        ASSERT_TRUE(read) << c.url;
        EXPECT_EQ(read->host + " " + read->port + " " + read->path, std::string(c.host) + " " + c.port + " " + c.path);
        EXPECT_EQ(read->encrypted, c.encrypted);
    }
    for (auto* wrong : {"", "cloud.example", "ftp://a", "ws://", "ws://a:", "ws://a:b", "ws://me:you@a", "http://a/b\r\nHost: c", "ws://a b"})
        EXPECT_FALSE(NetAddress::read(wrong)) << wrong;
}

// Takes connections, and never says a word.
class Silent : public testing::Test {
protected:
    Silent() {
        // The port is left at zero, so the system picks a free one and parallel runs don't
        // collide.
        sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof place;
        // Both calls give 0 on success, so one comparison covers the two. After listen() the
        // system completes connections by itself: clients get connected although nobody calls
        // accept().
        EXPECT_EQ(bind(listener_, reinterpret_cast<sockaddr*>(&place), size) | listen(listener_, 9), 0);
        // Reads back which port was picked; the tests build their links from it.
        getsockname(listener_, reinterpret_cast<sockaddr*>(&place), &size);
        port = std::to_string(ntohs(place.sin_port));
    }
    ~Silent() override { close(listener_); }
    template <class F>
    static bool comes(F&& what) {
        auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!what() && std::chrono::steady_clock::now() < end) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            runForMainThread();
        }
        // Asks once more, so a result that came with the last run of the main thread's work still
        // counts after the deadline.
        return what();
    }
    std::string port;
    int listener_ = ::socket(AF_INET, SOCK_STREAM, 0);
};

TEST_F(Silent, ServersAreLeftInTime) {
    Socket socket("ws://127.0.0.1:" + port), patient("wss://127.0.0.1:" + port);
    std::string why;
    bool left = false;
    socket.closed = [&](const std::string& text) { why = text; };
    patient.closed = [&](const std::string&) { left = true; };
    // The later closeIn(0) takes this deadline back. At .02 it would have passed before the .05 of
    // the other socket, so once that one has closed, left shows whether the withdrawal worked.
    patient.closeIn(.02);
    patient.closeIn(0);
    socket.send("is anybody there?");
    socket.closeIn(.05);
    EXPECT_TRUE(comes([&] { return !why.empty(); }));
    EXPECT_EQ(why, "no answer in time");
    EXPECT_FALSE(left);
}

// While the game has no frames, all that comes waits in its memory.
TEST_F(Silent, AServerThatSaysTooMuchIsLeft) {
    std::thread talker([this] {
        const int line = accept(listener_, nullptr, nullptr);
        std::string head, key;
        // Reads byte by byte to stop exactly at the blank line that ends the request head.
        for (char c; !head.ends_with("\r\n\r\n") && read(line, &c, 1) == 1;) head += c;
        // 19 is the length of "Sec-WebSocket-Key: ", so the key starts right behind it and runs to
        // the end of its line.
        const size_t at = head.find("Sec-WebSocket-Key: ") + 19;
        key = head.substr(at, head.find('\r', at) - at) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
        // The 20 bytes of a SHA-1 become 28 characters of Base64 and a closing zero, 29 in all,
        // which fits into 32.
        unsigned char hash[SHA_DIGEST_LENGTH], text[32];
        SHA1(reinterpret_cast<const unsigned char*>(key.data()), key.size(), hash);
        EVP_EncodeBlock(text, hash, sizeof hash);
        // The first send() carries this answer, the later ones a tiny binary message each. The
        // loop ends when the client has dropped the connection; MSG_NOSIGNAL turns that into an
        // error instead of a signal that would end the whole test program.
        std::string out = "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Accept: " + std::string(reinterpret_cast<char*>(text)) + "\r\n\r\n";
        while (send(line, out.data(), out.size(), MSG_NOSIGNAL) > 0) out = std::string("\x82\x01", 2) + "x";
        close(line);
    });
    int messages = 0;
    std::string why;
    Socket socket("ws://127.0.0.1:" + port);
    socket.received = [&](const std::string&) { ++messages; };
    socket.closed = [&](const std::string& text) { why = text; };
    // Joined before comes() on purpose: the client has to give up by itself, without the main
    // thread taking anything from it meanwhile.
    talker.join();
    EXPECT_TRUE(comes([&] { return !why.empty(); }));
    EXPECT_EQ(why, "more than anybody has asked for");
    // What was accepted before the limit is still handed over, ahead of the reason for closing.
    EXPECT_EQ(messages, 20);
}

std::string packed(const std::string& text) {
    // Text that hardly shrinks still needs room for the gzip header and trailer; with too little,
    // deflate() would not reach Z_STREAM_END in one call.
    std::string gzip(text.size() + 99, 0);
    z_stream stream{};
    // Adding 16 to the window bits asks zlib for a gzip wrapper instead of its own.
    deflateInit2(&stream, 9, Z_DEFLATED, 16 + MAX_WBITS, 8, Z_DEFAULT_STRATEGY);
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(text.data()));
    stream.avail_in = uInt(text.size());
    stream.next_out = reinterpret_cast<Bytef*>(gzip.data());
    stream.avail_out = uInt(gzip.size());
    EXPECT_EQ(deflate(&stream, Z_FINISH), Z_STREAM_END);
    gzip.resize(stream.total_out);
    deflateEnd(&stream);
    return gzip;
}

TEST_F(Silent, PackedAnswersAreUnpacked) {
    const std::string largest(WebRequest::LargestAnswer, 'a'), whole = packed(largest);
    std::string request;
    // Three bodies: one that unpacks to exactly the limit, one cut short by the 8 bytes of the
    // gzip trailer and one more, and one a single byte over the limit. An empty text stands for an
    // expected failure.
    for (auto& [body, text] : {std::pair(whole, largest), {whole.substr(0, whole.size() - 9), ""}, {packed(largest + 'a'), ""}}) {
        std::thread server([&] {
            const int line = accept(listener_, nullptr, nullptr);
            request.clear();
            for (char c; !request.ends_with("\r\n\r\n") && read(line, &c, 1) == 1;) request += c;
            // The length is that of the cut body, so for HTTP the answer is complete and the
            // damage shows only in unpacking.
            const std::string out = "HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
            send(line, out.data(), out.size(), MSG_NOSIGNAL);
            close(line);
        });
        WebAnswer answer;
        WebRequest asked("GET", "http://127.0.0.1:" + port, "", [&](WebAnswer given) { answer = given; });
        EXPECT_TRUE(comes([&] { return answer.status || !answer.error.empty(); }));
        // The thread uses body and request by reference, so it has to end before the next round
        // and before request is read below.
        server.join();
        // Compared inside EXPECT_TRUE so that a failure prints the size and not the whole body.
        EXPECT_TRUE(answer.body == text) << answer.body.size();
        EXPECT_EQ(answer.good(), !text.empty()) << answer.error;
    }
    EXPECT_NE(request.find("Accept-Encoding: gzip"), request.npos);
}

TEST_F(Silent, PlacesWhereNobodyListensAreToldAtOnce) {
    std::string why;
    Socket socket("ws://127.0.0.1:1");
    socket.closed = [&](const std::string& text) { why = text; };
    WebAnswer answer;
    WebRequest request("GET", "http://127.0.0.1:1/", "", [&](WebAnswer given) { answer = given; });
    auto dropped = std::make_unique<WebRequest>("GET", "http://127.0.0.1:1/", "", [](WebAnswer) { FAIL() << "nobody listens any more"; });
    // Gone before the main thread's work has run, so its callback must stay silent while the other
    // two are told.
    dropped.reset();
    EXPECT_TRUE(comes([&] { return !why.empty() && !answer.error.empty(); }));
    EXPECT_EQ(answer.status, 0);
    // The host is a plain address, so a refused connection must not pass for a failed name lookup.
    EXPECT_FALSE(answer.unknownHost);
}
