// JSON is read and written within a factor of two of a well-known library, here in the same run on the same text.
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include "persistence/json/jsondata.h"
#include "persistence/json/jsonmapper.h"
#include "persistence/profile.h"

namespace Mirk {
namespace {

// Reads and writes one and the same JSON text in three ways: as typed records, as loose JsonData
// values, and with RapidJSON as the measure for both. The text is made once from the stored
// profile, and finish() turns the rounds into bytes per second, so the six results can be compared
// directly.
const std::string& text() {
    static const std::string text = JSONExtension::ToJson(storedProfile());
    return text;
}
// Writers count the size of this text too, not of their own output: 100 rounds of 60,000 bytes are
// 6,000,000 for each way.
void finish(benchmark::State& state) { state.SetBytesProcessed(int64_t(state.iterations() * text().size())); }

void readRecords(benchmark::State& state) {
    // Makes the text before the clock runs, or the first round would pay for writing it.
    text();
    for (auto _ : state) benchmark::DoNotOptimize(JSONExtension::FromJsonString<WexaData>(text()));
    finish(state);
}
void readValues(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(JsonData::Parse(text()));
    finish(state);
}
void readRapidjson(benchmark::State& state) {
    for (auto _ : state) {
        // A new document each round, so that getting and freeing its memory counts, as it does for
        // the values above.
        rapidjson::Document document;
        document.Parse(text().data(), text().size());
        benchmark::DoNotOptimize(document);
    }
    finish(state);
}
BENCHMARK(readRecords);
BENCHMARK(readValues);
BENCHMARK(readRapidjson);

void writeRecords(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(JSONExtension::ToJson(storedProfile()));
    finish(state);
}
void writeValues(benchmark::State& state) {
    // Parsed outside the loop: just the writing is measured.
    JsonData data = JsonData::Parse(text());
    for (auto _ : state) benchmark::DoNotOptimize(data.ToJson());
    finish(state);
}
void writeRapidjson(benchmark::State& state) {
    rapidjson::Document document;
    document.Parse(text().data(), text().size());
    for (auto _ : state) {
        rapidjson::StringBuffer out;
        rapidjson::Writer<rapidjson::StringBuffer> writer(out);
        document.Accept(writer);
        benchmark::DoNotOptimize(out);
    }
    finish(state);
}
BENCHMARK(writeRecords);
BENCHMARK(writeValues);
BENCHMARK(writeRapidjson);

}  // namespace
}  // namespace Mirk
