/*
 * Turns the reports of a walk's steps into text. Summary builds one string for people;
 * WriteReports writes a log for each step and an XML file for each fixture. Both group the steps
 * with fixturesOf, and section and escaped make free text fit for XML.
 */
#include "devtools/walks/testreport.h"
#include <algorithm>
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "foundation/files/filehelper.h"
#include "foundation/lists/search.h"
#include "foundation/mirk.h"

namespace Mirk {

static std::vector<std::string> fixturesOf(const std::vector<TestReport>& steps) {  // in the order in which they came
    std::vector<std::string> names;
    for (auto& step : steps)
        if (!Contains(names, step.fixture)) names.push_back(step.fixture);
    return names;
}

std::string Summary(const std::vector<TestReport>& steps) {
    const std::string Delimeter(80, '-');
    // With 4 steps of which one failed, passed is 3 and the rate 100.0 * 3 / 4 = 75.000%. The
    // 100.0 keeps the division from being one of integers.
    const int total = int(steps.size()), passed = total - int(std::ranges::count_if(steps, &TestReport::Failed));
    const std::string result = format("{0}\nTEST RESULTS: {1:0.000}% = {2}/{3}\n", Delimeter, 100.0 * passed / total, passed, total);
    std::string text = passed == total ? Delimeter + "\nALL UI TESTS PASSED\n" : "";
    text += result;
    for (auto& fixture : fixturesOf(steps)) {
        text += "\tTest Fixture : " + fixture + "\n";
        for (auto& step : steps)
            if (step.fixture == fixture) text += format("\t\t{0} : {1} ({2:0.000}s)\n", step.Failed() ? "FAILED" : "OK    ", step.name, step.duration);
    }
    return text + result;
}

// What XML can't hold goes; the end of a section within a text is split over two.
static std::string section(std::string_view text) {
    std::string plain = "<![CDATA[";
    for (char c : text) {
        // This looks at what has been written, not at the input, so it also holds when a dropped
        // control character stood between the brackets and the sign.
        if (c == '>' && plain.ends_with("]]")) plain += "]]><![CDATA[";
        // Without the cast the bytes of UTF-8 letters could be negative, where char is signed, and
        // would be dropped.
        if (uint8_t(c) >= ' ' || c == '\n' || c == '\t') plain += c;
    }
    return plain + "]]>";
}
static std::string escaped(std::string_view text) {
    std::string plain;
    // Only the first line goes into the attribute; the whole message follows in the section.
    for (char c : text.substr(0, text.find('\n'))) {
        constexpr std::pair<char, std::string_view> signs[] = {{'&', "&amp;"}, {'<', "&lt;"}, {'>', "&gt;"}, {'"', "&quot;"}};
        auto sign = std::ranges::find(signs, c, [](auto& each) { return each.first; });
        if (sign != std::end(signs)) plain += sign->second;
        else if (uint8_t(c) >= ' ') plain += c;
    }
    return plain;
}

static std::string xml(const std::string& fixture, const std::vector<TestReport>& steps) {
    std::string cases;
    int tests = 0, failures = 0;
    int64_t started = 0;
    float seconds = 0;
    for (auto& step : steps) {
        if (step.fixture != fixture) continue;
        // The suite starts when its first step did, while its time is the sum of the steps alone.
        if (!tests++) started = step.started;
        failures += step.Failed();
        seconds += step.duration;
        // Cuts off the fixture and the dot: "PressTest.12" becomes "12". A name that is just the
        // fixture would make substr throw.
        cases += format("<testcase name=\"{0}\" classname=\"{1}\" time=\"{2:0.000}\">\n", step.name.substr(fixture.size() + 1), fixture, step.duration);
        if (step.Failed()) cases += "<failure message=\"" + escaped(step.failedMessage) + "\">" + section(step.failedMessage) + "</failure>\n";
        cases += "<system-out>" + section(step.log) + "</system-out>\n</testcase>\n";
    }
    const std::string head = format("<testsuite name=\"{0}\" tests=\"{1}\" skipped=\"0\" failures=\"{2}\" errors=\"0\" timestamp=\"{3}\" time=\"{4:0.000}\">\n",
                                    fixture, tests, failures, formatDate(toLocal(started), "yyyy-MM-dd'T'HH:mm:ss"), seconds);
    return "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n" + head + cases + "</testsuite>\n";
}
void WriteReports(const std::string& folder, const std::vector<TestReport>& steps) {
    // Logs are appended, so steps of the same name share one file.
    for (auto& step : steps) FileHelper::AppendText(folder + "/TEST-" + step.name + ".out", step.log);
    for (auto& fixture : fixturesOf(steps)) FileHelper::WriteAllText(folder + "/TEST-" + fixture + ".xml", xml(fixture, steps));
}

}  // namespace Mirk
