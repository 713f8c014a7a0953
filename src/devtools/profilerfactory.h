// What the marks of the program have measured (see engine/core/stopwatchprofiler.h), in words.
#pragma once
#include <string>

namespace Mirk::ProfilerFactory {

// A line for each mark into the log, the largest total last; those below so many milliseconds stay out.
void DumpProfilerInfo(float timeThresholdToLog, bool resetProfilers);

// "23.1 ms: drawing 14.2, ui 4.9, frame pass 2.5": the longest frame since the last reset and what took most of it.
std::string LongestFrame();

}  // namespace Mirk::ProfilerFactory
