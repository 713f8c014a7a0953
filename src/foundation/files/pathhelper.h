// Where the game keeps its own files.
#pragma once
#include "engine/device/folders.h"
#include "foundation/files/directoryhelper.h"
#include "foundation/mirk.h"

namespace Mirk::PathHelper {

// For saved objects and newer data tables; it is made when it is missing.
inline std::string Documents() {
    std::string folder = dataFolder() + "/Documents/";
    DirectoryHelper::CreateIfNotExists(folder);
    return folder;
}

}  // namespace Mirk::PathHelper
