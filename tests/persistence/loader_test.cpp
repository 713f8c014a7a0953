/*
 * Puts table files into a test folder and checks what the tables' shared instances then hold. An
 * instance is read at the first call of Instance and kept, so a changed file shows after
 * RecacheInstance or, for the engine's JSON table, after a save. A table can lie in the asset
 * folder or in a replacement file outside it, which goes first as long as it can be read.
 * PathDatabase adds up its rows after loading, so its sum tells which file was taken.
 */
#include "foundation/files/filehelper.h"
#include "persistence/storage/jsonloader.h"
#include "persistence/stored.h"

namespace Mirk {
namespace {

// Goes under the name of a stored type that this layer doesn't have.
class PathDatabase : public ByteLoader<PathDatabase> {
public:
    std::vector<int32_t> Paths;
    int32_t sum = 0;
    // Paths alone is described, so sum stays out of the file and a newly read table starts adding
    // from 0.
    static void describe(Types& types) { auto d = types.add<PathDatabase>("PathDatabase"); STORED(d, 1, Paths); }

protected:
    void OnAfterLoad() override {
        for (int path : Paths) sum += path;
    }
};

class Credits : public JsonLoader<Credits> {
public:
    std::vector<std::string> Names;
    static void describe(Types& types) { auto d = types.add<Credits>("Credits"); FIELD(d, Names); }
};

class Recipes : public EngineJsonLoader<Recipes> {
public:
    std::vector<std::string> Names;
    static void describe(Types& types) { auto d = types.add<Recipes>("Recipes"); FIELD(d, Names); }
};

class Loaders : public Stored {
protected:
    Loaders() {
        describe<PathDatabase, Credits, Recipes>();
        PathDatabase::RecacheInstance();
        std::filesystem::create_directories(file("assets/Generated"));
        Resources::setFolder(file("assets"));
    }
    static Bytes with(std::vector<int32_t> paths) {
        PathDatabase table;
        table.Paths = std::move(paths);
        return ByteSerializer::Instance().SerializeObject(*typeSlot<PathDatabase>, &table);
    }
};

TEST_F(Loaders, AReplacementGoesFirstUnlessItIsDamaged) {
    Logged logged;
    // The failure isn't remembered: once the file exists, the next call reads it.
    EXPECT_THROW(PathDatabase::Instance(), std::runtime_error);  // nothing there
    FileHelper::WriteAllBytes(file("assets/Generated/PathDatabase_bs"), with({1, 2}));
    EXPECT_EQ(PathDatabase::Instance().sum, 3);
    FileHelper::WriteAllBytes(file("assets/Generated/PathDatabase_bs"), with({1}));
    EXPECT_EQ(PathDatabase::Instance().sum, 3);  // read only once

    std::string replacement = file("PathDatabase_bs.bytes");
    FileHelper::WriteAllBytes(replacement, with({5, 6}));
    PathDatabase::RecacheInstance();
    EXPECT_EQ(PathDatabase::Instance().sum, 11);

    // These bytes can't be read as a table, so the asset written last counts again, and its single
    // row gives 1. The log has to name the file that was passed over.
    FileHelper::WriteAllBytes(replacement, Bytes{0x0A, 3, 2, 7});
    PathDatabase::RecacheInstance();
    EXPECT_EQ(PathDatabase::Instance().sum, 1);
    EXPECT_NE(logged.text.find(replacement), std::string::npos);

    // The assignment leaves sum at 1. The 15 = 7 + 8 can come only from reading the saved file and
    // running the hook.
    PathDatabase::Instance().Paths = {7, 8};
    EXPECT_TRUE(PathDatabase::SavePersistentFile());  // takes the damaged one's place
    PathDatabase::RecacheInstance();
    EXPECT_EQ(PathDatabase::Instance().sum, 15);

    // With the replacement unreadable too, a damaged asset has nothing left to fall back on.
    FileHelper::WriteAllBytes(replacement, {});
    for (const Bytes& damaged : {Bytes{0x0A, 3, 2, 7}, Bytes{}}) {  // an empty one isn't a table without rows
        FileHelper::WriteAllBytes(file("assets/Generated/PathDatabase_bs"), damaged);
        PathDatabase::RecacheInstance();
        EXPECT_THROW(PathDatabase::Instance(), std::runtime_error);
    }
}

TEST_F(Loaders, TablesCanBeTexts) {
    // The reader has to accept single quotes and comments, which strict JSON forbids.
    FileHelper::WriteAllText(file("assets/Credits_json"), "{'Names': ['Ada', 'Ben'] /* more to come */}");
    EXPECT_EQ(Credits::Instance().Names, (std::vector<std::string>{"Ada", "Ben"}));

    // An empty object is a valid table, which gives Instance something to fill.
    FileHelper::WriteAllText(file("assets/Generated/Recipes_bs"), "{}");
    Recipes::Instance().Names = {"soup"};
    EXPECT_TRUE(Recipes::SavePersistentFile());
    EXPECT_EQ(FileHelper::ReadAllText(file("Recipes_bs.bytes")), "\n{\n \"Names\": [\n  \"soup\"\n ]\n}");
    // No RecacheInstance follows the save, yet this text is read: a save mustn't leave the old
    // rows in the cache.
    FileHelper::WriteAllText(file("Recipes_bs.bytes"), "{'Names': ['stew']}");  // by hand
    EXPECT_EQ(Recipes::Instance().Names, (std::vector<std::string>{"stew"}));
}

}  // namespace
}  // namespace Mirk
