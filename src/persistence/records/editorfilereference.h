// A file of the authoring project, as old tables name the templates of arrows' fields and of traps. Kept when a table is rewritten;
// the game itself goes by paths.
#pragma once
#include "persistence/records/records.h"

namespace Mirk {

class EditorFileReference {
public:
    MaybeText Name, Path, GUID;
    int64_t LocalIdentifier = 0;
    bool operator==(const EditorFileReference& other) const {  // whatever its name
        return GUID == other.GUID && Path == other.Path && LocalIdentifier == other.LocalIdentifier;
    }
};

}  // namespace Mirk
