/*
 * Compares the project's number and placeholder formatting with snprintf. The counter runs through
 * 0 to 2999 again and again, so the texts have one to four digits and both sides of a comparison
 * see the same numbers.
 */
#include <benchmark/benchmark.h>
#include <cstdio>
#include "foundation/text/faststring.h"

namespace Mirk {

static void number_snprintf(benchmark::State& state) {
    // Room for any 32-bit int: the longest, with its sign and the closing zero, takes 12.
    char text[16];
    int i = 0;
    for (auto _ : state) {
        std::snprintf(text, sizeof text, "%d", i++ % 3000);
        benchmark::DoNotOptimize(text);
    }
}
static void number_ToStringFast(benchmark::State& state) {
    int i = 0;
    for (auto _ : state) benchmark::DoNotOptimize(ToStringFast(i++ % 3000));
}
BENCHMARK(number_snprintf);
BENCHMARK(number_ToStringFast);

static void placeholders_snprintf(benchmark::State& state) {
    char text[64];
    int i = 0;
    for (auto _ : state) {
        std::snprintf(text, sizeof text, "Level %d of %d: %s", i++ % 3000, 400, "Goblins");
        benchmark::DoNotOptimize(text);
    }
}
static void placeholders_Format(benchmark::State& state) {
    // Kept between rounds, so FormatTo writes into the same string each time. Round 7 gives "Level
    // 7 of 400: Goblins".
    std::string text;
    int i = 0;
    for (auto _ : state) {
        FastString::FormatTo(text, "Level {0} of {1}: {2}", i++ % 3000, 400, "Goblins");
        benchmark::DoNotOptimize(text);
    }
}
static void placeholders_FastString(benchmark::State& state) {
    int i = 0;
    // The same text through Format, which hands back its result instead of filling a string of the
    // caller's.
    for (auto _ : state) benchmark::DoNotOptimize(FastString::Format("Level {0} of {1}: {2}", i++ % 3000, 400, "Goblins"));
}
BENCHMARK(placeholders_snprintf);
BENCHMARK(placeholders_Format);
BENCHMARK(placeholders_FastString);

}  // namespace Mirk
