/*
 * Draws a reward, keeps it as the one waiting chest and pays it out when the panel says so. Setup
 * picks the rules of the place; then TryGetChest rolls, draw weighs the items from the settings,
 * and the event queue passes the news on. RewardPopup stops time and shows the panel, whose answer
 * ends in claim or dismiss. Both go through clear, which drops the chest and lets time run again.
 */
#include "economy/rewards/rewardcontroller.h"
#include <cmath>
#include "app/events/eventqueue.h"
#include "app/flow/app.h"
#include "app/flow/gamemanager.h"
#include "content/tables/wexasettings.h"
#include "economy/rewards/smithrewardsystemstate.h"
#include "economy/services/wexaads.h"
#include "economy/services/wexaanalytics.h"
#include "foundation/lists/pick.h"
#include "foundation/random/randomextension.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

// ---- the place

bool IRewardSystemState::staysBelowNextLevel(const RewardItem& item) {
    // Tested with a quarter on top: 100 points have to fit as 125.
    return ExperienceDatabase::LevelForXP(Profile::XP() + int(std::nearbyint(item.Reward * 1.25f))) == Profile::CurrentLevel();
}
void IRewardSystemState::addToPurse(const RewardItem& item) {
    if (item.RewardType == CurrencyType::Gold) Profile::AddGold(item.RewardInt());
    if (item.RewardType == CurrencyType::Gem) Profile::AddPremium(item.RewardInt());
    if (item.RewardType == CurrencyType::XP) Profile::AddXP(item.RewardInt());
}

void RewardController::Setup(int sceneIndex) {
    clear();
    if (App::IsMainMenuScene(sceneIndex)) system_ = &SmithRewardSystemState::Instance();
    else system_ = Profile::IsSurvivalMode ? Survival : Ingame;
}
void RewardController::Initialize() {
    chance_ = 0;
    if (system_) system_->OnInitialize();
}
void RewardController::Release() {
    if (system_) system_->OnRelease();
    clear();
}

// ---- a chest comes

bool RewardController::HasInActionReward() const {
    return Any(WexaSettings::Instance().RewardItems, [&](auto& item) { return system_->CanUseInAction(item); });
}
std::shared_ptr<RewardItem> RewardController::draw(ChestTypeEnum type) const {
    std::vector<std::pair<std::shared_ptr<RewardItem>, int>> items;
    for (auto& model : WexaSettings::Instance().RewardItems) {
        auto item = Prepare(model, type);
        // items.size() is the index of the model at hand, since each one is pushed, even at weight
        // 0; skipping one would shift the priorities of the rest. An item that helps at once
        // weighs six times as much: 2 becomes 12.
        int priority = Profile::ChestPriorty().at(items.size()) * (system_->CanUseInAction(*item) ? 6 : 1);
        items.emplace_back(item, system_->CanUse(type, *item) ? priority : 0);
    }
    int index = RandomIndexByWeight(items, [](auto& item) { return item.second; });
    return index < 0 ? nullptr : items[size_t(index)].first;
}

void RewardController::TryGetChest(vec3 position) {
    if (chest_ || !system_) return;
    // Where chances stack, a percentage of 5 gives 5, then 10, then 15 until a chest comes;
    // elsewhere each try starts from 0.
    if (!system_->IsChestChanceStacking()) chance_ = 0;
    bool video = WexaAds::IsRewardVideoReadyToShow(), helps = HasInActionReward();
    chance_ += system_->ChestPercentage() + (video && helps ? WexaSettings::Instance().RewardedChestPercentage : 0);
    if (!RandomExtension::Percentage(float(chance_))) return;

    // With a video ready, an item that helps at once settles it for a video chest, otherwise a
    // coin decides; without a video the chest is normal.
    auto type = video && (helps || RandomExtension::Boolean()) ? ChestTypeEnum::Rewarded : ChestTypeEnum::Normal;
    auto item = draw(type);
    if (!item) return;
    SetReward(std::make_unique<ChestReward>(ChestReward{type, type, {item}}));
    chance_ = 0;
    EventQueue::NotifyOnRewardChanged(chest_.get(), position);
}

// ---- and is opened

void RewardController::SetReward(std::unique_ptr<ChestReward> chest, Action onClaim, Action onDismiss) {
    chest_ = std::move(chest);
    onClaim_ = std::move(onClaim);
    onDismiss_ = std::move(onDismiss);
}
// While it lay there the battle went on: what no longer helps becomes something else.
void RewardController::validate() {
    for (auto& item : chest_->Items) {
        if (system_->CanUse(chest_->Type, *item)) continue;
        auto other = draw(chest_->Type);
        // Nothing else fits: the old item stays, and so do those behind it.
        if (!other) return;
        item = other;
    }
}
void RewardController::RewardPopup() {
    RewardController& chests = Instance();
    if (!chests.chest_) return;
    chests.validate();
    GameManager::AddTimeScaleModifier(TimeKey::TIME_ID_REWARD, 0);
    chests.open();
}
void RewardController::open() {  // only a video can be refused: what needs none is the player's, however he closes it
    const bool asksForVideo = chest_->Type == ChestTypeEnum::Rewarded;
    ShowPanel(*chest_, [this] { claim(); }, [=, this] { asksForVideo ? dismiss() : claim(); });
}

void RewardController::claim() {
    if (!chest_) return;
    if (chest_->Type == ChestTypeEnum::Rewarded) {  // the video was seen
        // The panel opens a second time as a normal chest, so that either answer now leads back
        // here and pays.
        chest_->Type = ChestTypeEnum::Normal;
        return open();
    }
    for (auto& item : chest_->Items) {
        system_->OnChestClaimed(*item);
        WexaAnalytics::TrackReward(item->ID);
    }
    // Moved out first because clear empties onClaim_, and called last so that it may set a new
    // chest.
    auto then = std::move(onClaim_);
    clear();
    if (then) then();
}
void RewardController::TakeWhatWaits() {
    if (chest_ && chest_->Type == ChestTypeEnum::Normal) claim();
}
void RewardController::dismiss() {
    auto then = std::move(onDismiss_);
    clear();
    if (then) then();
}
void RewardController::clear() {
    SetReward(nullptr);
    GameManager::RemoveTimeScaleModifier(TimeKey::TIME_ID_REWARD);
}

}  // namespace Mirk
