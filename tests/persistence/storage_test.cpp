/*
 * Checks what StorageManager keeps, restores and reports when records are saved, cleared, damaged
 * or out of reach. Most tests save a Survivor, spoil its file or the `.previous` one beside it,
 * then drop the objects in memory so that the next Data() has to read the disk again. Survivor
 * writes each call it gets into one shared string, which shows the order of the calls. Two saves
 * are needed before there is an older file to fall back on, hence the many pairs of saveValue.
 */
#include <sys/resource.h>
#include "app/routines/coroutinehandler.h"
#include "engine/core/clock.h"
#include "foundation/files/filehelper.h"
#include "persistence/records/device.h"
#include "persistence/records/wexadata.h"
#include "persistence/storage/storagemanager.h"
#include "persistence/stored.h"

namespace Mirk {
namespace {

// Goes under the name of a stored type that this layer doesn't have, and writes down what the store tells it.
struct Survivor final : SyncableObject, IOnLoaded, ISyncableObject {
    int32_t value = 0;
    // Static, because the store drops and replaces Survivors while a test still wants to read what
    // they were told.
    static inline std::string told;
    // Runs inside OnReBuild, so a test can call the store while an object is still being made.
    static inline std::function<void()> meanwhile;
    void OnCreateNew() override { told += "created "; }
    void OnReBuild() override {
        told += "rebuilt ";
        if (meanwhile) meanwhile();
    }
    void OnUpgrade() override { told += "upgraded "; }
    void OnSave() override { told += "saved "; }
    void OnLoaded() override { told += "loaded "; }
    void OnInvalidate() override { told += "invalidated "; }
    void SetTimeStamp(const std::string& time) override { told += time + " "; }
    // The name given here is also the file name the tests use, file("SurvivalData").
    static void describe(Types& types) { auto d = types.add<Survivor>("SurvivalData"); STORED(d, 1, value); }
    // Hands over the record and empties it, so each check sees only the calls since the last one.
    static std::string take() { return std::exchange(told, ""); }
};

class Storage : public Stored {
protected:
    Storage() {
        describe<Survivor>();
        StorageManager::ClearAll();
        // ClearAll tells a Survivor it drops that it is invalidated, so the record is emptied
        // after it.
        Survivor::take();
    }
    ~Storage() override {
        StorageManager::ClearAll();
        // The hook is static and would otherwise still run in the next test.
        Survivor::meanwhile = nullptr;
    }
    static void saveValue(int value) {
        StorageManager::Data<Survivor>()->value = value;
        EXPECT_TRUE(StorageManager::Save<Survivor>());
    }
    // ClearAll drops only what is in memory. Data() then has to load from the files, as after a
    // new start of the program.
    static int valueAfterRestart() {
        StorageManager::ClearAll();
        return StorageManager::Data<Survivor>()->value;
    }
};

TEST_F(Storage, TellsObjectsOfTheirLife) {
    // This moment is the stamp 20240102030405 expected below.
    setClock(DateTime{2024, 1, 2, 3, 4, 5}.ticks());
    EXPECT_FALSE(StorageManager::HasLocalSave<Survivor>());
    EXPECT_TRUE(StorageManager::SaveAll());
    auto object = StorageManager::Data<Survivor>();
    EXPECT_EQ(StorageManager::Data<Survivor>(), object);
    EXPECT_EQ(Survivor::take(), "created rebuilt upgraded ");
    // Making an object writes no file; only a save does.
    EXPECT_FALSE(StorageManager::HasLocalSave<Survivor>());
    object->value = 5;
    EXPECT_TRUE(StorageManager::SaveAll());
    EXPECT_EQ(Survivor::take(), "20240102030405 saved ");
    EXPECT_EQ(valueAfterRestart(), 5);
    // A loaded object isn't told "created", and "loaded" is kept for objects handed in through
    // Set. The "invalidated" comes from the old object, which ClearAll dropped.
    EXPECT_EQ(Survivor::take(), "invalidated rebuilt upgraded ");

    // With true, the new object takes the place of the old one and is stamped and saved at once.
    // With false, below, it is told nothing, and after ClearAll there is no old one to be
    // invalidated.
    StorageManager::Set(std::make_shared<Survivor>(), true);
    EXPECT_EQ(Survivor::take(), "invalidated loaded rebuilt 20240102030405 saved ");
    StorageManager::ClearAll();
    Survivor::take();
    StorageManager::Set(std::make_shared<Survivor>(), false);
    EXPECT_EQ(Survivor::take(), "");

    StorageManager::ClearAll();
    // The hook asks for the very type that is being made. The store has to throw here instead of
    // going round in circles.
    Survivor::meanwhile = [] { StorageManager::Data<Survivor>(); };
    EXPECT_THROW(StorageManager::Data<Survivor>(), std::logic_error);
}

TEST_F(Storage, DamagedAndLostFilesComeBackFromThePreviousOne) {
    Logged logged;
    std::string path = file("SurvivalData");
    saveValue(1);
    saveValue(2);
    EXPECT_EQ(valueAfterRestart(), 2);
    // Three ways to lose the newest file: content that can't be read, no content, and no file.
    // Each round saves 1 and then 2, so the older file holds 1.
    for (auto damage : {std::function([&] { FileHelper::WriteAllBytes(path, Bytes{8}); }), std::function([&] { FileHelper::WriteAllBytes(path, {}); }),
                        std::function([&] { std::filesystem::remove(path); })}) {
        saveValue(1);
        saveValue(2);
        damage();
        EXPECT_EQ(valueAfterRestart(), 1);
    }
    EXPECT_NE(logged.text.find("SurvivalData is damaged"), std::string::npos);
    int aside = 0;
    for (auto& entry : std::filesystem::directory_iterator(file(""))) aside += entry.path().string().find(".damaged-") != std::string::npos;
    // Of the three rounds only the first leaves a file set aside: the empty one has nothing worth
    // keeping, and the removed one isn't there.
    EXPECT_EQ(aside, 1);

    for (const Bytes& damaged : {Bytes{8}, Bytes{}}) {
        saveValue(7);
        saveValue(8);
        FileHelper::WriteAllBytes(path, damaged);
        FileHelper::WriteAllBytes(path + ".previous", Bytes{8});
        // This only asks whether there is a file, not whether it can be read. The answer turns to
        // false once loading has found both useless.
        EXPECT_TRUE(StorageManager::HasLocalSave<Survivor>());
        Survivor::take();
        EXPECT_EQ(valueAfterRestart(), 0);
        EXPECT_EQ(Survivor::take(), "invalidated created rebuilt upgraded ");
        EXPECT_FALSE(StorageManager::HasLocalSave<Survivor>()) << "both were set aside, or there was nothing in it";
    }
}

// A disk that can't be reached for a moment: no file can be opened.
struct NoFiles {
    NoFiles() {
        getrlimit(RLIMIT_NOFILE, &before);
        // Only the soft limit drops to 0. The hard one stays, because an ordinary process couldn't
        // raise it again and the destructor has to restore the old limit. Files already open go on
        // working.
        rlimit none{0, before.rlim_max};
        setrlimit(RLIMIT_NOFILE, &none);
    }
    ~NoFiles() { setrlimit(RLIMIT_NOFILE, &before); }
    rlimit before;
};

TEST_F(Storage, WhatCannotBeReadIsNotDamaged) {
    saveValue(1);
    saveValue(2);
    StorageManager::ClearAll();
    {
        NoFiles moment;
        // Falling back to the older 1 here would lose the 2, which is whole and only out of reach
        // for now. The next lines show that both files are still in place.
        EXPECT_THROW(StorageManager::Data<Survivor>(), std::runtime_error);
    }
    EXPECT_EQ(valueAfterRestart(), 2);
    std::filesystem::remove(file("SurvivalData"));
    EXPECT_EQ(valueAfterRestart(), 1);
}

TEST_F(Storage, AFailedSaveIsToldAndTriedAgain) {
    Logged logged;
    int told = 0;
    auto listening = StorageManager::OnSaveFailed.add([&] { ++told; });
    saveValue(1);
    StorageManager::Data<Survivor>()->value = 2;
    {
        NoFiles moment;
        EXPECT_FALSE(StorageManager::SaveAll());
    }
    EXPECT_EQ(told, 1);
    // The failed save must leave the object marked as unsaved, or this call would have nothing to
    // write and the 2 would be lost at the restart.
    EXPECT_TRUE(StorageManager::SaveAll());
    EXPECT_EQ(told, 1);
    EXPECT_EQ(valueAfterRestart(), 2);
}

// The profile may lie elsewhere, behind a link.
TEST_F(Storage, ALinkedFileHasAnOlderOneToo) {
    Logged logged;
    std::string elsewhere = file("Elsewhere");
    // The object is made before the link is there, so the first save goes through a link whose
    // target doesn't exist yet.
    StorageManager::Data<Survivor>();
    std::filesystem::create_symlink(elsewhere, file("SurvivalData"));
    saveValue(1);
    saveValue(2);
    // Saving must write to the target and not put a plain file in the place of the link. The older
    // file then lies beside the target, as Elsewhere.previous.
    EXPECT_TRUE(std::filesystem::is_symlink(file("SurvivalData")));
    EXPECT_EQ(valueAfterRestart(), 2);
    FileHelper::WriteAllBytes(elsewhere, Bytes{8});
    EXPECT_EQ(valueAfterRestart(), 1);
    FileHelper::WriteAllBytes(elsewhere + ".previous", Bytes{8});
    // Two starts, because the second meets whatever the first left behind the link and must begin
    // anew just the same.
    for (int start = 0; start < 2; ++start) EXPECT_EQ(valueAfterRestart(), 0) << "both are damaged, but their disk is there";

    std::filesystem::remove(file("SurvivalData"));
    std::filesystem::create_symlink(file("Unmounted/SurvivalData"), file("SurvivalData"));
    EXPECT_THROW(valueAfterRestart(), std::runtime_error) << "a disk that isn't there is no reason to begin anew";
}

TEST_F(Storage, WhatWasClearedStaysAway) {
    saveValue(1);
    saveValue(2);
    // Clear has to take the older file along, or the restart would bring back the 1.
    StorageManager::Clear<Survivor>();
    EXPECT_EQ(StorageManager::Data<Survivor>()->value, 0);
    EXPECT_EQ(valueAfterRestart(), 0);
    saveValue(1);
    saveValue(0);  // all is as in a new one
    // An empty file counts as lost, as tested above, and would bring back the 1. A saved record of
    // nothing but defaults must therefore be told apart from it.
    EXPECT_EQ(valueAfterRestart(), 0);
}

TEST_F(Storage, AProfileThatWasCutOffIsNotTakenForWhole) {
    Logged logged;
    auto profile = StorageManager::Data<WexaData>();
    profile->Version = 15;
    profile->Gold = 100;
    // Lists give the profile parts whose loss can be noticed when the file is cut between two
    // fields.
    for (int i = 0; i < 4; ++i) profile->MapSettings.push_back(std::make_shared<MapSetting>());
    profile->Arrows = {std::make_shared<SpecialArrow>()};
    EXPECT_TRUE(StorageManager::Save<WexaData>());
    profile->Gold = 200;
    EXPECT_TRUE(StorageManager::Save<WexaData>());
    Bytes stored = FileHelper::ReadAllBytes(file("WexaData"));
    // Tries every possible cut. Any that isn't whole must give the older profile with 100 Gold,
    // and that file has to survive all the rounds.
    for (size_t length = 1; length <= stored.size(); ++length) {
        FileHelper::WriteAllBytes(file("WexaData"), std::span(stored).first(length));
        StorageManager::ClearAll();
        const bool whole = length == stored.size() || length == stored.size() - 6;  // only its seal is missing, as in older files
        EXPECT_EQ(StorageManager::Data<WexaData>()->Gold, whole ? 200 : 100) << length;
        if (whole) continue;
        {
            NoFiles moment;  // a save that fails costs nothing more
            EXPECT_FALSE(StorageManager::Save<WexaData>());
        }
        StorageManager::ClearAll();
        // The failed save above must not have used up the older file.
        EXPECT_EQ(StorageManager::Data<WexaData>()->Gold, 100) << length;
    }
    // Without an older one, the half is better than nothing.
    std::filesystem::remove(file("WexaData.previous"));
    // The last round loaded the full file, so this profile has 200 Gold.
    profile = StorageManager::Data<WexaData>();
    profile->Arrows.clear();
    StorageManager::Save<WexaData>();
    // The save has just made an older file again. It goes too, so that nothing is left to fall
    // back on.
    std::filesystem::remove(file("WexaData.previous"));
    StorageManager::ClearAll();
    EXPECT_EQ(StorageManager::Data<WexaData>()->Gold, 200);
}

TEST_F(Storage, EveryTypeHasItsForm) {
    StorageManager::Data<DeviceData>()->m_Language = 10;
    auto offers = StorageManager::Data<DynamicIAPUserData>();
    offers->CurrentItem = std::make_shared<DynamicIAPPresentedItem>();
    offers->CurrentItem->Id = "spring";
    StorageManager::Data<MirkBundleData>()->OfflineBundleVersion = {{0, 3}};

    StorageManager::Init();
    // Coming back from a pause saves nothing; going into one saves all, as the next lines show.
    CoroutineHandler::OnApplicationPauseEvent(false);
    EXPECT_FALSE(StorageManager::HasLocalSave<DeviceData>());
    CoroutineHandler::OnApplicationPauseEvent(true);
    // \x0A is the language 10 set above, and \x04 is the length of "1.41". The literal is split
    // because a hex escape swallows every hex digit after it, here the 1.
    EXPECT_TRUE(FileHelper::ReadAllText(file("DeviceData")).starts_with("\x08\x0A\x12\x04" "1.41"));
    EXPECT_EQ(FileHelper::ReadAllText(file("DynamicIAPUserData")),
              R"({"PresentedIapItems":[],"CurrentItem":{"Id":"spring","Timestamp":0,"Purchased":false}})");
    EXPECT_EQ(FileHelper::ReadAllText(file("MirkBundleData")), R"({"OfflineBundleVersion":{"0":3},"CurrentGameVersion":0,"CurrentBundleVersion":0})");
    StorageManager::ClearAll();
    EXPECT_EQ(StorageManager::Data<DynamicIAPUserData>()->CurrentItem->Id, "spring");
    EXPECT_EQ(*StorageManager::Data<MirkBundleData>()->OfflineBundleVersion.Find(0), 3);

    for (uint8_t version : {1, 2, 3}) EXPECT_EQ(StorageManager::GetSerializerFromVersion(version).VersionNumber(), version);
    // An unknown version gets the first serializer.
    EXPECT_EQ(StorageManager::GetSerializerFromVersion(9).VersionNumber(), 1);

    Logged logged;
    std::filesystem::remove_all(file(""));
    // file("") ends in a slash, which has to go before the folder's name can be used for a file.
    FileHelper::WriteAllText(file("").substr(0, file("").size() - 1), "in the way");  // a file where the folder should be
    EXPECT_FALSE(StorageManager::SaveAll());
}

}  // namespace
}  // namespace Mirk
