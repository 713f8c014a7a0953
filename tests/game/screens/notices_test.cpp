// What the menu says by itself: each notice once, one after another, and none in a lesson.
#include "economy/services/ratingprompt.h"
#include "economy/services/versionnumberprovider.h"
#include "engine/device/system.h"
#include "game/battle/battletest.h"
#include "persistence/cloud/urlnamespace.h"
#include "persistence/records/device.h"
#include "screens/dialogs/compensationgui.h"
#include "screens/dialogs/experiencegui.h"
#include "screens/dialogs/nativedialoggui.h"
#include "screens/dialogs/updategui.h"

namespace Mirk {
namespace {

// Starts in the menu, with links only written to the log and one store address, which the rating
// and the update notice need. The entries belong to a singleton, so the destructor clears them for
// the tests that follow.
struct Notices : BattleTest {
    Notices() : BattleTest("Main_menu") {
        openLinksInLogOnly();
        NativeDialogGUI::RegisterInterface();
        URLNamespace::Instance().Entries = {{"store", "https://example.org/wexholt"}};
        takeDownPoster();
    }
    ~Notices() override { URLNamespace::Instance().Entries.clear(); }
    static bool isAsked() { return NativeDialogGUI::Initialized() && NativeDialogGUI::Instance()->IsActive(); }
    // Waits before the tap as well as after it: a dialog that has just been asked for must first
    // arrive. The path starts below Panel, so it may name an answer or Close.
    static void answer(const char* button) {
        play(60);
        tapOn(*world().find(std::string("NativeDialogGUI/Panel/") + button));
        play(60);
    }
};

TEST_F(Notices, EachDialogHasItsOwnAnswer) {
    std::vector<NativeDialogResult> answers;
    // The empty third string stands for the second button, which therefore stays hidden. The
    // answers come in this order: Third gives Button3 and Close gives Cancel. The next question is
    // replaced by a new one, which cancels it, and First then answers that new one with Button1.
    auto ask = [&] { NativeDialogManager::CreateNativeDialog({"Title", "Words", "One", "", "Three"}, [&](NativeDialogResult r) { answers.push_back(r); }); };
    ask();
    EXPECT_FALSE(NativeDialogGUI::Instance()->object().find("Panel/Answers/Second")->active());
    answer("Answers/Third");
    ask();
    answer("Close");
    ask();
    play(60);
    ask();                                     // over the one before
    answer("Answers/First");
    using enum NativeDialogResult;
    EXPECT_EQ(answers, (std::vector{Button3, Cancel, Cancel, Button1}));
}

TEST_F(Notices, NoPageOpensBelowOne) {
    // Tries to open the page and reports whether it stands, so the same tap is made below the
    // notice and again after it was accepted.
    auto opens = [] {
        tapOn(*world().find("MenuStatGUI/Left/XP"));
        play(60);
        return ExperienceGUI::Initialized() && ExperienceGUI::Instance()->IsActive();
    };
    CompensationGUI::Instance()->Draw(Compensation::Plain);
    play(60);
    ASSERT_FALSE(opens());
    tapOn(*world().find("CompensationGUI/Panel/Accept"));
    play(60);
    EXPECT_TRUE(opens());
}

TEST_F(Notices, WhoKeepsComingBackIsAskedForARating) {
    // Returns the number of the visit on which the prompt fired. It gives up after 20 tries, so 20
    // here means that nobody was asked.
    auto visits = [] {                         // until he is asked
        int count = 1;
        while (!RatingPrompt::TryToFire() && count < 20) ++count;
        return count;
    };
    EXPECT_EQ(visits(), 6);
    // Starts with another value than the expected one, so a callback that never ran would be
    // noticed.
    auto heard = NativeDialogResult::Cancel;
    Subscription hears = RatingPrompt::OnRateFired.add([&](NativeDialogResult answer) { heard = answer; });
    answer("Answers/Third");
    EXPECT_EQ(heard, NativeDialogResult::Button3);
    EXPECT_EQ(visits(), 6);
    // Init must not disturb the counting: the sixth visit is still the one that asks. After the
    // answer Second no visit asks any more.
    RatingPrompt::Init();
    EXPECT_EQ(visits(), 6);
    answer("Answers/Second");
    EXPECT_EQ(visits(), 20);
    // Forgets that a version was rated, so that only the empty list of addresses can keep the
    // prompt silent.
    StorageManager::Data<RateHelper>()->RatedVersion.reset();
    URLNamespace::Instance().Entries.clear();  // there is no store
    EXPECT_EQ(visits(), 20);
}

TEST_F(Notices, ANewerVersionIsToldOfOnce) {
    // The parts are compared as numbers: 1.5 is older than 1.41, because 5 is less than 41. A
    // third part such as 1.41.1 isn't worth a notice, and "soon" is no version. From 1.30 to 1.40
    // nothing is told either, so the version seen last isn't the only measure.
    struct {
        const char *seen, *online;
        bool told;
    } cases[] = {{"1.41", "1.42", true}, {"1.42", "1.42", false}, {"1.41", "1.5", false}, {"1.30", "1.40", false}, {"1.41", "1.41.1", false}, {"1.41", "soon", false}, {"1.41", "2.0", true}};
    for (auto& c : cases) {
        DeviceData::Instance()->LastCheckedVersionNumber = c.seen;
        UpdateGUI::VersionCheckCallback(c.online);
        EXPECT_EQ(UpdateGUI::TryShow(), c.told) << c.seen << ' ' << c.online;
        // The online version is remembered only when it was told. That is what makes the second
        // TryShow below stay silent after the dialog has been closed.
        EXPECT_EQ(DeviceData::Instance()->LastCheckedVersionNumber, c.told ? c.online : c.seen);
        if (c.told) answer("Close");
        EXPECT_FALSE(UpdateGUI::TryShow());
    }
}

TEST_F(Notices, OldPlayersGetEachPresentOnce) {
    EXPECT_EQ(Compensation::Due(), nullptr);
    // An old first version makes the presents due. The menu brings one each time it is loaded, so
    // the scene is loaded once for each.
    Profile::Data().OriginalVersion = 3;
    const int gold = Profile::Gold(), gems = Profile::Premium();
    scenes().loadOnly("Main_menu");
    playUntil([] { return CompensationGUI::Initialized() && CompensationGUI::Instance()->IsActive(); }, 900);
    play(60);
    tapOn(*world().find("CompensationGUI/Panel/Accept"));
    EXPECT_EQ(Profile::Premium(), gems + 50);
    ASSERT_TRUE(playUntil([] { return !CompensationGUI::Instance()->IsActive(); }));
    scenes().loadOnly("Main_menu");
    ASSERT_TRUE(playUntil([] { return CompensationGUI::Initialized() && CompensationGUI::Instance()->IsActive(); }, 900));  // the next one
    // Nobody presses Accept this time; the present is taken by itself within 40 seconds. The first
    // brought 50 gems and the second 200, together 250, and the 5000 gold came with the second.
    playUntil([&] { return Profile::Gold() > gold; }, 60 * 40);                           // takes itself
    EXPECT_EQ(Profile::Gold(), gold + 5000);
    EXPECT_EQ(Profile::Premium(), gems + 250);
    EXPECT_EQ(Compensation::Due(), nullptr);
    // A notice that is drawn by hand after all presents were given may be accepted, but adds
    // nothing.
    CompensationGUI::Instance()->Draw(Compensation::Plain);
    play(60);
    tapOn(*world().find("CompensationGUI/Panel/Accept"));
    EXPECT_EQ(Profile::Gold(), gold + 5000);
}

}  // namespace
}  // namespace Mirk
