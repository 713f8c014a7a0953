// What writer and reader of the tagged binary format share.
#pragma once
#include "engine/core/type.h"

namespace Mirk::Codec {

// The lower three bits of a tag: how its value is written, so that unknown fields can be passed over.
enum class WireType : uint8_t { Variant = 0, Fixed64 = 1, Length = 2, Fixed32 = 5 };

inline WireType wireOf(const engine::ValueType& type) {
    using engine::Kind;
    switch (type.kind) {
    case Kind::Bool: case Kind::Int32: case Kind::Int64: return WireType::Variant;
    case Kind::Float: return WireType::Fixed32;
    case Kind::Maybe: return wireOf(*type.element);
    default: return WireType::Length;
    }
}

// A class with subclasses shares its field numbers with them: one of them is written as a part inside it. This is the class
// that holds the part, for itself and for its subclasses; null for all others.
const engine::Type* rootOf(const engine::Type& type);

}  // namespace Mirk::Codec
