// A figure out of a rig, as it stands at rest, for portraits.
#pragma once
#include <string>
#include <vector>
#include "engine/animation/volumes.h"

namespace tools {

// What follows "figure": Goblin/Scout, Human; then "of Head": only that bone with all that hangs on it; "without Tail": but for that
// one; "mesh Bow2": only that of the things that it can hold.
// `used` collects the files that were read.
void addFigure(engine::Words& words, const engine::mat4& frame, engine::Carving& carving, std::vector<std::string>& used);

}  // namespace tools
