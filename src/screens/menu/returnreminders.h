// The castle's own reminders, for who has turned away from the game: after a day, after three, and after a week.
#pragma once

namespace Mirk {
void RegisterReturnReminders();
}
