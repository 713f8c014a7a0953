// The verb "balance": lets many players go through the story side by side, and prints what became of each day, beside what its plan
// (tools/story) says.
#pragma once
#include <string>
#include "engine/device/options.h"

namespace Mirk {
int Balance(const engine::Options& options, const std::string& map);  // up to that map, from 1 to 4
}  // namespace Mirk
