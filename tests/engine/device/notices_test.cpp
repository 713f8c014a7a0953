#include "engine/device/notices.h"
#include <gio/gio.h>
#include <gtest/gtest.h>
#include <chrono>
#include <cstdlib>
#include <mutex>
#include <thread>

using namespace engine;
namespace {

// A desktop's service, with a bus of its own. It notes what it is asked, and answers when it likes.
class Service {
public:
    Service() {
        char* id = g_dbus_generate_guid();
        const std::string place = "unix:tmpdir=" + std::string(g_get_tmp_dir());
        server_ = g_dbus_server_new_sync(place.c_str(), G_DBUS_SERVER_FLAGS_RUN_IN_THREAD, id, nullptr, nullptr, nullptr);
        g_free(id);
        g_signal_connect(server_, "new-connection", G_CALLBACK(+[](GDBusServer*, GDBusConnection* line, void* self) -> gboolean {
            g_dbus_connection_add_filter(static_cast<GDBusConnection*>(g_object_ref(line)), hear, self, nullptr);
            return true;
        }), this);
        g_dbus_server_start(server_);
        setenv("DBUS_SESSION_BUS_ADDRESS", g_dbus_server_get_client_address(server_), 1);
    }
    ~Service() {
        unsetenv("DBUS_SESSION_BUS_ADDRESS");  // others look for it, too
        g_dbus_server_stop(server_);
        // The loop has to end and its thread be joined before the loop and the server are
        // released.
        g_main_loop_quit(loop_);
        thread_.join();
        for (auto& [line, reply] : answers_) g_object_unref(reply);  // nobody waits for them any more
        g_main_loop_unref(loop_);
        g_object_unref(server_);
    }
    std::string heard() {
        std::lock_guard lock(mutex_);
        return heard_;
    }
    // Polls for up to about five seconds and stops as soon as the text matches; a mismatch then
    // fails with the last state. The whole history is compared, so an extra call fails as well.
    void hears(const std::string& all) {
        for (int i = 0; i < 5000 && heard() != all; ++i) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        EXPECT_EQ(heard(), all);
    }
    void hang(bool on) {
        std::lock_guard lock(mutex_);
        hangs_ = on;
        if (!on) answerAll();
    }

private:
    // Outgoing messages pass through unchanged. Incoming ones are consumed: the filter owns the
    // message, releases it and returns null, so GDBus handles it no further.
    static GDBusMessage* hear(GDBusConnection* line, GDBusMessage* message, gboolean incoming, void* data) {
        auto& self = *static_cast<Service*>(data);
        if (!incoming) return message;
        std::lock_guard lock(self.mutex_);
        const std::string method = g_dbus_message_get_member(message);
        GVariant* body = g_dbus_message_get_body(message);
        GDBusMessage* reply = g_dbus_message_new_method_reply(message);
        if (method == "Hello") g_dbus_message_set_body(reply, g_variant_new("(s)", ":1.1"));
        if (method == "Notify") {
            const char *title = nullptr, *text = nullptr;
            // Arguments 3 and 4 of Notify are the summary and the body. "&s" only borrows the
            // strings, so they are copied before the message is released.
            g_variant_get_child(body, 3, "&s", &title);
            g_variant_get_child(body, 4, "&s", &text);
            self.heard_ += std::string(title) + ": " + text + "\n";
            // Numbers start at 1, which is why the test expects "close 1" for its first notice.
            g_dbus_message_set_body(reply, g_variant_new("(u)", ++self.number_));
        }
        if (method == "CloseNotification") {
            guint32 id = 0;
            g_variant_get(body, "(u)", &id);
            self.heard_ += "close " + std::to_string(id) + "\n";
        }
        self.answers_.emplace_back(line, reply);
        // Hello is answered even while hanging, since a client can't use the bus before it has its
        // name.
        if (method == "Hello" || !self.hangs_) self.answerAll();
        g_object_unref(message);
        return nullptr;
    }
    // The caller must hold the mutex. The list is emptied first, so each reply is sent and
    // released once.
    void answerAll() {
        for (auto& [line, reply] : std::exchange(answers_, {})) {
            g_dbus_connection_send_message(line, reply, G_DBUS_SEND_MESSAGE_FLAGS_NONE, nullptr, nullptr);
            g_object_unref(reply);
        }
    }
    GDBusServer* server_;
    GMainLoop* loop_ = g_main_loop_new(nullptr, false);
    // Must be declared after the loop it runs. The server starts only in the constructor's body,
    // when the members below exist too.
    std::thread thread_{[this] { g_main_loop_run(loop_); }};  // lets games in
    std::mutex mutex_;
    std::string heard_;
    bool hangs_ = false;
    guint32 number_ = 0;
    std::vector<std::pair<GDBusConnection*, GDBusMessage*>> answers_;
};

TEST(Notices, AreShownAndTakenBackAndNobodyWaitsForTheDesktop) {
    Service service;
    const auto begin = std::chrono::steady_clock::now();
    {
        Notices notices;
        auto show = [&](const char* text) {
            notices.plan("smith", text, 0);
            notices.showDue();
        };
        notices.toDesktop("game", "icon");
        show("done");
        service.hears("smith: done\n");
        notices.clear();
        service.hears("smith: done\nclose 1\n");

        service.hang(true);
        show("late");
        service.hears("smith: done\nclose 1\nsmith: late\n");
        // The notice has no number yet, so the close can follow only once the held reply brings 2.
        notices.clear();  // the player is back before the desktop has answered
        service.hang(false);
        service.hears("smith: done\nclose 1\nsmith: late\nclose 2\n");
        service.hang(true);
        show("never");
    }
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(4));
}

}  // namespace
