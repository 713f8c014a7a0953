/*
 * Keeps one live object for each stored type, loads it on first use, and writes it back on request
 * or when the game is paused. data() returns the object of an entry or has load() make it from the
 * file; save() and SaveAll() both end in write(). The entries and the time stamp are shared state,
 * so stamp() has to run before write() for the files to carry the current time.
 */
#include "persistence/storage/storagemanager.h"
#include <stdexcept>
#include "app/routines/coroutinehandler.h"
#include "engine/core/clock.h"
#include "foundation/files/pathhelper.h"
#include "foundation/lists/dictionary.h"
#include "persistence/binary/byteserializer.h"
#include "persistence/json/jsonserializer.h"
#include "persistence/storage/savedfile.h"
#include "persistence/storage/seal.h"

namespace Mirk {

struct StorageManager::State {
    struct Entry {
        std::shared_ptr<void> object;
        bool loading = false;
    };
    Dictionary<const Stored*, Entry> entries;
    std::string timeStamp;  // shared by all that is saved together
    Subscription paused;

    void stamp() { timeStamp = formatDate(utcNow(), "yyyyMMddHHmmss"); }
};
StorageManager::State& StorageManager::state() {
    // Made on first use and never destroyed, so it can still be used while the program shuts down.
    static auto* state = new State;
    return *state;
}
const std::string& StorageManager::timeStamp() { return state().timeStamp; }

void StorageManager::Init() {
    state().paused = CoroutineHandler::OnApplicationPauseEvent.add([](bool paused) {
        if (paused) SaveAll();
    });
}

static const ISerializer& firstSerializer(auto test) {  // else the last one, which takes every type
    for (const ISerializer* s : {static_cast<const ISerializer*>(&ByteSerializer::Instance()), static_cast<const ISerializer*>(&EngineJsonSerializer::Instance())})
        if (test(*s)) return *s;
    return JsonSerializer::Instance();
}
const ISerializer& StorageManager::GetSerializerForType(const Type& type) {
    return firstSerializer([&](auto& s) { return s.IsSerializable(type); });
}
const ISerializer& StorageManager::GetSerializerFromVersion(uint8_t version) {
    // A version that neither of the first two forms has leads to JsonSerializer, not to an error.
    return firstSerializer([&](auto& s) { return s.VersionNumber() == version; });
}
std::string StorageManager::GetFileName(const Type& type) { return PathHelper::Documents() + std::string(type.name); }
bool StorageManager::hasFile(const Type& type) { return SavedFile(GetFileName(type)).Exists(); }

std::shared_ptr<void> StorageManager::data(const Stored& stored) {
    // This reference is held while load() runs, which may add entries for other objects;
    // Dictionary has to leave existing entries where they are.
    auto& entry = state().entries[&stored];
    if (entry.object) return entry.object;
    // An object that asks for itself while it is being loaded would never be finished.
    if (std::exchange(entry.loading, true)) throw std::logic_error(std::string((*stored.type)->name) + " needs itself to be loaded");
    // Clears the flag on an exception too. Otherwise one failed load would make each later try
    // look like an object that needs itself.
    struct Done {
        bool& loading;
        ~Done() { loading = false; }
    } done{entry.loading};
    return entry.object = load(stored);
}

// A text that has changed is mostly none any more; a number or a key would just be another one.
static bool hasSeal(const Type& type) { return ByteSerializer::Instance().IsSerializable(type); }

std::shared_ptr<void> StorageManager::load(const Stored& stored) {
    const Type& type = **stored.type;
    std::shared_ptr<void> object, damaged;
    bool whole = SavedFile(GetFileName(type)).Read([&](const Bytes& bytes) {
        // Read may call this twice, for the file and for the one before it. Each try gets a fresh
        // object, so nothing of a bad file is left in the next.
        object = stored.make();
        GetSerializerForType(type).DeserializeObject(type, object.get(), bytes);
        if (!(hasSeal(type) && Seal::IsBroken(bytes)) && (!stored.isWhole || stored.isWhole(object.get()))) return true;
        log::warning("a part of " + std::string(type.name) + " is missing or damaged");
        // The newer file comes first, so its object is the one kept. If that file is cut off and
        // the older one throws, object holds the half-read older one, and damaged still has the
        // newer progress.
        if (!damaged) damaged = object;
        return false;
    });
    if (!whole) object = damaged ? damaged : newClass(stored);  // better than nothing
    // A new object gets these two moments as well, after Created. It isn't in its entry yet, so a
    // handler that asks data() for it meets the exception there.
    stored.tell(object.get(), Moment::ReBuilt);
    stored.tell(object.get(), Moment::Upgraded);
    return object;
}

std::shared_ptr<void> StorageManager::newClass(const Stored& stored) {
    auto made = stored.make();
    stored.tell(made.get(), Moment::Created);
    return made;
}

void StorageManager::set(const Stored& stored, std::shared_ptr<void> value, bool forceSave) {
    auto& present = state().entries[&stored].object;
    bool replaces = present != nullptr;
    // The old object is told while it is still in place, the new one only after it has taken over.
    // A first value replaces nothing and hears neither Loaded nor ReBuilt.
    if (replaces) stored.tell(present.get(), Moment::Invalidated);
    present = value;
    if (replaces) {
        stored.tell(value.get(), Moment::Loaded);
        stored.tell(value.get(), Moment::ReBuilt);
    }
    if (forceSave) save(stored);
}

void StorageManager::clear(const Stored& stored) {
    if (auto& present = state().entries[&stored].object) {
        stored.tell(present.get(), Moment::Invalidated);
        present.reset();
    }
    // Empty bytes make SavedFile remove the previous copy too, so the next use starts with a new
    // object.
    SavedFile(GetFileName(**stored.type)).Write({});
}

bool StorageManager::save(const Stored& stored) {
    // Loads the object if need be, since write() counts an absent one as a failure.
    data(stored);
    state().stamp();
    return write(stored);
}
bool StorageManager::SaveAll() {
    std::vector<const Stored*> all;  // whoever is saved may load further objects
    for (auto& [stored, entry] : state().entries)
        if (entry.object) all.push_back(stored);
    if (all.empty()) return true;
    state().stamp();
    bool good = true;
    // The &= still calls write() after a failure, so one bad file doesn't keep the others from
    // being saved.
    for (auto* stored : all) good &= write(*stored);
    return good;
}
bool StorageManager::write(const Stored& stored) {
    const Type& type = **stored.type;
    bool good = false;
    guarded("saving", [&] {
        auto object = state().entries[&stored].object;
        if (!object) return;
        // Told before the bytes are made, so that what the object changes now gets into the file.
        // The seal comes last because it covers all the bytes.
        stored.tell(object.get(), Moment::Saved);
        Bytes bytes = GetSerializerForType(type).SerializeObject(type, object.get());
        if (hasSeal(type)) Seal::Put(bytes);
        good = SavedFile(GetFileName(type)).Write(bytes);
    });
    good ? OnSaved(type) : OnSaveFailed();
    return good;
}

void StorageManager::ClearAll() {
    // Only the objects in memory are dropped. Their files stay, and the next use reads them again.
    for (auto& [stored, entry] : state().entries)
        if (entry.object) stored->tell(entry.object.get(), Moment::Invalidated);
    state().entries.Clear();
}

}  // namespace Mirk
