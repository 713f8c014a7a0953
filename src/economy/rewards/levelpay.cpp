#include "economy/rewards/levelpay.h"
#include "content/tables/arrowtype.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/wexasettings.h"
#include "economy/lessons.h"
#include "economy/shop/equipment.h"
#include "engine/core/log.h"
#include "foundation/lists/search.h"
#include "foundation/random/randomextension.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

LevelPay::LevelPay(std::shared_ptr<CompletedLevelHistory> play) : play_(std::move(play)) {
    for (auto source : sources)
        for (auto& reward : open(source)) {
            LevelReward& sum = sums_[size_t(source)];
            sum.Gold += reward->Gold;
            sum.Premium += reward->Premium;
            sum.XP += reward->XP;
        }
}
LevelPay::~LevelPay() {
    guarded("the pay of a level", [&] {
        for (auto source : sources) Pay(source);
    });
}
// Who has lost keeps what the fallen enemies paid; the rest stays where it is.
Records<LevelReward> LevelPay::open(Source source) const {
    auto rewards = play_->UnclaimRewards.value_or(Records<LevelReward>());
    bool earned = play_->StarCount > 0 || source == Source::Enemy;
    std::erase_if(rewards, [&](auto& reward) { return !earned || reward->RewardSourceTypeInternal != source; });
    return rewards;
}
void LevelPay::Pay(Source source) {
    int level = Profile::CurrentLevel();
    for (auto& reward : open(source)) play_->ClaimReward(reward);
    if (Profile::CurrentLevel() > level) ForNewLevel();
}

void LevelPay::PayForEarlierLevels() {
    // Whoever leaves a level before its end gets nothing. At its end the level books rewards of its own, also for who has lost.
    auto isForEnemy = [](auto& reward) { return reward->RewardSourceTypeInternal == Source::Enemy; };
    auto hasEnded = [&](auto& play) { return play.StarCount > 0 || (play.UnclaimRewards && !All(*play.UnclaimRewards, isForEnemy)); };
    const Profile::PaidEverywhere pay;
    for (auto& map : Profile::Data().MapSettings)
        for (auto* levels : {&map->Normal, &map->Hard})
            for (auto& level : levels->value_or(Records<CompletedLevel>()))
                for (auto& play : level->History.value_or(Records<CompletedLevelHistory>()))
                    if (hasEnded(*play)) LevelPay paid(play);
    if (auto& survival = Profile::Data().SurvivalMode)
        for (auto& run : survival->History.value_or(Records<CompletedLevelHistory>()))
            if (run->Duration > 0) LevelPay paid(run);  // it is noted at the end of a run
}

// ---- a new level

const std::vector<LevelPay::Gift>& LevelPay::ForNewLevel() {
    if (!gifts_.empty()) return gifts_;
    drawGifts();
    for (auto& gift : gifts_) {  // into the stock of its kind, whatever lies in the bow's first place
        if (gift.type == Gift::Trap) {
            Profile::TrapUpgrades().at(size_t(gift.kind))->Quantity += gift.quantity;
        } else {
            SpecialArrow& stock = *Profile::Arrows().at(size_t(gift.kind));
            stock.SetQuantity(stock.Quantity() + gift.quantity);
        }
    }
    return gifts_;
}
// Normal arrows always; beside them special ones that the bow holds, or a trap, as far as the player knows them.
void LevelPay::drawGifts() {
    auto& settings = WexaSettings::Instance();
    auto add = [&](int kind, int base, float perLevel) {
        gifts_.push_back({Gift::Arrow, kind, base + int(perLevel * float(Profile::CurrentLevel() + 1))});
    };
    auto oneOf = [](const std::vector<int>& kinds) { return kinds[size_t(random.range(0, int(kinds.size())))]; };
    add(int(ArrowType::Normal), settings.NormalArrowBase, settings.NormalArrowLVLFactor);

    std::vector<int> special;
    for (auto& slot : Equipment::Instance().Slots())
        if (slot->Slot.ArrowGroupID == ArrowGroupType::Special && !slot->IsEmpty()) special.push_back(slot->InternalType());
    bool arrows = Lessons::Current().IsCompleted(ILessons::Bow) && !special.empty(), trap = Lessons::Current().IsCompleted(ILessons::Trap);
    if (arrows && trap) (RandomExtension::Boolean() ? arrows : trap) = false;
    if (arrows) add(oneOf(special), settings.SpecialArrowBase, settings.SpecialArrowLVLFactor);
    if (!trap) return;
    std::vector<int> traps{TrapDatabase::BEAR};
    for (int kind : {TrapDatabase::WOODEN_SPIKE, TrapDatabase::MINE_TRAP})
        if (TrapDatabase::Instance().Traps.at(size_t(kind)).IsUnlocked()) traps.push_back(kind);
    gifts_.push_back({Gift::Trap, oneOf(traps), 1});
}

}  // namespace Mirk
