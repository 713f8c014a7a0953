// The tagged binary format: every stored record is a row of fields, each a tag (number * 8 + kind) and a value, without any
// frame around the whole. What a record's fields are is told by its type's description; nothing here knows a single record.
//
//   number, flag        varint, left out when 0     list, set      length, count, elements without tags
//   float               4 bytes, left out when 0    text, record   length, bytes; left out only when missing
//
// Writer and reader are local to each call, so one may run inside the other.
#pragma once
#include <span>
#include <vector>
#include "engine/core/type.h"

namespace Mirk::Codec {

using engine::Type;

// Writes what the class itself declares, as the whole of a file. Throws where a part is of a class that isn't stored there.
std::vector<uint8_t> Write(const Type& type, const void* record);

// Fields that are there replace those of the record, all others stay. Throws where the bytes are damaged or cut off: the
// record is then half filled and no good.
void Read(const Type& type, void* record, std::span<const uint8_t> bytes);

}  // namespace Mirk::Codec
