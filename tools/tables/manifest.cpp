/*
 * Builds the manifest in two passes over one map of known names. The first makes an entry for each
 * picture in the build's list, and the second copies such entries under the other names that the
 * source gives. The order matters, since a row can only refer to a picture that is already known.
 */
#include "tables/manifest.h"
#include <map>
#include <sstream>

namespace tools {
namespace {

// A picture that is stretched as a whole, with its pivot in the middle.
MirkBundleManifestEntry picture(const std::string& name, std::istringstream& words) {
    MirkBundleManifestEntry entry;
    entry.GUID = entry.Path = name;
    entry.FileID = MirkBundleObject::DefaultFileID;
    entry.LoadType = MirkBundleLoadType::Assetbundle;
    auto sprite = std::make_shared<MirkBundleManifestSpriteEntry>();
    words >> sprite->rect.width >> sprite->rect.height;
    engine::vec4 b(0);
    // The second and fourth numbers change places: 1 2 3 4 becomes 1, 4, 3, 2. Unless all four are
    // there, the border stays as it was.
    if (words >> b.x >> b.y >> b.z >> b.w) sprite->border = {b.x, b.w, b.z, b.y};
    sprite->textureRect = sprite->rect;
    sprite->pivot = {sprite->rect.width / 2, sprite->rect.height / 2};
    sprite->pixelsPerUnit = 100;
    entry.Sprite = std::move(sprite);
    return entry;
}

}  // namespace

MirkBundleManifest manifest(const Source& source, const std::string& measures) {
    MirkBundleManifest table;
    std::map<std::string, MirkBundleManifestEntry> known;
    std::istringstream lines(readFile(measures));
    for (std::string line, name; std::getline(lines, line);) {
        std::istringstream words(line);
        if (words >> name) table.Entries.push_back(known[name] = picture(name, words));
    }
    for (auto row : source.rows("Entries")) {
        std::string name = row.attribute("GUID").value(), path = row.attribute("Path").value();
        source.must(!name.empty(), row, "needs a name");
        source.must(known.contains(path), row, "there is no picture " + path);
        int count = row.attribute("Count").as_int();
        // Without a Count there is one entry under the plain name. A Count of 3 makes name1, name2
        // and name3, and a Count of 1 makes name1.
        for (int i = 0; i < std::max(count, 1); ++i) {
            MirkBundleManifestEntry entry = known[path];
            entry.GUID = count ? name + std::to_string(i + 1) : name;
            // A name that is already taken is passed over, so a drawn picture wins over a row. New
            // names become known too, and a later row may refer to them; the copied Path still
            // leads to the drawn picture.
            if (known.emplace(*entry.GUID, entry).second) table.Entries.push_back(entry);
        }
    }
    return table;
}

}  // namespace tools
