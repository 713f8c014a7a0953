// The verb "walk": plays the game through one graph, as a player would, and fails on what would stop him.
#pragma once
#include <string>
#include "engine/device/options.h"

namespace Mirk {
// Answers 0 when it came to its end. Reports lie beside the program, in test-report/ and a folder for each graph, size and language.
// Without a data folder of its own it begins as a new player.
int Walk(const engine::Options& given, const std::string& graph);
int Walk(engine::Options options, const std::string& graph, const std::string& reports);  // which lie in that folder
}  // namespace Mirk
