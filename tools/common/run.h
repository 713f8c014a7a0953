// Calls of the programs that do the heavy work for us.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace tools {

// Runs a program with the given input and answers what it said on both outputs; throws when it fails.
std::string run(const std::vector<std::string>& command, std::string_view input = "");

std::string readFile(const std::string& path);  // throws when it can't be read

// Tells the build from which files a result was made.
void listSources(const std::string& list, const std::string& result, const std::vector<std::string>& sources);

}  // namespace tools
