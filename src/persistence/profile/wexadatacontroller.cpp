/*
 * Holds the one loaded profile and carries out the changes that need more than an assignment.
 * Data() loads the record when it is missing, so even a getter can trigger the load and its event.
 * Payments run through addWithin32Bits, and if something really changed, through played(), which
 * marks the record and plans a save in the yard; listeners are told last and read the new total.
 * Selections are settled in the order map, difficulty, level, because each depends on the one
 * before.
 */
#include "persistence/profile/wexadatacontroller.h"
#include "app/flow/app.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "foundation/lists/search.h"
#include "persistence/profile/profilerules.h"
#include "persistence/storage/storagemanager.h"

namespace Mirk {

// The record is held before the event goes out: a listener that calls Data() finds it there and
// doesn't load again.
WexaData& WexaDataController::Data() {
    if (!data_) {
        data_ = StorageManager::Data<WexaData>();
        EventQueue::ApplicationSceneChangeStartedListeners.Add(&Instance());
        EventQueue::NotifyOnWexaDataLoaded(data_.get());
    }
    return *data_;
}
// Undoes what Data() set up. The listener is removed too, since the next load adds it again.
void WexaDataController::UnloadData() {
    if (!data_) return;
    EventQueue::NotifyOnWexaDataInvalidate(data_.get());  // who is told may still read the old one
    EventQueue::ApplicationSceneChangeStartedListeners.Remove(&Instance());
    data_.reset();
}
// Compares addresses, not contents: a notice about a record that isn't held here changes nothing.
void WexaDataController::OnInvalidate(const WexaData& old) {
    if (data_.get() == &old) UnloadData();
}
bool WexaDataController::Save() { return StorageManager::Save<WexaData>(); }

// ---- gold, gems, experience

namespace {
// The sum is built in 64 bits, so it can't overflow before it is cut. With 2147483600 and 100 the
// value becomes 2147483647 and the answer is 47; at the limit it is 0. It doesn't stop at zero: 30
// and -50 give -20, so whoever spends checks the balance first.
int addWithin32Bits(int32_t& value, int amount) {  // answers how much it really was
    int64_t sum = std::clamp<int64_t>(int64_t(value) + amount, INT32_MIN, INT32_MAX);
    return int(sum - std::exchange(value, int32_t(sum)));
}
bool inYard() { return App::IsMainMenuScene(App::CurrentSceneIndex()); }
}  // namespace

// In the yard it is saved soon, once for all that came meanwhile. A fight has its own moments, and mustn't wait for the disk.
void WexaDataController::played() {
    Data().Played();
    if (inYard() && !SaveToken.IsRunning()) SaveToken = CallbackManager::DelayedCallback(&Instance(), 0, 3, RealTime, Persistent);
}
void WexaDataController::OnCallback(int, float) {
    // The scene may have changed since the save was planned, hence the second look. Nothing is
    // lost by that: a scene change saves too.
    if (inYard()) Save();
}
void WexaDataController::AddGold(int amount) {
    int diff = addWithin32Bits(Data().Gold, amount);
    if (!diff) return;
    played();
    EventQueue::NotifyOnGoldChanged(Gold(), diff);
}
void WexaDataController::AddPremium(int amount) {
    int diff = addWithin32Bits(Data().Premium, amount);
    if (!diff) return;
    played();
    EventQueue::NotifyOnGemChanged(Premium(), diff);
}
// The level is taken before the XP changes, to compare with it afterwards. A jump over several
// levels raises one event with the level reached, and a fall raises none.
void WexaDataController::AddXP(int amount) {
    int before = CurrentLevel();
    int diff = addWithin32Bits(Data().XP, amount);
    if (!diff) return;
    played();
    EventQueue::NotifyOnXPChanged(XP(), diff);
    if (CurrentLevel() > before) EventQueue::NotifyOnLevelChanged(CurrentLevel());
}
void WexaDataController::ApplyReward(const LevelReward& reward) {
    AddGold(reward.Gold);
    AddPremium(reward.Premium);
    AddXP(reward.XP);
}
void WexaDataController::Give(CurrencyType type, int kind, int amount) {
    // A negative kind becomes a huge index, so the size checks below refuse it as well.
    const auto index = size_t(kind);
    if (type == CurrencyType::Gold) return AddGold(amount);
    if (type == CurrencyType::Gem) return AddPremium(amount);
    if (type == CurrencyType::Arrow && index < Arrows().size()) Arrows()[index]->SetQuantity(Arrows()[index]->Quantity() + amount);
    else if (type == CurrencyType::Trap && index < TrapUpgrades().size()) TrapUpgrades()[index]->Quantity += amount;
    else return;
    played();
}
void WexaDataController::OnItemPurchased(const Item& item) {
    if (item.RewardType == CurrencyType::Gold) AddGold(item.RewardInt());
    if (item.RewardType == CurrencyType::Gem) AddPremium(item.RewardInt());
    // Real money doesn't wait for the planned save, whatever the item grants.
    if (item.PriceType == CurrencyType::RealMoney) Save();
}

// ---- plays

std::shared_ptr<CompletedLevelHistory> WexaDataController::StartNewLevel() {
    Data().IsSelectedLevelWon = Data().IsLeagueSelected = false;
    return StartNewLevel(SelectedSetting(), SelectedLevel(), SelectedDifficulty());
}
std::shared_ptr<CompletedLevelHistory> WexaDataController::StartNewLevel(LevelSettingTypeEnum setting, int level,
                                                                         LevelDifficulty difficulty) {
    auto play = std::make_shared<CompletedLevelHistory>();
    play->SettingID = int(setting);
    play->LevelID = level;
    play->Difficulty = difficulty;
    Data().StartLevel(play);
    return play;
}
// Survival has one record for all maps, created at the first play. The reference matters: the new
// record lands in the profile itself.
std::shared_ptr<CompletedLevelHistory> WexaDataController::StartNewSurvivalLevel() {
    auto play = std::make_shared<CompletedLevelHistory>();
    play->SettingID = Data().SelectedSetting;
    play->LevelID = SelectedLevel();
    play->Difficulty = SelectedDifficulty();
    play->IsEndlessMode = true;
    auto& record = Data().SurvivalMode;
    if (!record) record = std::make_shared<CompletedLevel>();
    record->StartLevel(play);
    return play;
}

// ---- what is selected

void WexaDataController::SetSelectedSetting(LevelSettingTypeEnum setting) {
    if (setting == SelectedSetting()) return;
    Data().SelectedSetting = int(setting);
    // A map without hard days forces Normal before its listeners are told, so they see a valid
    // pair. The selected level stays and may be locked on the new map.
    if (!HasHardDays(setting)) SetSelectedDifficulty(LevelDifficulty::Normal);
    OnSelectedSettingChanged();
}
void WexaDataController::SetSelectedDifficulty(LevelDifficulty difficulty) {
    change(Data().SelectedDifficulty, difficulty, EventQueue::NotifyOnDifficultyChanged);
}
void WexaDataController::SelectOpenLevel() {
    if (!IsLevelOpen(SelectedLevel())) SetSelectedLevel(SelectedMapSetting().GetMaxLevelForDifficulty(SelectedDifficulty()));
}
void WexaDataController::SelectLastLevel() {
    // The loop has no lower bound of its own: it relies on this map or an earlier one having day 0
    // open.
    int map = int(Data().MaxSettingForDifficulty(SelectedDifficulty()));
    while (!Data().IsLevelOpen(0, LevelSettingTypeEnum(map), SelectedDifficulty())) --map;  // the last day of the one before was begun only
    // The map goes first, as it may reset the difficulty that the next line asks for.
    SetSelectedSetting(LevelSettingTypeEnum(map));
    SetSelectedLevel(SelectedMapSetting().GetMaxLevelForDifficulty(SelectedDifficulty()));
}
void WexaDataController::SelectPlayableLevel() {
    SelectOpenLevel();
    if (!IsLevelOpen(SelectedLevel())) SelectLastLevel();
}
void WexaDataController::SelectLeague(int index, LevelSettingTypeEnum map) {
    IsSurvivalMode = true;
    LeagueIndex = index;
    SetSelectedSetting(map);
    // SetSelectedLevel and StartNewLevel() clear this flag, so a level has to be selected before
    // the league.
    Data().IsLeagueSelected = true;
}
int WexaDataController::SceneIndex() { return SCENE_LEVEL1 + Data().SelectedSetting; }

// ---- how far the player is

bool WexaDataController::IsLevelFinished(int level, LevelSettingTypeEnum setting) {
    auto record = Data().CompletedLevelForSetting(level, setting, LevelDifficulty::Normal);
    return record && record->StarCount() > 0;
}
std::string WexaDataController::LastSeenSettingName() { return LanguageKey("map_" + std::string(mapKeys[int(MaxSetting())])).Value(); }
int WexaDataController::NextLevelIndexInMaxSetting() {
    return Data().Map(MaxSetting()).GetMaxLevelForDifficulty(LevelDifficulty::Normal);
}
// The member pointer picks the counter, so kills, shots and hits share this sum. Earlier 100,
// survival 20 and maps with 5 and 7 give 132.
int WexaDataController::total(int earlier, int32_t CompletedLevelHistory::*count) {
    int total = earlier + (Data().SurvivalMode ? Data().SurvivalMode->Total(count) : 0);
    for (auto& map : Data().MapSettings) total += map->Total(count);
    return total;
}
void WexaDataController::SetNewSurvivalEndTime() {
    SurvivalEndTime() = utcNow() + profileRules.SurvivalSeconds * ticksPerSecond;
}

// ---- options

namespace {
// At most one decimal, with the device's decimal mark: a sensitivity of 0.5 is shown as 20.
std::string shown(float value) { return format(Culture::device(), "{0:0.#}", value); }
}  // namespace

std::string WexaDataController::SensitivityFormatted() { return shown(Sensitivity() * 40); }
std::string WexaDataController::SoundFormatted() { return shown(Sound()); }
std::string WexaDataController::MusicFormatted() { return shown(Music()); }

// ---- smith, arrows, traps, bows

void WexaDataController::IncreaseSmithLevel(int amount) {
    Data().SmithLevel += amount;
    EventQueue::NotifyOnStorageChanged(SmithLevel(), amount);
}

namespace {
constexpr int sentry = 5;
}  // namespace

bool WexaDataController::IsSentryPlacable() { return TrapUpgrades().at(sentry)->Quantity > 0; }
bool WexaDataController::HasNonSentryPlacableTraps() {
    return Any(TrapUpgrades(), [&](auto& trap) { return trap->Quantity > 0 && trap != TrapUpgrades()[sentry]; });
}
// ---- shop, adverts, chests

bool WexaDataController::DisableAd() {
    Data().AdDisabled = true;
    return Save();
}
// Counts its calls, with no chance involved: if GamesWithoutAd is 3, the third call answers true,
// and so do later ones until ConsumeAdCount. Ask once per game.
bool WexaDataController::GetAdRandom() {
    if (++Data().AdCounter >= profileRules.GamesWithoutAd) return true;
    Save();
    return false;
}
void WexaDataController::ConsumeAdCount() {
    Data().AdCounter = 0;
    Save();
}
std::vector<int32_t>& WexaDataController::ChestPriorty() {
    auto& weights = Data().ChestPriorty;
    // Profiles with a shorter list keep their weights; the added rewards start at 10.
    if (std::ssize(weights) < profileRules.ChestRewards) weights.resize(size_t(profileRules.ChestRewards), 10);
    return weights;
}
void WexaDataController::NotifyChestCollect(int reward, bool claimed) {
    int32_t& weight = ChestPriorty().at(size_t(reward));
    // From 10, a claim gives 11 and a refusal 9. The floor of 1 keeps a refused reward in the
    // draw.
    weight = std::max(weight + (claimed ? 1 : -1), 1);
}

bool WexaDataController::IsCompensationCollected(int id) { return Contains(Data().CompensationsCollected, id); }

}  // namespace Mirk
