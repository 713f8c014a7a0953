// The store of saved objects: one object for each class, loaded on first use, the same for everybody, and written back on
// request and whenever the game goes into the background. Each has a file of its own, Documents/<name of the type>.
//
//   auto device = StorageManager::Data<DeviceData>();
//   device->m_Language = 15;
//   StorageManager::Save<DeviceData>();
#pragma once
#include <memory>
#include <string>
#include "engine/core/event.h"
#include "persistence/storage/hooks.h"
#include "persistence/storage/serializer.h"

namespace Mirk {

class StorageManager {
public:
    static void Init();  // from now on all is saved when the game goes into the background

    template <class T> static std::shared_ptr<T> Data() { return std::static_pointer_cast<T>(data(stored<T>)); }
    template <class T> static bool Save() { return save(stored<T>); }
    // Puts another object in the place of the present one.
    template <class T> static void Set(std::shared_ptr<T> value, bool forceSave) { set(stored<T>, std::move(value), forceSave); }
    template <class T> static void Clear() { clear(stored<T>); }  // the next use makes a new object
    template <class T> static std::shared_ptr<T> NewClass() { return std::static_pointer_cast<T>(newClass(stored<T>)); }  // isn't kept
    template <class T> static bool HasLocalSave() { return hasFile(*typeSlot<T>); }

    static bool SaveAll();   // false: one of them couldn't be written
    static inline Event<const Type&> OnSaved;
    static inline Event<> OnSaveFailed;  // the object is as it was, and the next save tries again
    static void ClearAll();  // forgets all objects; the files stay

    static const ISerializer& GetSerializerForType(const Type& type);
    static const ISerializer& GetSerializerFromVersion(uint8_t version);  // of bytes that say their form beside them, such as a backup
    static std::string GetFileName(const Type& type);

private:
    enum class Moment { Created, ReBuilt, Upgraded, Saved, Loaded, Invalidated };
    struct Stored {  // what the store knows of a class
        Type* const* type;
        std::shared_ptr<void> (*make)();
        void (*tell)(void* object, Moment moment);
        bool (*isWhole)(const void* object);  // null: the object can't tell
    };
    template <class T>
    static void tell(void* object, Moment moment) {
        T& t = *static_cast<T*>(object);
        if constexpr (std::is_base_of_v<IOnCreateNew, T>) if (moment == Moment::Created) t.OnCreateNew();
        if constexpr (std::is_base_of_v<IOnReBuild, T>) if (moment == Moment::ReBuilt) t.OnReBuild();
        if constexpr (std::is_base_of_v<SyncableObject, T>) if (moment == Moment::Upgraded) t.OnUpgrade();
        if constexpr (std::is_base_of_v<ISyncableObject, T>) if (moment == Moment::Saved) t.SetTimeStamp(timeStamp());
        if constexpr (std::is_base_of_v<IOnSave, T>) if (moment == Moment::Saved) t.OnSave();
        if constexpr (std::is_base_of_v<IOnLoaded, T>) if (moment == Moment::Loaded) t.OnLoaded();
        if constexpr (std::is_base_of_v<IOnInvalidate, T>) if (moment == Moment::Invalidated) t.OnInvalidate();
    }
    template <class T>
    static constexpr auto isWhole() -> bool (*)(const void*) {
        if constexpr (std::is_base_of_v<ICanBeCutOff, T>) return [](const void* object) { return static_cast<const T*>(object)->IsWhole(); };
        else return nullptr;
    }
    template <class T>
    static constexpr Stored stored{&typeSlot<T>, []() -> std::shared_ptr<void> { return std::make_shared<T>(); }, tell<T>, isWhole<T>()};

    static std::shared_ptr<void> data(const Stored& stored);
    static std::shared_ptr<void> load(const Stored& stored);
    static std::shared_ptr<void> newClass(const Stored& stored);
    static void set(const Stored& stored, std::shared_ptr<void> value, bool forceSave);
    static void clear(const Stored& stored);
    static bool save(const Stored& stored);
    static bool write(const Stored& stored);
    static bool hasFile(const Type& type);
    static const std::string& timeStamp();
    struct State;
    static State& state();
};

}  // namespace Mirk
