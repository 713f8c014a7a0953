// Plays a recipe into samples.
#pragma once
#include <string>
#include <vector>
#include "synth/recipe.h"

namespace tools {

// `used` collects the files of the recipes that this one takes in.
std::vector<float> play(const Recipe& recipe, std::vector<std::string>& used);

}  // namespace tools
