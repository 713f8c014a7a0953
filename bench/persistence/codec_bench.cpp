// A full profile of about 40 KB is written in at most 100 µs and read in at most 150 µs.
#include <benchmark/benchmark.h>
#include "persistence/binary/codec.h"
#include "persistence/profile.h"

namespace Mirk {
namespace {

void writeProfile(benchmark::State& state) {
    auto& data = storedProfile();
    size_t size = 0;
    for (auto _ : state) size = Codec::Write(*typeSlot<WexaData>, &data).size();
    state.counters["bytes"] = double(size);
}
BENCHMARK(writeProfile)->Unit(benchmark::kMicrosecond);

void readProfile(benchmark::State& state) {
    auto stored = Codec::Write(*typeSlot<WexaData>, &storedProfile());
    for (auto _ : state) {
        auto data = std::make_unique<WexaData>();
        Codec::Read(*typeSlot<WexaData>, data.get(), stored);
        state.PauseTiming();
        data.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(readProfile)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Mirk
