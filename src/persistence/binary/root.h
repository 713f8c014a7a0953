// What writer and reader of the tagged binary format share.
#pragma once
#include "engine/core/type.h"

namespace Mirk::Codec {

// A class with subclasses shares its field numbers with them: one of them is written as a part inside it. This is the class
// that holds the part, for itself and for its subclasses; null for all others.
const engine::Type* rootOf(const engine::Type& type);

}  // namespace Mirk::Codec
