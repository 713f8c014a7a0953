// The verb "balance": lets many players go through the story side by side, and prints what became of each day, beside what its plan
// (tools/story) says.
#pragma once
#include <string>
#include "engine/device/options.h"

namespace Mirk {
int Balance(const engine::Options& options, const std::string& career);  // "3", up to that map; "3/beginner", with that hand
}  // namespace Mirk
