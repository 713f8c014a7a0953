// The lists in which meshes are built: cleared and filled again, their memory stays.
#pragma once
#include "engine/core/math.h"
#include "foundation/mirk.h"
#include "foundation/lists/bufferedlist.h"

namespace Mirk {

using VaryingByteList = BufferedList<uint8_t>;
using VaryingUInt16List = BufferedList<uint16_t>;
using VaryingIntList = BufferedList<int32_t>;
using VaryingColorList = BufferedList<Color>;
using VaryingColor32List = BufferedList<Color32>;
using VaryingVector2List = BufferedList<vec2>;
using VaryingVector3List = BufferedList<vec3>;
using VaryingVector4List = BufferedList<vec4>;

}  // namespace Mirk
