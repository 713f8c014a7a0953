// Data tables that are kept as JSON text, for those that people write by hand.
#pragma once
#include "persistence/json/jsonmapper.h"
#include "persistence/json/jsonserializer.h"
#include "persistence/storage/loader.h"

namespace Mirk {

template <class T>
class EngineJsonLoader : public Loader<T> {  // Generated/<Type>_bs, replaced by Documents/<Type>_bs.bytes
public:
    static TableForm Form() { return {EngineJsonSerializer::Instance(), "Generated/", "_bs", ".bytes"}; }
    static bool SavePersistentFile() {  // in readable lines; the next use reads them
        const std::string lines = JSONExtension::ToJsonPretty(Loader<T>::Instance());
        bool saved = writeToDocuments(*typeSlot<T>, Form(), {reinterpret_cast<const uint8_t*>(lines.data()), lines.size()});
        if (saved) Loader<T>::RecacheInstance();
        return saved;
    }
};

template <class T>
class JsonLoader : public Loader<T> {  // <Type>_json; it can't be replaced
public:
    static TableForm Form() { return {JsonSerializer::Instance(), "", "_json", ""}; }
    std::string Name() const override { return LoadingHandler::LoadingText(); }
    static bool SavePersistentFile() = delete;
};

}  // namespace Mirk
