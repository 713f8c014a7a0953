// Data tables: one object for each type, read once from what is packaged with the game. A file among the player's documents
// goes first, so that a table can be replaced without a new game.
//
//   class TrapDatabase : public ByteLoader<TrapDatabase> { public: std::vector<TrapData> Traps; ... };
//   TrapDatabase::Instance().Traps[kind]         // Generated/TrapDatabase_bs, or Documents/TrapDatabase_bs.bytes
#pragma once
#include "app/flow/loadinghandler.h"
#include "persistence/binary/byteserializer.h"

namespace Mirk {

struct TableForm {
    const ISerializer& serializer;
    std::string_view folder, ending;  // of the packaged file
    std::string_view replacement;     // what is added to the file's name among the documents; empty: it can't be replaced
};
// False: there is no such file, or it is damaged (that is logged).
bool fillFromDocuments(const Type& type, const TableForm& form, void* table);
// A missing or damaged one throws: the game can't do without.
void fillFromPackage(const Type& type, const TableForm& form, void* table);

// False: it couldn't be written (that is logged).
bool writeToDocuments(const Type& type, const TableForm& form, std::span<const uint8_t> table);

template <class T>
class Loader : public IPreloadSingleton {
public:
    virtual ~Loader() = default;

    static T& Instance() {
        if (!instance_) {
            auto table = std::make_unique<T>();
            if (!fillFromDocuments(*typeSlot<T>, T::Form(), table.get())) {
                table = std::make_unique<T>();
                if (T::InBuild) fillFromPackage(*typeSlot<T>, T::Form(), table.get());
            }
            Set(std::move(table));
        }
        return *instance_;
    }
    static void Set(std::unique_ptr<T> table) {
        instance_ = std::move(table);
        if (instance_) static_cast<Loader&>(*instance_).OnAfterLoad();
    }
    static void RecacheInstance() { instance_.reset(); }  // the next use reads it anew
    // Writes the table as it is now to the file that goes before the packaged one.
    static bool SavePersistentFile() {
        return writeToDocuments(*typeSlot<T>, T::Form(), T::Form().serializer.SerializeObject(*typeSlot<T>, &Instance()));
    }
    static constexpr bool InBuild = true;  // else it is empty, unless it lies among the documents

    void AsyncPreload(std::function<void()> onFinish) override { onFinish(); }
    std::string Name() const override { return "loading"; }

protected:
    virtual void OnAfterLoad() {}  // prepares what follows from the stored members

private:
    static inline std::unique_ptr<T> instance_;
};

template <class T>
class ByteLoader : public Loader<T> {
public:
    static TableForm Form() { return {ByteSerializer::Instance(), "Generated/", "_bs", ".bytes"}; }
};

}  // namespace Mirk
