// What the menu has to say by itself: a poster, a new version, what makes up for something that has gone, the question for a rating. One
// after another, each only when nothing moves and nothing else is open any more, and none during a lesson.
//
//   startRoutine(MenuNotices::ShowAll());
#pragma once
#include "engine/scene/routine.h"
#include "foundation/mirk.h"

namespace Mirk {

class MenuNotices {
public:
    static Routine ShowAll();
    static bool IsOpen();          // one that lies over all pages
    static bool IsQuiet();         // the yard is to be seen, and waits for the player
};

}  // namespace Mirk
