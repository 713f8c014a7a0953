#include "content/pictures/assetbundles.h"
#include <map>
#include <memory>
#include "engine/core/log.h"
#include "persistence/records/maps.h"
#include "persistence/storage/loader.h"

namespace Mirk {
namespace {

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
void AssetBundles::Forget() { manifest().reset(); }

MirkBundleObject AssetBundlesGenerated::Day(int map, int day) {
    static constexpr const char* maps[mapCount] = {"man", "dwarf", "elf", "graveyard"};
    static constexpr const char* edges[mapCount][2] = {  // the first and the last day are known by these names
        {"0a57e09a6e85478468547a0bd13614d2", "45206e2a776f9c342a4d4f9cbc12decf"}, {"f0455ef8f22687a4db291cd4e46b0445", "a10a2ad45f4a1f445aa2c243ec4a8fc8"},
        {"bf5d09d83a07e9242ab85784ef479c50", "1757e7bf865a23348ad086f404c472ff"}, {"654f24e19072eda48b768e9ad6fbf381", "a81b1ffd3d11fd741b2db784b66a6d19"}};
    if (map < 0 || map >= mapCount || day < 0 || day >= days) return {};
    if (day == 0 || day == days - 1) return std::string(edges[map][day != 0]);
    return std::string("days/") + maps[map] + "-" + std::to_string(day + 1);
}

}  // namespace Mirk
