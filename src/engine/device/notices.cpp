#include "engine/device/notices.h"
#include <libnotify/notify.h>
#include "engine/core/clock.h"
#include "engine/core/log.h"

namespace engine {

Notices& notices() {
    static Notices all;
    return all;
}

void Notices::toDesktop(std::string game, std::string icon) {
    game_ = std::move(game);
    icon_ = std::move(icon);
}
void Notices::plan(std::string title, std::string text, int64_t utc) { planned_.push_back({std::move(title), std::move(text), utc}); }

void Notices::showDue() {
    std::erase_if(planned_, [&, now = utcNow()](const Notice& notice) {
        if (notice.utc > now) return false;
        const bool seen = show(notice);
        log::message((seen ? "notice: " : "notice that the desktop can't show: ") + notice.title + " " + notice.text);
        return true;
    });
}
bool Notices::show(const Notice& notice) {
    if (game_.empty()) return true;
    if (!notify_is_initted() && !notify_init(game_.c_str())) return false;
    std::shared_ptr<NotifyNotification> shown(notify_notification_new(notice.title.c_str(), notice.text.c_str(), icon_.c_str()), g_object_unref);
    if (!notify_notification_show(shown.get(), nullptr)) return false;
    shown_.push_back(std::move(shown));
    return true;
}
void Notices::clear() {
    planned_.clear();
    for (auto& notice : std::exchange(shown_, {})) notify_notification_close(notice.get(), nullptr);  // unless the player did
}

}  // namespace engine
