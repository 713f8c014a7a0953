// Any text as JSON: it is refused, or what was read is written and read again without a change.
#include <cstdlib>
#include "engine/core/values.h"
#include "persistence/json/jsondata.h"
#include "persistence/json/jsonmapper.h"
#include "persistence/records/types.h"
#include "persistence/records/wexadata.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    // Runs on the first input only; the descriptions then serve all later ones.
    static const bool described = [] {
        engine::Types types;
        engine::describeValues(types);
        Mirk::describeRecords(types);
        return true;
    }();
    (void)described;
    std::string_view text(reinterpret_cast<const char*>(data), size);
    try {
        if (auto profile = Mirk::JSONExtension::FromJsonString<Mirk::WexaData>(text)) Mirk::JSONExtension::ToJson(*profile);
    } catch (const Mirk::JsonException&) {}
    Mirk::JsonData any;
    try {
        any = Mirk::JsonData::Parse(text);
    } catch (const Mirk::JsonException&) {
        return 0;
    }
    // Nothing was read, so there is nothing to write.
    if (any.GetJsonType() == Mirk::JsonType::None) return 0;
    std::string written = any.ToJson();
    // The two written texts are compared, not the input, whose spacing may differ. This parse
    // stands outside the try: if our own output is refused, the exception ends the run as a
    // failure.
    if (Mirk::JsonData::Parse(written).ToJson() != written) abort();
    return 0;
}
