/*
 * Hooks into the push manager's registration event; when it fires, three local notifications are
 * scheduled from titles and texts read at that moment.
 */
#include "screens/menu/returnreminders.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/services/pushmanager.h"
#include "engine/core/clock.h"

namespace Mirk {

void RegisterReturnReminders() {
    PushManager::OnRegisterNotifications.add([] {
        using Texts = LanguageManagerGenerated;
        auto remind = [now = utcNow()](int days, std::string_view title, std::string_view description) {
            // The handler reads now once, so the three times share one start; three days are 3 *
            // 86'400 = 259'200 seconds, turned into ticks.
            PushManager::ScheduleLocalNotification(title, description, now + days * 86'400 * ticksPerSecond);
        };
        remind(1, Texts::get_push_day_1_title(), Texts::get_push_day_1_description());
        remind(3, Texts::get_push_day_3_title(), Texts::get_push_day_3_description());
        remind(7, Texts::get_push_day_7_title(), Texts::get_push_day_7_description());
    }).keep();
}

}  // namespace Mirk
