// The real server, started for one test on a free port, and lines to it. A line is written by hand, without a library: so it can also do
// what no honest game would.
#pragma once
#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/tcp.h>
#include <openssl/pem.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>
#include "persistence/cloud/protocol.h"

namespace cloud {

using Frames = std::vector<std::string>;

// One deleter serves all the handles below, because the pointer's type picks the overload. A
// unique_ptr doesn't call it for null, so fclose is not reached through it when a file could not
// be opened.
struct Free {
    void operator()(SSL* line) const { SSL_free(line); }
    void operator()(SSL_CTX* context) const { SSL_CTX_free(context); }
    void operator()(X509* certificate) const { X509_free(certificate); }
    void operator()(EVP_PKEY* key) const { EVP_PKEY_free(key); }
    void operator()(FILE* file) const { std::fclose(file); }
};
using Tls = std::unique_ptr<SSL_CTX, Free>;

// It vouches for itself, and lies in two files, as a renewal writes them: one after the other.
class Certificate {
public:
    explicit Certificate(long number) : key_(EVP_EC_gen("P-256")), certificate_(X509_new()) {
        X509* made = certificate_.get();
        ASN1_INTEGER_set(X509_get_serialNumber(made), number);
        X509_gmtime_adj(X509_getm_notBefore(made), 0);
        X509_gmtime_adj(X509_getm_notAfter(made), 3600);
        for (X509_NAME* name : {X509_get_subject_name(made), X509_get_issuer_name(made)})
            X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"), -1, -1, 0);
        X509_set_pubkey(made, key_.get());
        // The signature covers the fields set above, so it has to come last: changing one of them
        // afterwards would make it invalid.
        X509_sign(made, key_.get(), EVP_sha256());
    }
    // The temporary File lives until the end of the statement, so the text is flushed and the file
    // closed before this returns.
    void write(const std::string& path) const { PEM_write_X509(File(std::fopen(path.c_str(), "w")).get(), certificate_.get()); }
    void writeKey(const std::string& path) const {
        PEM_write_PrivateKey(File(std::fopen(path.c_str(), "w")).get(), key_.get(), nullptr, nullptr, 0, nullptr, nullptr);
    }

private:
    using File = std::unique_ptr<FILE, Free>;
    std::unique_ptr<EVP_PKEY, Free> key_;
    std::unique_ptr<X509, Free> certificate_;
};

class RealServer {
public:
    // Blocks until the server has printed its first line, which must name the port. The options
    // are taken by value because words keeps pointers into these very strings, and they have to
    // stay in place until execv.
    explicit RealServer(const std::string& data, std::vector<std::string> options = {}) {
        options.insert(options.begin(), {CLOUD_SERVER, "--port", "0", "--data", data});
        std::vector<char*> words;
        for (auto& option : options) words.push_back(option.data());
        words.push_back(nullptr);
        int ends[2];
        // Both ends close themselves at execv. The copy that dup2 puts on standard output doesn't
        // carry the flag, so it is the one end the server keeps.
        if (pipe2(ends, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
        process = fork();
        if (!process) {
            dup2(ends[1], STDOUT_FILENO);
            execv(words[0], words.data());
            // Reached only when execv has failed. _exit leaves out the exit handlers inherited
            // from the test program, and with the pipe closed fgets returns null in the parent.
            _exit(127);
        }
        // While the parent held a writing end itself, fgets would wait forever for a child that
        // died without printing a line.
        close(ends[1]);
        output_ = fdopen(ends[0], "r");
        char line[200] = "";
        const char* place = std::fgets(line, sizeof line, output_) ? std::strstr(line, "port ") : nullptr;
        if (!place) throw std::runtime_error("the server didn't start");
        port = uint16_t(std::atoi(place + 5));
    }
    ~RealServer() {
        end(SIGKILL);
        std::fclose(output_);
    }
    RealServer(const RealServer&) = delete;

    // A second call, such as the destructor's after a test has ended the server, finds process at
    // 0 and returns 0. Without that, kill would get the number 0, which means the caller's whole
    // process group.
    int end(int with = SIGTERM) {  // what the program returned, or -1 when it was killed
        if (!process) return 0;
        kill(process, with);
        int status = 0;
        waitpid(std::exchange(process, 0), &status, 0);
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }
    size_t memory() const {  // in bytes
        std::ifstream file("/proc/" + std::to_string(process) + "/statm");
        size_t all = 0, resident = 0;
        file >> all >> resident;
        // statm counts in pages, its second number being those in physical memory: 2000 pages of
        // 4096 bytes make 8192000.
        return resident * size_t(sysconf(_SC_PAGESIZE));
    }
    pid_t process = 0;
    uint16_t port = 0;

private:
    // Kept open as long as the object lives, though only one line is read: with the reading end
    // gone, a server that prints again would get SIGPIPE.
    FILE* output_;
};

// One blocking connection to this machine. The first failure in connecting, writing or reading
// clears isOpen_ for good, and from then on writes do nothing and reads return what they have, so
// a test can go on without checking each step.
class Line {
public:
    // tls: none for a plain one. It trusts any certificate: who the server is, is the game's question.
    explicit Line(uint16_t port, SSL_CTX* tls = nullptr) : socket_(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
        const sockaddr_in to{.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
        // Ten seconds without a byte make recv fail, which read() takes for a closed line. A
        // silent server thus fails a test instead of hanging it.
        const timeval patience{10, 0};
        const int yes = 1;
        setsockopt(socket_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        setsockopt(socket_, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
        isOpen_ = connect(socket_, reinterpret_cast<const sockaddr*>(&to), sizeof to) == 0;
        if (!tls || !isOpen_) return;
        ssl_.reset(SSL_new(tls));
        SSL_set_fd(ssl_.get(), socket_);
        isOpen_ = SSL_connect(ssl_.get()) == 1;
    }
    ~Line() {
        // The TLS object still refers to the socket, so it goes first. It doesn't own the
        // descriptor, which is why close is needed as well.
        ssl_.reset();
        close(socket_);
    }
    Line(const Line&) = delete;

    bool isOpen() const { return isOpen_; }
    bool isLeft() const {  // by a server that had nothing to say
        pollfd end{socket_, POLLIN, 0};
        // Asks without waiting. Unread bytes make the socket ready just as a close does, so the
        // result means a close only when no answer is outstanding.
        return poll(&end, 1, 0) > 0;
    }
    SSL* tls() const { return ssl_.get(); }

    void write(std::string_view bytes) {
        while (isOpen_ && !bytes.empty()) {
            const ssize_t count = ssl_ ? SSL_write(ssl_.get(), bytes.data(), int(bytes.size())) : send(socket_, bytes.data(), bytes.size(), MSG_NOSIGNAL);
            if (count <= 0) isOpen_ = false;
            else bytes.remove_prefix(size_t(count));
        }
    }
    std::string read(size_t size) {  // less: the server has closed
        std::string bytes(size, '\0');
        size_t have = 0;
        while (isOpen_ && have < size) {
            const ssize_t count = ssl_ ? SSL_read(ssl_.get(), &bytes[have], int(size - have)) : recv(socket_, &bytes[have], size - have, 0);
            if (count <= 0) isOpen_ = false;
            else have += size_t(count);
        }
        bytes.resize(have);
        return bytes;
    }
    // Goes byte by byte so as to take nothing after the blank line: the first frame may follow at
    // once, and receive() has to start exactly at its beginning.
    std::string readHead() {
        std::string head;
        while (isOpen_ && !head.ends_with("\r\n\r\n")) head += read(1);
        return head;
    }

    // A player's line.
    bool greet(const std::string& key, const std::string& run, const std::string& from = "") {  // from: as a balancer tells it
        write("GET / HTTP/1.1\r\nHost: localhost\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Version: 13\r\n"
              "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nAuthorization: " + key + "\r\nX-Run: " + run + (from.empty() ? "" : "\r\nX-Forwarded-For: " + from) + "\r\n\r\n");
        return readHead().starts_with("HTTP/1.1 101 ");
    }
    static std::string message(const std::string& text) {  // its mask is 0, which changes nothing
        std::string head = "\x82";
        // Sizes under 126 fit into the second byte; 126 there announces two more bytes, 127 eight,
        // the highest first. For 300 bytes digits is 2, and the head is 0x82, 0xFE, 0x01, 0x2C,
        // then the four bytes of the mask.
        const size_t size = text.size(), digits = size < 126 ? 0 : size < 65536 ? 2 : 8;
        head += char(0x80 | (digits == 0 ? size : digits == 2 ? 126 : 127));
        for (size_t i = digits; i--;) head += char(size >> 8 * i);
        return head + std::string(4, '\0') + text;
    }
    // Takes one frame as one message. A server's frames carry no mask, so the text follows the
    // size directly: 126 and then the bytes 1 and 44 give 1 * 256 + 44 = 300. An empty result
    // means an empty frame as well as a closed line.
    std::string receive() {
        const std::string head = read(2);
        if (head.size() < 2) return "";
        size_t size = uint8_t(head[1]);
        if (size >= 126) {
            const std::string digits = read(size == 126 ? 2 : 8);
            size = 0;
            for (char digit : digits) size = size << 8 | uint8_t(digit);
        }
        if ((head[0] & 15) == 8) isOpen_ = false;  // it says goodbye
        return isOpen_ ? read(size) : "";
    }
    static std::string messages(const Frames& frames) {
        std::string all;
        for (auto& frame : frames) all += message(frame);
        return all;
    }
    Frames ask(const Frames& request) {  // nothing: the server has closed
        write(messages(request));
        Frames reply{receive()};
        if (reply[0].empty()) return {};
        switch (Mirk::Cloud::Reply(reply[0][0])) {
        case Mirk::Cloud::Reply::Error: reply.push_back(receive()); break;
        // The second message holds the number of parts in its first byte, and that many messages
        // follow. If the line closes in between, the parts left over come back empty, without
        // further waiting.
        case Mirk::Cloud::Reply::Multipart:
            reply.push_back(receive());
            for (int i = reply[1].empty() ? 0 : reply[1][0]; i; --i) reply.push_back(receive());
            break;
        default: break;
        }
        return reply;
    }
    static Frames backupOf(const std::string& key, const std::string& data) {
        return {"\1", "\5", Mirk::Cloud::playerID(key), "\x8e", "WexaData", data, "20261223080000"};
    }
    bool backup(const std::string& key, const std::string& data) { return ask(backupOf(key, data)) == Frames{"\2"}; }
    std::string find(const std::string& key) {  // the player's copy; empty: none
        const Frames reply = ask({"\3", "\1", Mirk::Cloud::playerID(key)});
        // A copy that was found makes four messages: the code, the count 2, a flag and the data.
        // Without a copy there are three.
        return reply.size() == 4 ? reply[3] : "";
    }

private:
    const int socket_;
    bool isOpen_ = false;
    std::unique_ptr<SSL, Free> ssl_;
};

inline std::string keyOf(int player) {
    char key[40];
    // Twelve hexadecimal digits at the end keep the length at 36 for every player: 255 ends in
    // 0000000000ff.
    std::snprintf(key, sizeof key, "3f2504e0-4f89-41d3-9a0c-%012x", unsigned(player));
    return key;
}

}  // namespace cloud
