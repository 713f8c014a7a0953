// Lessons, as the economy sees them: in some of their steps the smith waits, or a trap costs nothing. Who leads the lessons
// answers; without him none is running.
#pragma once
#include <functional>

namespace Mirk {

enum class LessonStep {
    SmithProduction, BowProduction,  // what the smith has made stays with him, until the player is told to take it
    TrapManufacture,                 // the first trap costs nothing
    TrapLesson                       // is still to come: it is finished for nothing, too
};
inline std::function<bool(LessonStep)> IsLessonStep = [](LessonStep) { return false; };

}  // namespace Mirk
