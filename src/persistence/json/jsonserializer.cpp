/*
 * Turns a record into the bytes of its JSON text, and fills a record that the caller has already
 * made from such bytes; empty bytes end in a JsonException. Both forms share this and differ in
 * version number and in the types they take.
 */
#include "persistence/json/jsonserializer.h"
#include "persistence/json/jsonmapper.h"

namespace Mirk {

Bytes JsonForm::SerializeObject(const Type& type, const void* object) const {
    JsonWriter writer;
    JsonMapper::ToJson(type, object, writer);
    return {writer.ToString().begin(), writer.ToString().end()};
}
void JsonForm::DeserializeObject(const Type& type, void* into, std::span<const uint8_t> bytes) const {
    JsonReader reader({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    if (!JsonMapper::ToObject(reader, type, into)) throw JsonException("There is no JSON");
}

bool EngineJsonSerializer::IsSerializable(const Type& type) const {
    return type.implements<IEngineJsonSerializable>();
}

}  // namespace Mirk
