// ScreenWatch: looks at the screen as a new player does. Once it rests, each control that seems to be of use must be where a pointer
// meets it; and there must always be a way on.
#pragma once
#include <optional>
#include <string>
#include <vector>
#include "engine/ui/controls/selectable.h"
#include "foundation/mirk.h"

namespace Mirk {

class ScreenWatch : public Object {
public:
    static constexpr double Patience = 20;           // seconds of real time in which nothing can be pressed

    struct Fault {
        std::string what;
        std::vector<Ref<SceneObject>> concerns;      // the control, and what lies over it
    };
    std::optional<Fault> Look();                     // at the end of each frame
    static void describe(Types& types) { types.add<ScreenWatch>("ScreenWatch"); }
    bool HasSeenAll() const { return still_ >= rest; }  // since something last moved

private:
    static constexpr int every = 3, rest = 4;        // frames; looks
    struct Sight {
        Ref<Selectable> control;
        vec2 place;
        bool operator==(const Sight& other) const { return control == other.control && glm::distance(place, other.place) < 1; }
    };
    static std::vector<Sight> controls();
    static std::optional<Fault> examine(const std::vector<Sight>& controls);
    static bool canGoOn(const std::vector<Sight>& controls);

    std::vector<Sight> seen_;
    int still_ = 0;                                  // looks at which all was where it had been
    float scale_ = 1;                                // of the game's time, when it last looked
    double wayOn_ = 0;                               // when there last was one
};

}  // namespace Mirk
