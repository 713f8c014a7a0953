/*
 * Puts small language tables in place and checks how a key becomes a text: by language, by build
 * target, by pattern, and cut into parts at its pictures. Keys look their text up when they are
 * asked, so one made before a change of language follows it. The last two tests look at lasting
 * data instead: the numbers of stored types, and the keys named in the packaged xml files.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include "content/tables/types.h"
#include "content/texts/languagemanager.h"
#include "content/texts/legacylanguages.h"
#include "content/types.h"
#include "engine/device/folders.h"
#include "engine/scene/template.h"
#include "engine/ui/text/text.h"
#include "persistence/binary/storedtypes.h"
#include "persistence/player.h"
#include "persistence/records/device.h"
#include "persistence/records/languagekey.h"

namespace Mirk {
namespace {

// Not an enum class, so that the values serve as plain numbers in entries and as template
// arguments.
enum { English = 10, French = 14 };

struct Texts : Player {
    Texts() {
        if (!findType("TrapDatabase")) describeTables(types);
        LanguageManager::Init();
    }
    ~Texts() override {
        // Table and language outlive the test, so both are put back before the change is
        // announced.
        LanguageManager::RecacheInstance();
        LanguageManager::SetLanguage(English);
        LanguageManager::OnLanguageChanged();
    }
    static void use(std::vector<LanguageEntry> entries) {
        auto table = std::make_unique<LanguageManager>();
        table->Entries = std::move(entries);
        LanguageManager::Set(std::move(table));
        // Comes after Set, so that whoever reads a text when told of the change finds the new
        // table.
        LanguageManager::OnLanguageChanged();
    }
};

TEST_F(Texts, FollowTheLanguage) {
    // Of two entries with the same key and language the first wins. The doubled backslash leaves a
    // backslash and an n in the table, which become a line break when read.
    use({{English, "exit", {{"Leave", {}}}}, {French, "exit", {{"Quitter", {}}}}, {English, "exit", {{"a second one", {}}}},
         {English, "lines", {{"one\\ntwo", {}}}}, {English, "device", {{"all", {"global"}}, {"this", {"an android one"}}}},
         {English, "day", {{"Day {0}", {}}}}, {English, "tip_1", {{"a", {}}}}, {English, "tip_2", {{"b", {}}}}});
    LanguageKey exit("exit"), tip("tip_");
    tip.pattern = true;
    EXPECT_EQ(exit.Value(), "Leave");
    EXPECT_EQ(LanguageManager::Get("lines"), "one\ntwo");
    EXPECT_EQ(LanguageManager::Get("device"), "this");
    // No entry names this target, so the text marked global serves.
    LanguageManager::SetCurrentBuildTarget("console");
    EXPECT_EQ(LanguageManager::Get("device"), "all");
    LanguageManager::SetCurrentBuildTarget("android");
    EXPECT_EQ(LanguageManager::GetFormat("day", 3), "Day 3");
    EXPECT_EQ(LanguageManager::GetPattern("tip_"), (std::vector<std::string>{"a", "b"}));
    // Either of the two may come, so only the length is certain.
    EXPECT_EQ(tip.Value().size(), 1u);

    DeviceData::Instance()->SetLanguage(French);
    EXPECT_EQ(exit.Value(), "Quitter");
    EXPECT_EQ(LanguageManager::GetFormat("day {0}", 3), "day {0}");  // a key that is missing shows itself
    // A pattern that fits no key gives nothing, unlike a single key, which shows itself.
    EXPECT_EQ(tip.Value(), "");
}

TEST_F(Texts, ListenersMayLeaveMeanwhile) {
    struct Listener : Object, ILanguageChanged {
        int heard = 0;
        // Removes itself while the list is being walked. The second listener must not be skipped
        // for it, and neither may hear the next change.
        void OnLanguageChanged() override { ++heard, LanguageManager::ILanguageChangedList.Remove(this); }
    } first, second;
    LanguageManager::ILanguageChangedList.Add(&first);
    LanguageManager::ILanguageChangedList.Add(&second);
    LanguageManager::OnLanguageChanged();
    LanguageManager::OnLanguageChanged();
    EXPECT_EQ(first.heard, 1);
    EXPECT_EQ(second.heard, 1);
}

TEST_F(Texts, AreCutAtPictures) {
    using Lines = std::vector<std::vector<std::string>>;
    use({{English, "price", {{"For <gem> 5\\nor <gold>", {}}}}, {English, "odd", {{"5 > 3", {}}}}, {English, "deal", {{"{0} for {1}", {}}}}});
    // Each line is cut at its tag into text, picture and text, so one tag gives three parts even
    // where nothing follows it.
    EXPECT_EQ(LanguageKey("price").elements(), (Lines{{"For ", "", " 5"}, {"or ", "", ""}}));
    // A lone > is no tag, so the line stays whole.
    EXPECT_EQ(LanguageKey("odd").elements(), (Lines{{"5 > 3"}}));
    // The values are put in before the text is cut, so a tag may come in as a value.
    EXPECT_EQ(LanguageKey("deal").FormatedElements(3, "<gem>"), (Lines{{"3 for ", "", ""}}));
}

// Its texts go with the ui's, so it shows what its key says just now.
TEST_F(Texts, AppearWithAnotherOfTheirPatternEachTime) {
    use({{English, "tip_1", {{"a", {}}}}, {English, "tip_2", {{"b", {}}}}});
    if (!findType("AudioManager")) describeContent(types);
    SceneObject& bubble = Template::parse("<rect name='Bubble'><Text/><LanguageText><key pattern='true' key='tip_'/></LanguageText></rect>", "bubble.xml")->make();
    std::string shown;
    for (int i = 0; i < 50; ++i) {
        // Switching off and on is what makes it choose again.
        bubble.setActive(false);
        bubble.setActive(true);
        shown += bubble.get<Text>()->text();
    }
    EXPECT_EQ(shown.find_first_not_of("ab"), shown.npos);
    // Both orders must turn up: the text changes from a to b and also back.
    EXPECT_TRUE(shown.find("ab") != shown.npos && shown.find("ba") != shown.npos);
}

// So that players' files and old tables keep their meaning, each stored type is there, with its number.
TEST_F(Texts, OfOldTablesKeepTheirPlaces) {
    for (auto name : storedTypes) EXPECT_TRUE(findType(name)) << name;
    // These numbers stand in stored data; one that moves would make old files mean something else.
    EXPECT_EQ(ByteSerializer::GetKey(*typeSlot<V2::BaseLanguage<10>>), 24);
    EXPECT_EQ(ByteSerializer::GetKey(*typeSlot<V2::LanguageEntryGroup>), 39);
    V2::LanguageEntryGroup group{3, std::vector{1, 2}};
    EXPECT_EQ(ByteSerializer::Instance().SerializeObject(*typeSlot<V2::LanguageEntryGroup>, &group), (Bytes{8, 3, 18, 3, 2, 1, 2}));
    V2::BaseLanguage<French>::Instance().Entries.Set(7, "Quitter");
    V2::LanguageManager::SetCurrentLanguage(French);
    EXPECT_EQ(*V2::LanguageManager::CurrentEntries().Find(7), "Quitter");
    // A language without a table has no entries, and asking for them doesn't fail.
    V2::LanguageManager::SetCurrentLanguage(99);
    EXPECT_EQ(V2::LanguageManager::CurrentEntries().Count(), 0);
}

// What scenes and templates name is there.
TEST_F(Texts, ScreensNameOnlyWhatThereIs) {
    Resources::setFolder(engine::assetsFolder());
    LanguageManager::RecacheInstance();
    LanguageManager::OnLanguageChanged();
    // A plain search of the text: only tags written just so, with the key as first attribute, are
    // found.
    const std::string use = "<LanguageText key=\"";
    int found = 0;
    for (auto& file : std::filesystem::recursive_directory_iterator(engine::assetsFolder())) {
        if (file.path().extension() != ".xml") continue;
        std::ifstream in(file.path());
        std::string text(std::istreambuf_iterator<char>(in), {});
        for (size_t at = text.find(use); at != text.npos; at = text.find(use, at), ++found) {
            // Moves past the match, or the next find would stop at the same place for ever.
            at += use.size();
            std::string key = text.substr(at, text.find('"', at) - at);
            EXPECT_TRUE(LanguageManager::Contains(key)) << file.path() << ": " << key;
        }
    }
    // A search that finds nothing would pass without checking a single key.
    EXPECT_GT(found, 5);
}

}  // namespace
}  // namespace Mirk
