#include "persistence/records/wexadata.h"

namespace Mirk {

// No saved profile is without its version, which stands at the beginning of the file; since version 10 each has its maps and
// its arrows, which stand near the end.
bool WexaData::IsWhole() const { return Version > 0 && (Version < 10 || (MapSettings.size() >= 4 && !Arrows.empty())); }

}  // namespace Mirk
