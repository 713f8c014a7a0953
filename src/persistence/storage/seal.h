// A seal at the end of a saved file: without it, a flipped bit would mostly be read as some other value. It has the form of a last field
// (see binary/codec.h), so a game that doesn't know it passes over it. Older files have none, nor have copies on the cloud server, which
// sees to that itself.
#pragma once
#include "persistence/storage/serializer.h"

namespace Mirk::Seal {

constexpr int Field = 2004;  // no record may have one of that number

void Put(Bytes& bytes);
bool IsBroken(std::span<const uint8_t> bytes);  // there is one, and it was made for other bytes

}  // namespace Mirk::Seal
