#include "persistence/json/jsonserializer.h"
#include "persistence/json/jsonmapper.h"

namespace Mirk {

Bytes JsonForm::SerializeObject(const Type& type, const void* object) const {
    std::string text = JsonMapper::ToJson(type, object);
    return {text.begin(), text.end()};
}
void JsonForm::DeserializeObject(const Type& type, void* into, std::span<const uint8_t> bytes) const {
    if (!JsonMapper::ToObject({reinterpret_cast<const char*>(bytes.data()), bytes.size()}, type, into)) throw JsonException("There is no JSON");
}

bool EngineJsonSerializer::IsSerializable(const Type& type) const {
    return std::ranges::any_of(type.interfaces, [](auto& i) { return i.first == &typeSlot<IEngineJsonSerializable>; });
}

}  // namespace Mirk
