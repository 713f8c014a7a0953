/*
 * Accepts connections and speaks HTTP or WebSocket on them, with TLS if there is a certificate.
 * The path of a connection is listen, welcome, serve and then either answerWeb for one plain
 * request or talk for a player's requests. Each connection runs on a strand of its own, while
 * several threads may run the one io_context. Guests, Profiles and Certificate are shared by the
 * connections behind their own locks, and a Deadline closes whoever is too slow. The constructor
 * opens the port; run serves until stop or a signal.
 */
#include "server.h"
#include <utility>  // before Asio's coroutines, which miss it
#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/signal_set.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/strand.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <sys/resource.h>
#include <algorithm>
#include <filesystem>
#include <sstream>
#include <thread>
#include <vector>
#include "guests.h"
#include "requests.h"

namespace cloud {
namespace net = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
namespace ssl = net::ssl;
namespace websocket = beast::websocket;
using net::awaitable;
using net::use_awaitable;
using net::ip::tcp;

namespace {

using Request = http::request<http::string_body>;
using Response = http::response<http::string_body>;

// Closes a connection that takes too long. Only whole messages count, so a byte now and then doesn't help.
class Deadline : public std::enable_shared_from_this<Deadline> {
public:
    // The timer shares the socket's executor, here the connection's strand, so closing doesn't run
    // beside the coroutine that uses the socket.
    explicit Deadline(tcp::socket& socket) : socket_(&socket), timer_(socket.get_executor()) {}
    void in(uint32_t seconds) {
        timer_.expires_after(std::chrono::seconds(seconds));
        // A weak pointer, so a waiting timer doesn't keep the deadline alive. Setting a new time
        // cancels the old wait, which then arrives with an error.
        timer_.async_wait([weak = weak_from_this()](beast::error_code error) {
            auto self = weak.lock();
            if (error || !self || !self->socket_) return;
            if (self->timer_.expiry() <= net::steady_timer::clock_type::now()) self->socket_->close(error);  // else it was put off just now
        });
    }
    void now() {                                 // from any thread
        net::post(timer_.get_executor(), [self = shared_from_this()] {
            beast::error_code ignored;
            if (self->socket_) self->socket_->close(ignored);
        });
    }
    // To be called before the socket goes, or at least before anything else can run on the strand:
    // calls of now that are still queued then find no socket.
    void end() {
        socket_ = nullptr;
        timer_.cancel();
    }

private:
    tcp::socket* socket_;
    net::steady_timer timer_;
};

// The present certificate. A renewed one counts for the next connection. Its two files come one after the other, so until they fit
// together the old pair goes on.
class Certificate {
public:
    Certificate(std::string file, std::string key) : file_(std::move(file)), key_(std::move(key)) {
        // A bad pair throws here and stops the start, while context only reports one and keeps the
        // old.
        if (!file_.empty()) written_ = times(), context_ = read();
    }
    std::shared_ptr<ssl::context> context() {    // none: plain connections
        std::lock_guard guard(lock_);
        if (const Times written = context_ ? times() : written_; written != written_) {
            // Noted before the attempt, so a pair that doesn't fit is tried once and again when
            // either file changes, not for each connection.
            written_ = written;
            try {
                context_ = read();
            } catch (const std::exception& e) {
                std::fprintf(stderr, "the new certificate is no good: %s\n", e.what());
            }
        }
        return context_;
    }

private:
    using Times = std::pair<std::filesystem::file_time_type, std::filesystem::file_time_type>;
    Times times() const {
        // With an error code a missing file doesn't throw; it just gives another time.
        std::error_code missing;
        return {std::filesystem::last_write_time(file_, missing), std::filesystem::last_write_time(key_, missing)};
    }
    std::shared_ptr<ssl::context> read() const {
        auto context = std::make_shared<ssl::context>(ssl::context::tls_server);
        context->set_options(ssl::context::default_workarounds | ssl::context::no_tlsv1 | ssl::context::no_tlsv1_1);
        context->use_certificate_chain_file(file_);
        // After the certificate, because OpenSSL compares the key with the one already loaded, and
        // a mismatch throws.
        context->use_private_key_file(key_, ssl::context::pem);
        // Idle connections give their TLS buffers back, which counts with many players waiting.
        SSL_CTX_set_mode(context->native_handle(), SSL_MODE_RELEASE_BUFFERS);
        return context;
    }
    const std::string file_, key_;
    std::mutex lock_;
    std::shared_ptr<ssl::context> context_;
    Times written_;
};

// Whom the limits count: a household has one IPv4 address, but as many IPv6 ones as it likes, all with the same first half.
std::string household(const net::ip::address& address) {
    if (address.is_v4()) return address.to_string();
    auto bytes = address.to_v6().to_bytes();
    std::fill(bytes.begin() + 8, bytes.end(), 0);
    return net::ip::address_v6(bytes).to_string();
}

// Makes a JSON string: quotes and backslashes are escaped, control characters dropped. Bytes of
// UTF-8 above 127 stay, as the cast keeps them from being negative.
std::string quoted(const std::string& text) {
    std::string result = "\"";
    for (char c : text)
        if (c == '"' || c == '\\') result += '\\', result += c;
        else if (uint8_t(c) >= ' ') result += c;
    return result + '"';
}

}  // namespace

struct Server::Net {
    Net(const Settings& s, Storage& storage) : settings(s), storage(storage), guests(s.connections, s.newProfiles), certificate(s.certificate, s.privateKey) {}

    const Settings settings;
    Storage& storage;
    Guests guests;
    Profiles profiles{size_t(200) * settings.largestProfile};
    Certificate certificate;
    // After guests and profiles, since members go in reverse order: destroying io destroys the
    // coroutines still waiting, and their places report back to both.
    net::io_context io;
    tcp::acceptor acceptor{io};
    net::signal_set signals{io, SIGINT, SIGTERM};

    awaitable<void> listen();
    awaitable<void> welcome(tcp::socket socket);
    template <class Stream> awaitable<void> serve(Stream& stream, std::shared_ptr<Deadline> deadline, std::string from, bool isProxy);
    template <class Stream> awaitable<void> talk(Stream& stream, Request request, std::shared_ptr<Deadline> deadline, std::string from);
    Response answerWeb(const Request& request) const;
    bool isProxy(const std::string& address) const {
        // Compared as text, so the settings must write an address as to_string does.
        std::istringstream words(settings.proxies);
        for (std::string word; words >> word;)
            if (word == address) return true;
        return false;
    }
};

// ---- who comes

awaitable<void> Server::Net::listen() {
    while (true) {
        beast::error_code error;
        tcp::socket socket = co_await acceptor.async_accept(net::make_strand(io), net::redirect_error(use_awaitable, error));
        if (error == net::error::operation_aborted) co_return;
        if (error) {                             // no more files, perhaps: some will close
            // Without the pause a lasting error would turn this loop without rest.
            net::steady_timer pause(io, std::chrono::milliseconds(100));
            co_await pause.async_wait(use_awaitable);
            continue;
        }
        auto strand = socket.get_executor();
        net::co_spawn(strand, welcome(std::move(socket)), net::detached);
    }
}

awaitable<void> Server::Net::welcome(tcp::socket socket) {
    std::shared_ptr<Deadline> deadline;
    try {
        net::ip::address address = socket.remote_endpoint().address();
        // A mapped IPv4 address has its own four bytes in the second half, which household clears:
        // without this all of them would count as one household.
        if (address.is_v6() && address.to_v6().is_v4_mapped()) address = net::ip::make_address_v4(net::ip::v4_mapped, address.to_v6());
        const std::string from = household(address);
        const bool proxy = isProxy(address.to_string());
        Guests::Place place;
        // A proxy brings many visitors, so it isn't counted here; serve counts each by the address
        // it forwards.
        if (!proxy) place = guests.enter(from);
        if (!proxy && !place) co_return;
        socket.set_option(tcp::no_delay(true));  // replies are several small messages
        if (auto context = certificate.context()) {
            beast::ssl_stream<beast::tcp_stream> stream(std::move(socket), *context);
            deadline = std::make_shared<Deadline>(beast::get_lowest_layer(stream).socket());
            // One span for the handshake and the request, and for a web answer too; talk sets its
            // own.
            deadline->in(settings.handshakeTime);
            co_await stream.async_handshake(ssl::stream_base::server, use_awaitable);
            co_await serve(stream, deadline, from, proxy);
            deadline->end();
        } else {
            beast::tcp_stream stream(std::move(socket));
            deadline = std::make_shared<Deadline>(stream.socket());
            deadline->in(settings.handshakeTime);
            co_await serve(stream, deadline, from, proxy);
            deadline->end();
        }
    } catch (const std::exception&) {            // it has gone, or didn't keep to the rules
        // The stream is already gone, but the coroutine hasn't paused since, so nothing on the
        // strand has used the pointer.
        if (deadline) deadline->end();
    }
}

template <class Stream>
awaitable<void> Server::Net::serve(Stream& stream, std::shared_ptr<Deadline> deadline, std::string from, bool isProxy) {
    beast::flat_buffer buffer;
    http::request_parser<http::string_body> parser;
    parser.header_limit(8000);
    parser.body_limit(10'000);
    co_await http::async_read(stream, buffer, parser, use_awaitable);
    Request request = parser.release();
    Guests::Place place;
    if (isProxy) {
        const std::string all(request["X-Forwarded-For"]);  // the last one is what the balancer has seen itself
        beast::error_code none;
        // Without a comma or space find_last_of gives npos, and npos + 1 is 0: the whole text. If
        // it is no address, the visitor counts under the proxy's own.
        const auto address = net::ip::make_address(all.substr(all.find_last_of(" ,") + 1), none);
        if (!none) from = household(address);
        place = guests.enter(from);
        if (!place) co_return;
    }
    if (websocket::is_upgrade(request)) {
        co_await talk(stream, std::move(request), deadline, from);
        co_return;
    }
    Response response = answerWeb(request);
    co_await http::async_write(stream, response, use_awaitable);
    beast::error_code ignored;
    beast::get_lowest_layer(stream).socket().shutdown(tcp::socket::shutdown_send, ignored);
}

Response Server::Net::answerWeb(const Request& request) const {
    Response response{http::status::ok, request.version()};
    response.set(http::field::content_type, "application/json");
    response.keep_alive(false);
    if (request.target() == "/settings")
        response.body() = "{\"AppFilteringEnabled\": " + std::string(settings.appFiltering ? "true" : "false") +
                          (settings.appVersion.empty() ? "" : ", \"AppVersion\": " + quoted(settings.appVersion)) + "}";
    else if (request.target() == "/health") {
        response.result(storage.isWell() ? http::status::ok : http::status::service_unavailable);
        response.body() = storage.isWell() ? "{\"well\": true}" : "{\"well\": false}";
    } else {
        response.result(http::status::not_found);
        response.body() = "{}";
    }
    response.prepare_payload();
    // After prepare_payload, so the answer to HEAD names the length that GET would have.
    if (request.method() == http::verb::head) response.body().clear();
    return response;
}

// ---- players

template <class Stream>
awaitable<void> Server::Net::talk(Stream& stream, Request request, std::shared_ptr<Deadline> deadline, std::string from) {
    websocket::stream<Stream&> socket(stream);
    socket.binary(true);
    socket.auto_fragment(false);
    co_await socket.async_accept(request, use_awaitable);

    const std::string key(request[beast::string_view(Mirk::Cloud::KeyHeader.data(), Mirk::Cloud::KeyHeader.size())]);
    const std::string run(request[beast::string_view(Mirk::Cloud::RunHeader.data(), Mirk::Cloud::RunHeader.size())]);
    // A connection may last long, so the request's memory is given back once key and run are
    // copied.
    request = {};
    Conversation conversation(storage, settings, key, run.substr(0, 40));
    conversation.mayBegin = [this, from] { return guests.mayBegin(from); };
    auto enter = [&] {
        // Profiles calls this with its lock held, perhaps from another connection's thread. now
        // just posts the closing; the place that it frees takes the same lock later.
        return profiles.enter(from, [line = std::weak_ptr(deadline)] {
            if (auto open = line.lock()) open->now();
        });
    };

    RequestReader reader;
    Profiles::Place place;                       // while a profile is on its way
    while (true) {
        // Anew for each message: idleTime between requests, requestTime within one.
        deadline->in(reader.isEmpty() ? settings.idleTime : settings.requestTime);
        beast::flat_buffer buffer;               // a new one each time: most are small, and who waits shall cost little
        if (reader.awaitsProfile()) {
            place = enter();
            buffer.reserve(settings.largestProfile);  // takes memory only as it is filled, while growing leaves holes behind
        }
        socket.read_message_max(reader.awaitsProfile() ? settings.largestProfile : RequestReader::LargestOther);
        do {
            // In pieces of at most 64 KB, so that a profile is counted while it grows; holds takes
            // the total, not the increase.
            co_await socket.async_read_some(buffer, 1 << 16, use_awaitable);
            if (reader.awaitsProfile()) profiles.holds(place, buffer.size());
        } while (!socket.is_message_done());
        const RequestReader::State state = reader.take(beast::buffers_to_string(buffer.data()));
        if (state == RequestReader::State::Wrong) break;
        if (state == RequestReader::State::More) continue;
        // Kept until now, even while parameters after the profile came in; what the storage is
        // working on no longer counts.
        place = {};

        deadline->in(settings.requestTime);
        auto ask = [&conversation, &reader](auto handler) {
            // std::function must be copyable and the handler can only be moved, so the copies
            // share it. The reply may come on a storage thread, and posting to the handler's
            // executor resumes the coroutine on its own strand.
            auto shared = std::make_shared<decltype(handler)>(std::move(handler));
            auto executor = net::get_associated_executor(*shared);
            conversation.answer(reader.method(), std::move(reader.parameters), [shared, executor](Frames frames) {
                net::post(executor, [shared, frames = std::move(frames)]() mutable { (*shared)(std::move(frames)); });
            });
        };
        Frames reply = co_await net::async_initiate<const net::use_awaitable_t<>, void(Frames)>(ask, use_awaitable);
        place = enter();
        // The profile is the last frame of a find reply; the frames before it are single bytes.
        profiles.holds(place, reply.back().size());
        for (const std::string& frame : reply) {
            co_await socket.async_write(net::buffer(frame), use_awaitable);
        }
        place = {};
        if (Mirk::Cloud::Reply(reply[0][0]) == Mirk::Cloud::Reply::ServerError) break;
    }
    // The last deadline still runs, so a peer that doesn't answer the close can't hold the
    // connection.
    co_await socket.async_close(websocket::close_code::normal, use_awaitable);
}

// ---- from outside

Server::Server(const Settings& settings, Storage& storage) : net_(std::make_unique<Net>(settings, storage)) {
    rlimit files{};                              // each player takes one, and most systems allow few unless they are asked
    if (getrlimit(RLIMIT_NOFILE, &files) == 0) files.rlim_cur = files.rlim_max, setrlimit(RLIMIT_NOFILE, &files);
    // Listening begins here, before run, so port is known at once even if the settings say 0 and
    // the system picks one.
    const tcp::endpoint endpoint(net::ip::make_address(settings.address), settings.port);
    net_->acceptor.open(endpoint.protocol());
    net_->acceptor.set_option(tcp::acceptor::reuse_address(true));
    net_->acceptor.bind(endpoint);
    net_->acceptor.listen(4096);
}
Server::~Server() { net_->storage.settle(); }  // its answers lead to connections, which go with this
uint16_t Server::port() const { return net_->acceptor.local_endpoint().port(); }
// run returns in each thread without finishing what waits; those coroutines go with net_.
void Server::stop() { net_->io.stop(); }
void Server::run() {
    net_->signals.async_wait([this](beast::error_code error, int) {
        if (!error) stop();
    });
    net::co_spawn(net_->io, net_->listen(), net::detached);
    std::vector<std::thread> threads;
    // hardware_concurrency may be 0 when unknown. The calling thread is one of the count, so with
    // 4 three are started.
    const uint32_t count = net_->settings.threads ? net_->settings.threads : std::max(1u, std::thread::hardware_concurrency());
    for (uint32_t i = 1; i < count; ++i) threads.emplace_back([this] { net_->io.run(); });
    net_->io.run();
    // A thread that isn't joined would end the program when the vector goes.
    for (std::thread& thread : threads) thread.join();
}

}  // namespace cloud
