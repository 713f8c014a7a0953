/*
 * Admits only types listed in storedTypes to the codec. Writing and reading both pass check first,
 * which throws for a type outside the list; TryLoad runs the same reading inside guarded.
 */
#include "persistence/binary/byteserializer.h"
#include <algorithm>
#include <stdexcept>
#include "engine/core/log.h"
#include "persistence/binary/codec.h"
#include "persistence/binary/storedtypes.h"

namespace Mirk {
namespace {
void check(const Type& type) {
    if (ByteSerializer::GetKey(type) < 0) throw std::logic_error(std::string(type.name) + " is no stored type");
}
}  // namespace

int ByteSerializer::GetKey(const Type& type) {
    // Looked up by name; the key is the position, so reordering the list changes the keys.
    auto found = std::ranges::find(storedTypes, type.name);
    return found == storedTypes.end() ? -1 : int(found - storedTypes.begin());
}

Bytes ByteSerializer::SerializeObject(const Type& type, const void* object) const {
    check(type);
    return Codec::Write(type, object);
}
void ByteSerializer::DeserializeObject(const Type& type, void* into, std::span<const uint8_t> bytes) const {
    check(type);
    Codec::Read(type, into, bytes);
}
bool ByteSerializer::TryLoad(const Type& type, void* into, std::span<const uint8_t> bytes) const {
    // Empty bytes give false before anything is read, and the object stays as it was. After a
    // failed read it may be half filled.
    return !bytes.empty() && guarded("reading stored bytes", [&] { DeserializeObject(type, into, bytes); });
}

}  // namespace Mirk
