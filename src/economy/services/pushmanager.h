// PushManager: reminders for a player who does something else while the game waits in the background. Once he has registered, everybody
// who has something to tell plans it each time when the game goes there; when it comes back, all of that is cleared.
//
//   PushManager::OnRegisterNotifications.add([] { PushManager::ScheduleLocalNotification(title, text, whenItIsDone); }).keep();
#pragma once
#include "engine/core/event.h"
#include "foundation/mirk.h"

namespace Mirk {

class PushManager {
public:
    static void Init();        // at the start of the game
    static void Initialize();  // registers the player, on this device and for good
    static void ScheduleLocalNotification(std::string_view header, std::string_view body, int64_t fireTime);  // UTC
    static void ClearLocalNotifications();
    static inline Event<> OnRegisterNotifications;
};

}  // namespace Mirk
