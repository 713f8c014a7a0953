// Any text as a pattern for numbers, texts and dates: translators write them, so none may do harm.
#include "engine/core/clock.h"
#include "engine/core/format.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    std::string_view text(reinterpret_cast<const char*>(data), size);
    engine::format(engine::Culture::of("de"), text, 7, -2.5f, 1e300, "words", INT64_MIN);
    engine::formatDate(engine::DateTime{2024, 2, 29, 23, 59, 59}.ticks(), text);
    engine::parseDate(text, "yyyyMMddHHmmss");
    engine::parseDate("20240229235959", text);
    return 0;
}
