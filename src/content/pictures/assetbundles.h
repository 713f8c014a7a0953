// AssetBundles: from a reference to its picture. The manifest names every picture that the game has, and some more names that stand
// for one of them: those under which tables and players' files know the bows and the days. The build checks that no table names a
// picture that isn't there; while playing, such a one is told and shows nothing.
//
//   Asset<Texture> picture = AssetBundles::LoadAsset<Texture>(item.Image);
#pragma once
#include "engine/core/resource.h"
#include "foundation/mirk.h"
#include "persistence/records/bundle.h"

namespace Mirk {

class AssetBundles {
public:
    static const MirkBundleManifestEntry* GetManifestEntry(const MirkBundleObject& object);  // null: there is none
    static bool IsValid(const MirkBundleObject& object) { return !IsEmpty(object) && GetManifestEntry(object); }
    static bool IsEmpty(const MirkBundleObject& object) { return !object.GUID || object.GUID->empty(); }

    template <class T>
    static Asset<T> LoadAsset(const MirkBundleObject& object) {
        auto* entry = GetManifestEntry(object);
        return entry ? Resources::load<T>(*entry->Path) : Asset<T>();
    }
    static void Forget();  // the manifest is read anew: for who has changed it
};

}  // namespace Mirk
