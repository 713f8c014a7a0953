// A bad line between two programs on this machine: after a chosen number of bytes it cuts, delays, garbles or repeats what passes.
#pragma once
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>
#include <array>
#include <atomic>
#include <chrono>
#include <thread>

// Listens on a loopback port, forwards what a client and the server at `to` send each other, and
// spoils the traffic once. The constructor opens the listener, fills in `port` and starts one
// thread, in which run() takes one client at a time and pass() carries its bytes both ways.
// passed_ counts both directions together and goes on over reconnects, so the mishap happens at
// most once in the life of a Relay.
class Relay {
public:
    enum Mishap { Cut, Delay, Garble, Repeat };
    Relay(uint16_t to, Mishap mishap, size_t after) : to_(to), mishap_(mishap), after_(after) {
        // Port 0 lets the system choose a free port, which getsockname then reads back.
        sockaddr_in place = local(0);
        socklen_t size = sizeof place;
        bind(listener_, reinterpret_cast<sockaddr*>(&place), size);
        listen(listener_, 9);
        getsockname(listener_, reinterpret_cast<sockaddr*>(&place), &size);
        port = ntohs(place.sin_port);
        thread_ = std::thread([this] { run(); });
    }
    ~Relay() {
        // Both polls give up after 5 ms, so the thread soon sees ends_. It must be over before the
        // listener it polls is closed.
        ends_ = true;
        thread_.join();
        close(listener_);
    }
    uint16_t port = 0;

private:
    static sockaddr_in local(uint16_t port) { return {.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}}; }
    void run() {
        while (!ends_) {
            pollfd waits{listener_, POLLIN, 0};
            if (poll(&waits, 1, 5) <= 0) continue;
            const int game = accept(listener_, nullptr, nullptr), server = ::socket(AF_INET, SOCK_STREAM, 0);
            const sockaddr_in place = local(to_);
            if (!connect(server, reinterpret_cast<const sockaddr*>(&place), sizeof place)) pass(game, server);
            close(game);
            close(server);
        }
    }
    void pass(int game, int server) {
        std::array<char, 4096> bytes;
        while (!ends_) {
            pollfd both[]{{game, POLLIN, 0}, {server, POLLIN, 0}};
            if (poll(both, 2, 5) <= 0) continue;
            for (int i = 0; i < 2; ++i) {
                if (!both[i].revents) continue;
                const ssize_t count = read(both[i].fd, bytes.data(), bytes.size());
                // When either end closes or fails, the pair is over: run() closes both sockets and
                // takes the next client.
                if (count <= 0) return;
                const int target = both[1 - i].fd;
                // True for the one chunk that holds the byte at offset after_. With after_ 100, 80
                // bytes passed and 50 just read, `at` is 20: Garble changes bytes[20], and Cut
                // sends only the first 20.
                const bool now = passed_ <= after_ && passed_ + size_t(count) > after_;
                const size_t at = now ? after_ - passed_ : size_t(count);
                passed_ += size_t(count);
                if (now && mishap_ == Garble) bytes[at] = char(bytes[at] ^ 0x55);
                if (now && mishap_ == Delay) std::this_thread::sleep_for(std::chrono::milliseconds(30));
                if (now && mishap_ == Cut) {
                    [[maybe_unused]] auto sent = send(target, bytes.data(), at, MSG_NOSIGNAL);
                    return;
                }
                // Repeat sends the whole chunk twice, not just the chosen byte.
                for (int times = now && mishap_ == Repeat ? 2 : 1; times--;)
                    if (send(target, bytes.data(), size_t(count), MSG_NOSIGNAL) < 0) return;
            }
        }
    }
    const uint16_t to_;
    const Mishap mishap_;
    const size_t after_;
    size_t passed_ = 0;
    std::atomic<bool> ends_ = false;
    int listener_ = ::socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread_;
};
