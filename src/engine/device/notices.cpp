/*
 * Keeps planned notices until they are due, then logs them and hands them to the desktop over
 * D-Bus. The game's thread only queues work; all D-Bus calls and their answers run in the loop of
 * Desktop's own thread, so its lists and bus_ need no lock. Notices due before the bus is reached
 * wait there. Clearing drops what is planned or waiting and closes what is shown.
 */
#include "engine/device/notices.h"
#include <gio/gio.h>
#include <thread>
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/mainthread.h"

namespace engine {

// What the desktop has for it is another program, which may be slow, hang, or not be there. So it is spoken to on a thread of its own,
// and even there nobody waits for an answer: neither the game nor its end depends on it.
class Notices::Desktop {
public:
    Desktop(std::string game, std::string icon) : game_(std::move(game)), icon_(std::move(icon)), thread_([this] { run(); }) {}
    ~Desktop() {
        // end() is queued behind all earlier work and stops the loop. Only after join() may the
        // bus, loop and context be let go, as the thread uses them until then.
        doThere([this] { end(); });
        thread_.join();
        g_clear_object(&bus_);
        g_main_loop_unref(loop_);
        g_main_context_unref(context_);
    }
    void show(Notice notice) {
        doThere([this, notice = std::move(notice)]() mutable {
            waiting_.push_back(std::move(notice));
            // Without a bus it stays in waiting_, and reached() sends it later.
            if (bus_) showAll();
        });
    }
    void clear() {
        doThere([this] { closeAll(); });
    }

private:
    using Work = std::function<void()>;
    // Runs the work in the loop's thread: at once if called there, else queued, even before the
    // loop has started. GLib deletes the copy on the heap once it has run.
    void doThere(Work work) {
        auto run = [](void* data) -> gboolean { return (*static_cast<Work*>(data))(), G_SOURCE_REMOVE; };
        g_main_context_invoke_full(context_, G_PRIORITY_DEFAULT, run, new Work(std::move(work)), [](void* data) { delete static_cast<Work*>(data); });
    }
    void run() {
        // The answers of asynchronous calls arrive in the context that is the thread's default
        // when the call is made, so this must come before g_bus_get().
        g_main_context_push_thread_default(context_);
        g_bus_get(G_BUS_TYPE_SESSION, nullptr, reached, this);
        g_main_loop_run(loop_);
        g_main_context_pop_thread_default(context_);
    }
    static void reached(GObject*, GAsyncResult* result, void* data) {
        auto& self = *static_cast<Desktop*>(data);
        GError* error = nullptr;
        self.bus_ = g_bus_get_finish(result, &error);
        if (!self.bus_) return complain(error);
        g_dbus_connection_set_exit_on_close(self.bus_, false);  // else the game would end with it, on the spot
        self.showAll();
    }
    static void complain(GError* error) {
        // The text is copied, since the error is freed below, perhaps before the main thread gets
        // to log it.
        onMainThread([why = std::string(error->message)] { log::message("the desktop shows no notices: " + why); });
        g_error_free(error);
    }

    void call(const char* method, GVariant* what, GAsyncReadyCallback answered = nullptr, void* data = nullptr) {
        constexpr const char *service = "org.freedesktop.Notifications", *place = "/org/freedesktop/Notifications";
        g_dbus_connection_call(bus_, service, place, service, method, what, nullptr, G_DBUS_CALL_FLAGS_NONE, -1, nullptr, answered, data);
    }
    // Goes along with a request, so that its answer can be matched to the round in which it was
    // sent.
    struct Asked {
        Desktop& self;
        int round;
    };
    void showAll() {
        // Emptying waiting_ first means each notice is sent once. The 0 replaces no earlier
        // notice, and the -1 leaves the time on screen to the desktop.
        for (auto& notice : std::exchange(waiting_, {}))
            call("Notify", g_variant_new("(susss@as@a{sv}i)", game_.c_str(), 0u, icon_.c_str(), notice.title.c_str(), notice.text.c_str(),
                                         g_variant_new_strv(nullptr, 0), g_variant_new_parsed("@a{sv} {}"), -1),
                 shown, new Asked{*this, round_});
    }
    static void shown(GObject* bus, GAsyncResult* result, void* data) {
        // Takes over what showAll() allocated, so every way out frees it.
        std::unique_ptr<Asked> asked(static_cast<Asked*>(data));
        GError* error = nullptr;
        GVariant* answer = g_dbus_connection_call_finish(G_DBUS_CONNECTION(bus), result, &error);
        if (!answer) return complain(error);
        guint32 id = 0;
        if (g_variant_is_of_type(answer, G_VARIANT_TYPE("(u)"))) g_variant_get(answer, "(u)", &id);
        g_variant_unref(answer);
        // A notice sent in round 0 whose answer comes after clear() finds round 1: its id was
        // unknown to closeAll(), so it is closed here.
        if (asked->round == asked->self.round_) asked->self.shown_.push_back(id);
        else asked->self.close(id);  // the player was back before it came
    }
    void close(guint32 id) { call("CloseNotification", g_variant_new("(u)", id)); }
    void closeAll() {
        // Makes the answers still under way count as old.
        ++round_;
        waiting_.clear();
        for (guint32 id : std::exchange(shown_, {})) close(id);  // unless the player did
    }
    void end() {
        closeAll();
        // Without a bus nothing was sent, so there is nothing to flush.
        if (!bus_) return g_main_loop_quit(loop_);
        // Calls are only queued for sending, so the closing ones must be flushed before the loop
        // stops.
        g_dbus_connection_flush(bus_, nullptr, [](GObject*, GAsyncResult*, void* loop) { g_main_loop_quit(static_cast<GMainLoop*>(loop)); }, loop_);
        // Should the flush hang, this ends the loop after half a second, so the destructor's
        // join() can't wait on the desktop for longer.
        GSource* late = g_timeout_source_new(500);
        g_source_set_callback(late, [](void* loop) { return g_main_loop_quit(static_cast<GMainLoop*>(loop)), G_SOURCE_REMOVE; }, loop_, nullptr);
        g_source_attach(late, context_);
        g_source_unref(late);
    }

    const std::string game_, icon_;
    GMainContext* context_ = g_main_context_new();
    GMainLoop* loop_ = g_main_loop_new(context_, false);
    GDBusConnection* bus_ = nullptr;  // none yet, or none at all
    std::vector<Notice> waiting_;     // for it
    std::vector<guint32> shown_;
    int round_ = 0;                   // how often the player has come back
    std::thread thread_;              // at last: it works with all of them
};

// Both stand behind Desktop because only here is it a complete type that can be destroyed.
Notices::Notices() = default;
Notices::~Notices() = default;
Notices& notices() {
    static Notices all;
    return all;
}

// Only keeps the names; the thread starts with the first notice that falls due. With an empty game
// name notices are just logged.
void Notices::toDesktop(std::string game, std::string icon) {
    game_ = std::move(game);
    icon_ = std::move(icon);
}
void Notices::plan(std::string title, std::string text, int64_t utc) { planned_.push_back({std::move(title), std::move(text), utc}); }
void Notices::showDue() {
    // One time is taken for the whole pass. Returning true removes a notice, so each is shown
    // once; one planned for exactly now is due.
    std::erase_if(planned_, [&, now = utcNow()](const Notice& notice) {
        if (notice.utc > now) return false;
        log::message("notice: " + notice.title + " " + notice.text);
        if (!desktop_ && !game_.empty()) desktop_ = std::make_unique<Desktop>(game_, icon_);
        if (desktop_) desktop_->show(notice);
        return true;
    });
}
void Notices::clear() {
    planned_.clear();
    // With no Desktop nothing was ever handed over, so no thread is started just to clear.
    if (desktop_) desktop_->clear();
}

}  // namespace engine
