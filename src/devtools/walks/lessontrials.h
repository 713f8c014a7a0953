// The verb "lessons": a pupil learns them as a graph says, and it tells how long each moment took him. Then, in processes side by side,
// something comes in his way at one moment each: the program is closed and started anew, he leaves or loses the battle, he taps anywhere but
// where he should, or he presses otherwise than he is shown. He has to learn them all the same. A moment that is over before that could
// begin is left out, and counted.
#pragma once
#include <string>
#include "engine/device/options.h"

namespace Mirk {
// "Lessons" takes every moment, "Lessons/3" three of each lesson without the other ways to press. Answers 0 when nothing has stopped him.
int LessonTrials(const engine::Options& options, const std::string& graph);
}  // namespace Mirk
