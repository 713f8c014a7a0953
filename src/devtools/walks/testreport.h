// What came of the steps of a walk: a summary for people, and for build servers a file in the JUnit format for each kind of step, with the
// log of each step beside it.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace Mirk {

struct TestReport {
    std::string fixture, name;                  // "PressTest", "PressTest.12"
    std::string failedMessage;                  // empty: passed
    float duration = 0;                         // seconds of the machine's clock
    int64_t started = 0;
    std::string log;
    bool Failed() const { return !failedMessage.empty(); }
};

std::string Summary(const std::vector<TestReport>& steps);
void WriteReports(const std::string& folder, const std::vector<TestReport>& steps);

}  // namespace Mirk
