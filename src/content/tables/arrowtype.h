// The kinds of arrows. Their numbers are places in the arrow table, and stand in players' files.
#pragma once

namespace Mirk {

enum class ArrowType : int { Normal, Explosive, Electric, Fire, ArmorPiercing, Frozen, Spade };
constexpr int arrowTypes = 7;

}  // namespace Mirk
