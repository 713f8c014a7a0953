/*
 * Checks which language a device gets and what survives a reload of its settings. ClearAll drops
 * the record in memory, so the next Instance() is read from storage.
 */
#include "foundation/files/filehelper.h"
#include "persistence/records/device.h"
#include "persistence/storage/storagemanager.h"
#include "persistence/stored.h"

namespace Mirk {
namespace {

using Device = Stored;

TEST_F(Device, SpeaksTheLanguagesOfTheGame) {
    std::string shown;
    DeviceData::ShowLanguage = [&](int language) { shown += std::to_string(language) + " "; };
    StorageManager::ClearAll();
    struct Case {
        const char* locale;
        int language;
    };
    // A script counts more than a region: zh_Hans_HK is 40. Languages the game lacks, here ja and
    // pt, become English, 10.
    for (auto [locale, language] : {Case{"pl_PL.UTF-8", 27}, {"fr_CA", 14}, {"ja_JP", 10}, {"pt_BR", 10}, {"zh", 6}, {"zh_CN", 40},
                                    {"zh_TW", 41}, {"zh_Hans_HK", 40}, {"zh_Hant", 41}})
        EXPECT_EQ(DeviceData::NumberOf(readLanguage(locale)), language) << locale;

    DeviceData::Instance()->m_Language = 22;  // one that another game had
    EXPECT_TRUE(DeviceData::Save());
    StorageManager::ClearAll();
    EXPECT_EQ(DeviceData::Instance()->Language(), 10);
    EXPECT_EQ(DeviceData::Instance()->ToString(), "Language: English Version: 1.41");
    EXPECT_EQ(shown, "");  // loading changes nothing by itself
    DeviceData::SetDefaultLanguage();
    DeviceData::Instance()->SetLanguage(34);
    DeviceData::Instance()->SetLanguage(28);
    // 28 isn't offered either, so it shows as 10.
    EXPECT_EQ(shown, "10 34 10 ");
    // The function is static and would otherwise keep a reference to a local text that is gone.
    DeviceData::ShowLanguage = [](int) {};
}

TEST_F(Device, AWrongLetterMakesNoOtherKey) {
    Logged logged;
    DeviceData::Instance()->CloudKey = "secret";
    EXPECT_TRUE(DeviceData::Save() && DeviceData::Save());
    std::string stored = FileHelper::ReadAllText(file("DeviceData"));
    // One flipped bit turns the s into an r: still a readable text, so only a check of the
    // contents can notice it.
    stored.at(stored.find("secret")) ^= 1;
    FileHelper::WriteAllText(file("DeviceData"), stored);
    StorageManager::ClearAll();
    EXPECT_EQ(DeviceData::Instance()->CloudKey, "secret");
}

}  // namespace
}  // namespace Mirk
