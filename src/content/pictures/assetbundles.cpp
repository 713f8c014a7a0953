/*
 * Finds the manifest entry for a reference by GUID and file id. The first lookup reads the
 * manifest and builds an index over it; later ones use that until Forget drops it. A reference
 * without a GUID gives null silently, an unknown one gives null and a log line.
 */
#include "content/pictures/assetbundles.h"
#include <map>
#include <memory>
#include "engine/core/log.h"
#include "persistence/storage/loader.h"

namespace Mirk {
namespace {

// The index points into table and its strings, so table must stay unchanged as long as entries is
// used.
struct Manifest {
    MirkBundleManifest table;
    std::map<std::pair<std::string_view, int64_t>, const MirkBundleManifestEntry*> entries;

    Manifest() {
        fillFromPackage(*typeSlot<MirkBundleManifest>, {ByteSerializer::Instance(), "Generated/", "_bs", ""}, &table);
        for (auto& entry : table.Entries)
            if (entry.GUID && entry.Path && entry.Path->find("..") == std::string::npos)  // nothing outside the game's own folder
                entries.emplace(std::pair(std::string_view(*entry.GUID), entry.FileID), &entry);
    }
};
std::unique_ptr<Manifest>& manifest() {
    static auto* manifest = new std::unique_ptr<Manifest>;
    return *manifest;
}

}  // namespace

const MirkBundleManifestEntry* AssetBundles::GetManifestEntry(const MirkBundleObject& object) {
    if (IsEmpty(object)) return nullptr;
    if (!manifest()) manifest() = std::make_unique<Manifest>();
    auto& entries = manifest()->entries;
    auto found = entries.find({*object.GUID, object.FileID});
    if (found != entries.end()) return found->second;
    log::error("Key not found: " + *object.GUID + " fileid: " + std::to_string(object.FileID));
    return nullptr;
}
// Entries handed out before this are no longer valid.
void AssetBundles::Forget() { manifest().reset(); }

}  // namespace Mirk
