// A settings asset: one object of described values for the whole process, read from settings/<type name>.xml on first use.
// Without such a file it holds the declared defaults, but a player's game ends; a damaged one throws.
#pragma once
#include "engine/scene/settings.h"
#include "foundation/mirk.h"

namespace Mirk {

template <class T>
class ScriptableObjectBase : public Settings<T> {
public:
    static T& Instance() {
        if (!instance_) instance_ = CreateOrLoad();
        return *instance_;
    }
    static void SetInstance(Asset<T> asset) { instance_ = asset; }
    static void Preload() { Instance(); }
    static bool EngineObjectExists() { return bool(Resources::find<T>(typeSlot<T>->name)); }

private:
    static Asset<T> CreateOrLoad() {
        auto found = Resources::load<T>(typeSlot<T>->name);
        return found ? found : Asset<T>(std::make_shared<T>());
    }
    static inline Asset<T> instance_;
};

}  // namespace Mirk
