// Any bytes as stored records: they are refused, or what was read is written and read again without a change.
#include <cstdlib>
#include "engine/core/values.h"
#include "persistence/binary/codec.h"
#include "persistence/records/types.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static const std::vector<const engine::Type*> stored = [] {
        engine::Types types;
        engine::describeValues(types);
        Mirk::describeRecords(types);
        std::vector<const engine::Type*> all{engine::findType("WexaData")};
        for (auto* type : engine::allTypes())
            if (!type->stored.empty()) all.push_back(type);
        return all;
    }();
    if (!size) return 0;
    const engine::Type& type = *stored[data[0] % stored.size()];
    auto read = [&](std::span<const uint8_t> bytes) {
        std::shared_ptr<void> record(type.create(), type.destroy);
        Mirk::Codec::Read(type, record.get(), bytes);
        return Mirk::Codec::Write(type, record.get());
    };
    std::vector<uint8_t> written;
    try {
        written = read({data + 1, size - 1});
    } catch (const std::runtime_error&) {
        return 0;
    }
    written = read(written);  // a 0 that isn't stored has become what a new record holds there
    if (read(written) != written) abort();
    return 0;
}
