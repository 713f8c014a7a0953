// A mistake in a source file, told as "file:line: what is wrong", so that editors jump to the place.
#pragma once
#include <cstdio>
#include <stdexcept>
#include <string>

namespace tools {

class Mistake : public std::runtime_error {
public:
    Mistake(const std::string& file, long line, const std::string& what)
        : std::runtime_error(file + ":" + std::to_string(line) + ": " + what) {}
};

// The body of a tool's main(): whatever goes wrong is one line on the error output, and a failure for the build.
template <class Work>
int guardedMain(Work work) {
    try {
        work();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}

}  // namespace tools
