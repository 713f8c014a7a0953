/*
 * Ties reminders to the game's pauses. Going into the background raises OnRegisterNotifications,
 * where listeners plan theirs, and coming back clears them, so nothing planned for one pause is
 * left over for the next.
 */
#include "economy/services/pushmanager.h"
#include "app/routines/coroutinehandler.h"
#include "engine/device/notices.h"
#include "persistence/records/device.h"

namespace Mirk {

void PushManager::Init() {
    static Subscription paused;
    paused = CoroutineHandler::OnApplicationPauseEvent.add([](bool intoBackground) {
        if (!intoBackground) ClearLocalNotifications();
        else if (DeviceData::Instance()->WantsReminders) OnRegisterNotifications();
    });
}
void PushManager::Initialize() {
    // The exchange yields the former value, so a player who is already registered causes no
    // further save.
    if (std::exchange(DeviceData::Instance()->WantsReminders, true)) return;
    DeviceData::Save();
}
void PushManager::ScheduleLocalNotification(std::string_view header, std::string_view body, int64_t fireTime) {
    notices().plan(std::string(header), std::string(body), fireTime);
}
void PushManager::ClearLocalNotifications() { notices().clear(); }

}  // namespace Mirk
