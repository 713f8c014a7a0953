/*
 * Lets an AutoShooter play the story's normal levels in turn on the player's own profile, as a
 * routine spread over many frames. Before a battle, Prepare spends gold on bows and arrows and
 * moves the clock on instead of waiting. After it, LevelPay books the pay, and the change in the
 * purse goes into the Day that tell receives. Profile, smith and clock are global state, so what
 * one day earns decides what the next can buy.
 */
#include "devtools/balance/incomesimulator.h"
#include "app/flow/app.h"
#include "app/flow/loadinghandler.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/level/basegamesequence.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/equipmentdatabase.h"
#include "content/tables/wexalevelsettings.h"
#include "economy/rewards/levelpay.h"
#include "economy/shop/equipment.h"
#include "economy/smith/arrowstacks.h"
#include "economy/smith/smith.h"
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/core/time.h"
#include "engine/engine.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

namespace {

// The clock jumps to right after the moment at which the smith is done, also with traps: they take the place of arrows.
float waitForSmith() {
    // The longer of the two waits counts, as both run at the same time: 3 minutes for arrows and 5
    // for traps move the clock by 5 minutes and one tick, and 5 is the answer. Settle must follow
    // the jump, since it goes by the new time.
    const int64_t ticks = std::max(Smith::Arrows::TimeLeft(), Smith::Traps::TimeLeft());
    setClock(utcNow() + ticks + 1);
    Smith::Settle();
    return float(ticks) / float(ticksPerSecond) / 60;
}
int bowInHand() { return EquipmentDatabase::EquipmentIndexBySetting(Profile::SelectedSetting()); }

// The initializers read the profile at the moment a Purse is made, so declaring one takes a
// snapshot.
struct Purse {
    int gold = Profile::Gold(), gems = Profile::Premium(), xp = Profile::XP();
};

}  // namespace

float IncomeSimulator::Prepare() {
    // Starts one above the bow in hand and ends at the first that cannot be bought, or at the end
    // of the map's bows. With bow 1 in hand it tries 2, and 3 only if 2 could be bought.
    for (int bow = bowInHand() + 1; bow < bowsPerMap && EquipmentDatabase::GetEquipmentForSetting(bow, Profile::SelectedSetting()).CanBeBought(); ++bow)
        if (!Equipment::Instance().TryPurchaseEquipment(bow)) Equipment::Instance().UseEquipment(bow);  // it is his already
    const SpecialArrow& arrows = *Profile::Arrows().at(size_t(ArrowType::Normal));
    float minutes = 0;
    const ArrowData& kind = ArrowDatabase::Instance().Get(int(ArrowType::Normal));
    // Gold must cover a whole batch: 10 arrows at 3 gold need 30. An order that is not taken sends
    // the clock ahead, and then the loop tests stock and gold again.
    while (MaxQuantityByCurrentBowSubtractQuantity(arrows) > Smith::Arrows::Quantity() && Profile::Gold() >= kind.ProductionQuantity * kind.PriceInt())
        if (Smith::Arrows::TryAddToQueue(int(ArrowType::Normal)) != SmithAnswer::Ordered) minutes += waitForSmith();
    // Orders taken by the loop may still be in work; without this last wait he would go into
    // battle before they are done.
    minutes += waitForSmith();
    Smith::ArmWhoHasNothing();
    return minutes;
}

Routine IncomeSimulator::Play(int days, Hand hand, uint32_t seed, std::function<void(const Day&)> tell) {
    // The generator is shared, so seeding it here makes the draws of a career start from the same
    // point for the same seed.
    random.seed(seed);
    Profile::CompleteAllTutorials();           // no lesson holds him up
    co_await nextFrame();
    const int perMap = LevelsPerMap(LevelDifficulty::Normal);
    for (int number = 0; number < days; ++number) {
        // With 12 levels to a map, number 14 would be map 1, index 2.
        const int map = number / perMap, index = number % perMap;
        Day day{.Map = map, .Index = index, .Help = float(Profile::BalanceModifier())};
        Profile::SetSelectedSetting(LevelSettingTypeEnum(map));
        Profile::SetSelectedLevel(index);
        while (!day.Won && int(day.Battles) < MostLosses) {
            day.Wait += Prepare();
            App::LoadLevel(SCENE_LEVEL1 + map);
            co_await nextFrame();
            // Instance is tested before IsPlaying, as there may be no GameControl until the scene
            // is up.
            while (LoadingHandler::IsLoading() || !GameControl::Instance || !GameControl::Instance->IsPlaying()) {
                co_await nextFrame();
            }
            AutoShooter player(hand);
            player.UsesAbilities = true;
            const double begin = time.now;
            while (GameControl::Instance->IsPlaying()) {
                player.act();
                co_await endOfFrame();
            }
            day.Seconds = float(time.now - begin);
            auto play = dynamic_cast<BaseGameSequence&>(*GameControl::Instance->SequenceControl).CurrentCompletedLevelHistory;
            // Taken after the battle and right before the pay. LevelPay has a block of its own, so
            // its destructor has run too when the differences are read: 120 gold before and 170
            // after add 50.
            const Purse before;
            { LevelPay paid(play); }
            ++day.Battles;
            day.Stars = float(play->StarCount);
            day.Won = play->StarCount > 0;
            day.Arrows = float(play->ArrowShot);
            day.Gold += float(Profile::Gold() - before.gold);
            day.Gems += float(Profile::Premium() - before.gems);
            day.XP += float(Profile::XP() - before.xp);
        }
        // Won stays 0 here, which is how the table tells a day that was passed over from one that
        // was won.
        if (!day.Won) Profile::LevelCompleted(*WexaLevelSettings::GetLevel(index, map, LevelDifficulty::Normal), 1, *Profile::StartNewLevel());
        day.Purse = float(Profile::Gold());
        day.Bow = float(bowInHand() + 1);
        tell(day);
    }
    quit();
}

}  // namespace Mirk
