// The manifest of pictures: an entry for each that the build has drawn, under its own name, and the other names that the source lists.
#pragma once
#include "persistence/records/bundle.h"
#include "tables/source.h"

namespace tools {

// measures: the build's list of pictures with their sizes.
MirkBundleManifest manifest(const Source& source, const std::string& measures);

}  // namespace tools
