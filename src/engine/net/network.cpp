// Sockets and requests, in one file since the libraries behind them take so long to compile. What has a Link's name belongs to the
// network's thread, except where it says otherwise.
#include <utility>  // before Asio's coroutines, which forget it
#include <atomic>
#include <deque>
#include <thread>
#include <boost/asio/awaitable.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/connect.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/ssl.hpp>
#include <boost/beast/websocket.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <zlib.h>
#include "engine/core/mainthread.h"
#include "engine/net/address.h"
#include "engine/net/socket.h"
#include "engine/net/webrequest.h"

namespace engine {
namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace http = beast::http;
namespace websocket = beast::websocket;
using asio::use_awaitable;
using asio::ip::tcp;
// Not Beast's own stream, which counts time, as we do ourselves: it ends the program when an encrypted line breaks while it is written.
using Plain = tcp::socket;
using Encrypted = beast::ssl_stream<tcp::socket>;

// One thread for all connections, from the first one on. It ends with the program; what it worked with stays, since a name that is
// still being looked up can't be called off.
class Network {
public:
    // Made on the first call. End is a static, too, so its destructor runs when the program exits:
    // it stops the loop and waits for the thread. The Network itself is never deleted.
    static Network& get() {
        static auto* network = new Network;
        static struct End {
            ~End() {
                network->io.stop();
                network->thread_.join();
            }
        } end;
        return *network;
    }
    asio::io_context io{1};
    asio::ssl::context tls{asio::ssl::context::tls_client};

private:
    // Certificates are checked against the system's own store; that they are for the right host is
    // checked in secure(). The thread starts last, when the members it uses are ready.
    Network() {
        tls.set_default_verify_paths();
        tls.set_verify_mode(asio::ssl::verify_peer);
        thread_ = std::thread([this] { io.run(); });
    }
    // Keeps io.run() from returning while there is no connection; otherwise the thread would end
    // before the first one.
    asio::executor_work_guard<asio::io_context::executor_type> work_{io.get_executor()};
    std::thread thread_;
};

template <class Stream>
Stream makeStream() {
    if constexpr (std::is_same_v<Stream, Plain>) return Plain(Network::get().io);
    else return Encrypted(Network::get().io, Network::get().tls);
}

// over is the link's own flag, which the calling coroutine keeps alive. Closing the socket doesn't
// stop the lookup, so the flag is read again after it: without that, connecting would open anew a
// socket that shut() has already closed.
asio::awaitable<void> reach(tcp::socket& socket, const NetAddress& to, const bool& over) {
    tcp::resolver resolver(socket.get_executor());
    auto places = co_await resolver.async_resolve(to.host, to.port, use_awaitable);
    if (over) throw std::runtime_error("given up");  // while the name was looked up
    co_await asio::async_connect(socket, places, use_awaitable);
    socket.set_option(tcp::no_delay(true));  // a request is several small messages
}
// Takes the error instead of throwing it. Operations still waiting on the socket fail now, and so
// their coroutines come to an end.
void close(tcp::socket& socket) {
    boost::system::error_code open;  // it may not have been
    socket.close(open);
}
asio::awaitable<void> secure(Plain&, const NetAddress&) { co_return; }
// Both settings must come before the handshake: the first tells the server which host is meant, so
// that it can choose its certificate, and the second makes the handshake fail when the certificate
// is for another host.
asio::awaitable<void> secure(Encrypted& stream, const NetAddress& to) {
    SSL_set_tlsext_host_name(stream.native_handle(), to.host.c_str());
    stream.set_verify_callback(asio::ssl::host_name_verification(to.host));
    co_await stream.async_handshake(asio::ssl::stream_base::client, use_awaitable);
}

}  // namespace

// ---- what a socket and a request have in common: a limit, one end, and somebody who waits on the main thread

class Link : public std::enable_shared_from_this<Link> {
public:
    explicit Link(NetAddress to) : to_(std::move(to)) {}
    virtual ~Link() = default;

    // On the main thread.
    bool heard = true;
    void closeIn(double seconds) {
        doThere([this, seconds] { limit(seconds); });
    }
    // heard changes at once, so that calls already queued for the main thread are dropped when
    // their turn comes. The connection itself is closed a little later, on the network's thread.
    void leave() {
        heard = false;
        doThere([this] { end(""); });
    }

protected:
    // Carries work to the network's thread. The work holds a bare this; self beside it keeps the
    // link alive until it has run, even if the owner is gone by then. This needs a shared_ptr to
    // exist already, so it can't be used in a constructor.
    void doThere(std::function<void()> work) {
        asio::post(Network::get().io, [self = shared_from_this(), work = std::move(work)] { work(); });
    }
    // The way back, to the main thread. heard is read when the call runs, not when it is queued,
    // and only on the main thread, so it needs no lock.
    void tell(std::function<void()> call) {
        onMainThread([self = shared_from_this(), call = std::move(call)] {
            if (self->heard) call();
        });
    }
    // Moving the expiry cancels the wait before it, so a new limit replaces the old one. With 0
    // the expiry stays at the far end and nothing waits. A wait that had just run out may still be
    // queued without an error: after a limit of 5 seconds is changed to 10, its handler finds the
    // expiry in the future and does nothing.
    void limit(double seconds) {
        using Clock = asio::steady_timer::clock_type;
        timer_.expires_at(Clock::time_point::max());
        if (seconds <= 0 || over_) return;
        timer_.expires_after(std::chrono::microseconds(int64_t(seconds * 1e6)));
        timer_.async_wait([self = shared_from_this()](boost::system::error_code error) {
            if (!error && self->timer_.expiry() <= Clock::now()) self->end("no answer in time");  // else it was put off just now
        });
    }
    // The first reason wins. Shutting the connection makes the pending operations fail, and their
    // coroutines call this again with an error of their own, which the flag turns away; so ended()
    // is called once for each link.
    void end(const std::string& why) {
        if (std::exchange(over_, true)) return;
        timer_.cancel();
        shut();
        ended(why);
    }
    virtual void shut() = 0;
    virtual void ended(const std::string& why) = 0;

    const NetAddress to_;
    bool over_ = false;

private:
    asio::steady_timer timer_{Network::get().io};
};

// ---- sockets

class SocketLink : public Link {
public:
    using Link::Link;
    // A bare pointer, followed only within tell(). ~Socket() clears heard on the same thread, so
    // no call follows it after the socket is gone.
    Socket* owner = nullptr;  // the main thread's

    // The queue is touched on the network's thread only. Messages sent before the socket is open
    // wait there until listen() calls write().
    void send(std::string message) {
        doThere([this, message = std::move(message)]() mutable {
            outgoing_.push_back(std::move(message));
            write();
        });
    }
    virtual void open(const WebHeaders& headers) = 0;

protected:
    virtual void write() = 0;
    void ended(const std::string& why) override {
        tell([this, why] {
            if (auto call = owner->closed) call(why);  // a copy: the socket may go meanwhile
        });
    }
    std::deque<std::string> outgoing_;
};

namespace {

template <class Stream>
class SocketOver final : public SocketLink {
public:
    using SocketLink::SocketLink;

    // Runs on the main thread, before the coroutine is started, so nobody else uses the stream
    // yet. The headers are copied into the decorator, which is called later, during the handshake.
    // A message over the limit makes the read fail, and that ends the link.
    void open(const WebHeaders& headers) override {
        web_.read_message_max(Socket::LargestMessage);
        web_.binary(true);
        web_.auto_fragment(false);
        web_.set_option(websocket::stream_base::decorator([headers](websocket::request_type& request) {
            for (auto& [name, value] : headers) request.set(name, value);
        }));
        asio::co_spawn(Network::get().io, listen(self()), asio::detached);
    }

private:
    std::shared_ptr<SocketOver> self() { return std::static_pointer_cast<SocketOver>(shared_from_this()); }

    // Runs for the whole life of the connection: connect, encrypt, shake hands, then read until
    // something fails. The server's closing arrives as an exception, too, so the catch is the one
    // way out. The shared_ptr is taken by value, so the coroutine holds the link while it is
    // suspended.
    static asio::awaitable<void> listen(std::shared_ptr<SocketOver> link) {
        try {
            co_await reach(beast::get_lowest_layer(link->web_), link->to_, link->over_);
            co_await secure(link->web_.next_layer(), link->to_);
            std::string host = link->to_.place();
            co_await link->web_.async_handshake(host, link->to_.path, use_awaitable);
            // Set before write(), which does nothing until the socket is open. This call sends
            // what has gathered meanwhile.
            link->open_ = true;
            link->write();
            while (true) {
                beast::flat_buffer message;
                co_await link->web_.async_read(message, use_awaitable);
                // Counted up here and down on the main thread when the message is taken. With 20
                // still waiting, the next one ends the link, so the queue can't grow without
                // limit.
                if (++link->unread_ > mostUnread) throw std::runtime_error("more than anybody has asked for");
                link->tell([link, text = beast::buffers_to_string(message.data())] {
                    --link->unread_;
                    if (auto call = link->owner->received) call(text);
                });
            }
        } catch (const std::exception& e) {
            link->end(e.what());
        }
    }
    // A stream takes only one write at a time, so one coroutine does the writing, and messages
    // that come meanwhile are left to its loop.
    void write() override {
        if (open_ && !over_ && !std::exchange(writing_, true)) asio::co_spawn(Network::get().io, writeAll(self()), asio::detached);
    }
    static asio::awaitable<void> writeAll(std::shared_ptr<SocketOver> link) {
        try {
            while (!link->outgoing_.empty()) {
                // Moved into a local first: the buffer only points at the text, which must stay in
                // place until the write is done.
                std::string message = std::move(link->outgoing_.front());
                link->outgoing_.pop_front();
                auto bytes = asio::buffer(message);
                co_await link->web_.async_write(bytes, use_awaitable);
            }
        } catch (const std::exception& e) {
            link->end(e.what());
        }
        // Nothing suspends between finding the queue empty and this line, and the queue changes on
        // this thread only, so no message can slip in unseen between them.
        link->writing_ = false;
    }
    // Closes the connection beneath, without the closing handshake of WebSocket, so it needn't
    // wait for the server.
    void shut() override { close(beast::get_lowest_layer(web_)); }

    websocket::stream<Stream> web_{makeStream<Stream>()};
    bool open_ = false, writing_ = false;
    // The game has no frames while it waits in the background, and takes nothing then.
    static constexpr int mostUnread = 20;
    std::atomic<int> unread_ = 0;
};

}  // namespace

Socket::Socket(const std::string& url, const WebHeaders& headers) {
    auto to = NetAddress::read(url);
    if (!to) throw std::invalid_argument("not an address: " + url);
    if (to->encrypted) link_ = std::make_shared<SocketOver<Encrypted>>(*to);
    else link_ = std::make_shared<SocketOver<Plain>>(*to);
    // The owner must be set before open(), after which the link may have something to tell.
    link_->owner = this;
    link_->open(headers);
}
Socket::~Socket() { link_->leave(); }
void Socket::send(std::string message) { link_->send(std::move(message)); }
void Socket::closeIn(double seconds) { link_->closeIn(seconds); }

// ---- requests

class WebLink : public Link {
public:
    using Link::Link;
    std::function<void(WebAnswer)> answered;  // the main thread's
    // Atomic, since the network's thread writes them while the main thread may ask for the
    // progress. expected stays 0 when the server names no length.
    std::atomic<int64_t> received = 0, expected = 0;
    virtual void ask(http::request<http::string_body> request) = 0;

protected:
    // An answer with a status counts as one, whatever the status: a 404 sets no error. The call
    // needs no copy, as in a socket, because the function belongs to the link, which tell() keeps
    // alive.
    void ended(const std::string& why) override {
        if (!answer_.status) answer_.error = why;
        tell([this] { answered(std::move(answer_)); });
    }
    WebAnswer answer_;
};

namespace {

// Unpacks in pieces of 16384 bytes and looks at the size after each, so a small body that swells
// hugely is given up at most one piece beyond the limit. A body that breaks off leaves the loop
// without Z_STREAM_END and throws like a damaged one.
std::string unpacked(const std::string& gzip) {
    z_stream stream{};
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(gzip.data()));
    stream.avail_in = uInt(gzip.size());
    std::string text;
    char piece[1 << 14];
    int state = inflateInit2(&stream, 16 + MAX_WBITS);  // 16: gzip
    while (state == Z_OK && text.size() <= WebRequest::LargestAnswer) {
        stream.next_out = reinterpret_cast<Bytef*>(piece);
        stream.avail_out = sizeof piece;
        state = inflate(&stream, Z_NO_FLUSH);
        text.append(piece, sizeof piece - stream.avail_out);
    }
    inflateEnd(&stream);
    if (state != Z_STREAM_END || text.size() > WebRequest::LargestAnswer) throw std::runtime_error("an answer that can't be unpacked");
    return text;
}

template <class Stream>
class WebOver final : public WebLink {
public:
    using WebLink::WebLink;

    void ask(http::request<http::string_body> request) override {
        auto self = std::static_pointer_cast<WebOver>(shared_from_this());
        asio::co_spawn(Network::get().io, talk(self, std::move(request)), asio::detached);
    }

private:
    static asio::awaitable<void> talk(std::shared_ptr<WebOver> link, http::request<http::string_body> request) {
        try {
            co_await reach(beast::get_lowest_layer(link->stream_), link->to_, link->over_);
            co_await secure(link->stream_, link->to_);
            co_await http::async_write(link->stream_, request, use_awaitable);
            http::response_parser<http::string_body> answer;
            answer.body_limit(WebRequest::LargestAnswer);
            // An answer to HEAD may name a length but has no body; without this the parser would
            // wait for one.
            answer.skip(request.method() == http::verb::head);
            beast::flat_buffer buffer;
            co_await http::async_read_header(link->stream_, buffer, answer, use_awaitable);
            link->expected = int64_t(answer.content_length().value_or(0));
            // Read piece by piece, so that received grows meanwhile. It counts the bytes as sent,
            // still packed, like the length in expected; unpacking follows when the body is
            // complete.
            while (!answer.is_done()) {
                co_await http::async_read_some(link->stream_, buffer, answer, use_awaitable);
                link->received = int64_t(answer.get().body().size());
            }
            std::string& body = answer.get().body();
            if (answer.get()[http::field::content_encoding] == "gzip" && !body.empty()) body = unpacked(body);
            // Once the link is over, answer_ is left to the main thread, which may be moving it
            // away. The same goes for unknownHost below.
            if (!link->over_) link->answer_ = {.status = int(answer.get().result_int()), .body = std::move(body)};
            link->end("");
        } catch (const boost::system::system_error& e) {
            auto code = e.code();
            if (!link->over_) link->answer_.unknownHost = code == asio::error::host_not_found || code == asio::error::host_not_found_try_again;
            link->end(e.what());
        } catch (const std::exception& e) {
            link->end(e.what());
        }
    }
    void shut() override { close(beast::get_lowest_layer(stream_)); }

    Stream stream_ = makeStream<Stream>();
};

}  // namespace

WebRequest::WebRequest(const std::string& method, const std::string& url, std::string body, std::function<void(WebAnswer)> answered) {
    auto to = NetAddress::read(url);
    if (!to) throw std::invalid_argument("not an address: " + url);
    http::request<http::string_body> request;
    request.method_string(method);
    request.target(to->path);
    // The order matters at the end: prepare_payload() takes the length from the body, so the body
    // must be there first. One connection serves one request, hence "close".
    request.set(http::field::host, to->place());
    request.set(http::field::connection, "close");
    request.set(http::field::accept_encoding, "gzip");
    request.body() = std::move(body);
    request.prepare_payload();
    if (to->encrypted) link_ = std::make_shared<WebOver<Encrypted>>(*to);
    else link_ = std::make_shared<WebOver<Plain>>(*to);
    // Set before the request starts, since the link calls it however it ends. The limit covers the
    // whole way, from looking up the name to the last byte.
    link_->answered = std::move(answered);
    link_->closeIn(AnswersWithin);
    link_->ask(std::move(request));
}
WebRequest::~WebRequest() { link_->leave(); }
int64_t WebRequest::received() const { return link_->received; }
int64_t WebRequest::expected() const { return link_->expected; }

}  // namespace engine
