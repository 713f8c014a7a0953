// References to packaged pictures and sounds, and the manifest that says where each of them lies.
#pragma once
#include "engine/core/math.h"
#include "persistence/records/records.h"

namespace Mirk {

// One asset: a GUID and a file id inside it. The bundle's own id takes no part in comparisons.
class MirkBundleObject {
public:
    MirkBundleObject() = default;
    MirkBundleObject(std::string guid, int64_t fileID = DefaultFileID) : GUID(std::move(guid)), FileID(fileID) {}
    bool operator==(const MirkBundleObject& other) const { return GUID == other.GUID && FileID == other.FileID; }

    static constexpr int64_t DefaultFileID = 21300000;
    MaybeText GUID;
    int64_t FileID = DefaultFileID;
    int32_t BundleID = 0;
};

enum class MirkBundleObjectType : int32_t { FastTexture, Audio };
enum class MirkBundleLoadType : int32_t { Resources, StreamingAssets, Assetbundle, Documents };
enum class TextureLoadType : int32_t { Texture, Normal };

// A sprite's geometry: rectangles and border in pixels, vertices in units around the pivot.
class MirkBundleManifestSpriteEntry {
public:
    Rect rect, textureRect;
    vec2 pivot{0};
    float pixelsPerUnit = 0;
    int32_t extrude = 0;
    int32_t meshType = 0;  // 0: the full rectangle, 1: tight
    vec4 border{0};        // left, bottom, right, top
    std::optional<std::vector<vec3>> vertices;
    std::optional<std::vector<int32_t>> triangles;
};

class MirkBundleManifestEntry {
public:
    uint64_t TimeCreated = 0;
    MaybeText GUID;
    int64_t FileID = 0;
    MirkBundleObjectType ObjectType{};
    MirkBundleLoadType LoadType{};
    Mirk::TextureLoadType TextureLoadType{};
    MaybeText Path;
    std::shared_ptr<MirkBundleManifestSpriteEntry> Sprite;
    std::optional<std::vector<std::string>> Labels;
};

class MirkBundleManifest {
public:
    std::vector<MirkBundleManifestEntry> Entries;
};

}  // namespace Mirk
