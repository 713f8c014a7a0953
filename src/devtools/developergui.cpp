/*
 * Changes the player's progress through the same Profile calls and LevelPay that battles use, so
 * that what hangs on them follows. Typed amounts come in through the text overloads, which turn
 * them into a gain or loss. The overloads with numbers go the other way and write the profile's
 * amounts into the fields. The panel listens between OnVisible and OnInvisible.
 */
#include "devtools/developergui.h"
#include <charconv>
#include "app/flow/app.h"
#include "content/tables/wexalevelsettings.h"
#include "economy/rewards/levelpay.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {

void DeveloperGUI::unlock(LevelSettingTypeEnum type, LevelDifficulty difficulty) {
    Profile::CompleteAllTutorials();
    for (int day = 0; day < LevelsPerMap(difficulty); ++day) {
        // Start, completion and pay belong together and run once for each day, in the order of the
        // map. LevelCompleted needs the play that StartNewLevel answers, and LevelPay needs it
        // completed.
        auto play = Profile::StartNewLevel(type, day, difficulty);
        Profile::LevelCompleted(*WexaLevelSettings::GetLevel(day, int(type), difficulty), 3, *play);
        LevelPay paid(play);                     // else the next start would bring it
    }
}
void DeveloperGUI::unlockMap(LevelSettingTypeEnum type) {
    UnlockNormalLevels(type);
    UnlockHardLevels(type);
}

void DeveloperGUI::DeletePurchase() {
    Profile::PurchasedItemCooldowns().clear();
    Profile::PurchasedItems().Clear();
    Profile::SpecialOffer().reset();
}
// The loaded profile is let go before a new WexaData is stored, and the scene changes last, when
// the new data is in place.
void DeveloperGUI::OnResetAll() {
    forcehide();
    Profile::UnloadData();
    StorageManager::Set(StorageManager::NewClass<WexaData>(), true);
    App::LoadAtOnce(SCENE_LOGO);
}

// ---- the purse

// As a gain or a loss, so that counters run and levels rise as in the game.
static void change(const std::string& number, int before, void (*add)(int)) {
    int wanted = 0;
    auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), wanted);
    // The whole text must be a number: "12a" stops before its end, an empty text or one too large
    // for an int gives an error, and "-5" is below 0. With 320 in the purse, 500 adds 180 and 100
    // adds -220.
    if (error == std::errc() && end == number.data() + number.size() && wanted >= 0) add(wanted - before);
}
void DeveloperGUI::OnGoldChanged(const std::string& number) { change(number, Profile::Gold(), Profile::AddGold); }
void DeveloperGUI::OnGemChanged(const std::string& number) { change(number, Profile::Premium(), Profile::AddPremium); }
void DeveloperGUI::OnXPChanged(const std::string& number) { change(number, Profile::XP(), Profile::AddXP); }

void DeveloperGUI::OnGoldChanged(int amount, int) { GoldInputField->setText(std::to_string(amount)); }
void DeveloperGUI::OnGemChanged(int amount, int) { GemInputField->setText(std::to_string(amount)); }
void DeveloperGUI::OnXPChanged(int amount, int) { XPInputField->setText(std::to_string(amount)); }

// Changes made while the panel was hidden did not reach it as a listener, so the fields are filled
// by hand once it has joined.
void DeveloperGUI::OnVisible() {
    ShopPanel::OnVisible();
    Join();
    OnGoldChanged(Profile::Gold(), 0);
    OnGemChanged(Profile::Premium(), 0);
    OnXPChanged(Profile::XP(), 0);
}
void DeveloperGUI::OnInvisible() {
    Leave();
    ShopPanel::OnInvisible();
}

void DeveloperGUI::OnSingletonInitComplete() {
    ShopPanel::OnSingletonInitComplete();
    // What was no number gives way to the present one.
    GoldInputField->finished.addForGood([this](auto& number) { OnGoldChanged(number), OnGoldChanged(Profile::Gold(), 0); });
    // The text is applied first and the profile read afterwards, so the field ends with what the
    // purse really holds.
    GemInputField->finished.addForGood([this](auto& number) { OnGemChanged(number), OnGemChanged(Profile::Premium(), 0); });
    XPInputField->finished.addForGood([this](auto& number) { OnXPChanged(number), OnXPChanged(Profile::XP(), 0); });
}
void DeveloperGUI::describe(Types& types) {
    auto d = types.add<DeveloperGUI, ShopPanel, ISingleton>("DeveloperGUI");
    FIELD(d, GemInputField);
    FIELD(d, GoldInputField);
    FIELD(d, XPInputField);
    ACTION(d, OnUnlockAdam);
    ACTION(d, OnUnlockNarin);
    ACTION(d, OnUnlockLily);
    ACTION(d, OnUnlockBen);
    ACTION(d, DeletePurchase);
    ACTION(d, OnResetAll);
}

}  // namespace Mirk
