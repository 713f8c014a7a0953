/*
 * Checks the bows from their table to the slots that the player loads, and what arrows, bows and
 * levels cost or pay. Equipment builds its slots from the bow in use, and what is put into them is
 * mirrored in the profile's ArrowToSlotMap, from which they are filled again after a restart. Both
 * are shared objects, so the fixture initializes Equipment for each test on a player's profile.
 * Prices of arrows need no player and are tested without one.
 */
#include "economy/shop/equipment.h"
#include "content/tables/arrowtype.h"
#include "content/tables/levelrewards.h"
#include "economy/smith/arrowstacks.h"
#include "persistence/player.h"
#include "startup/game.h"

namespace Mirk {
namespace {

using enum LevelSettingTypeEnum;

class Bows : public Player {
protected:
    Bows() {
        // Types stay described from one test to the next, so this is done only when they are
        // missing.
        if (!findType("LevelScene")) game().describe(types);
        Equipment::Initialize();
    }
    static Equipment& bows() { return Equipment::Instance(); }
    // Also checks, at each call, that the profile's map agrees with the slots. An empty slot reads
    // as -1.
    static std::vector<int> loaded() {
        std::vector<int> kinds;
        for (auto& slot : bows().Slots()) kinds.push_back(slot->InternalType());
        EXPECT_EQ(kinds, Profile::ArrowToSlotMap());
        return kinds;
    }
};

TEST_F(Bows, AreAsTheTableSays) {
    auto& all = EquipmentDatabase::Equipments();
    auto bow = [&](int i) {
        auto& b = all[size_t(i)];
        auto& weapon = b.VisibleWeapon();
        return std::tuple(b.ID, b.PriceInt(), b.XPRequired, weapon.Force, weapon.NormalGroupQuantity(), weapon.SpecialGroupQuantity(),
                          weapon.SpecialSlotCount());
    };
    EXPECT_EQ(bow(0), std::tuple("man_bow_0", 10, 0, -18, 40, 0, 0));
    // Each map has five bows in a row, so index 9 is 1 × 5 + 4, the last of the second map, and 17
    // is 3 × 5 + 2.
    EXPECT_EQ(bow(9), std::tuple("dwarf_bow_4", 12000, 63000, -60, 150, 30, 2));
    EXPECT_EQ(bow(17), std::tuple("graveyard_bow_2", 5000, 137800, -40, 80, 10, 2));
    EXPECT_EQ(all[19].Weapons[0].ArrowCountBasedOnGroup(ArrowGroupType::Spade), 9);
    EXPECT_EQ(*all[19].Name.key, "graveyard_bow05_name");
}

TEST_F(Bows, HoldWhatThePlayerLoads) {
    EXPECT_EQ(loaded(), std::vector{0});
    bows().UseEquipment(4);  // one normal slot, two special ones
    EXPECT_EQ(loaded(), (std::vector{0, -1, -1}));
    constexpr int fire = 3;
    // Runs from the empty slot, -1, to the spade, 6. The normal slot takes kind 0 alone and a
    // special one takes 1 to 5, so neither takes the two ends.
    for (int arrow = -1; arrow <= int(ArrowType::Spade); ++arrow)
        EXPECT_EQ(std::pair(bows().Slots()[0]->Accepts(arrow), bows().Slots()[1]->Accepts(arrow)), std::pair(arrow == 0, arrow > 0 && arrow < 6)) << arrow;
    Profile::Arrows()[fire]->SetQuantity(25);
    bows().Equip(*bows().Slots()[1], fire);
    bows().Equip(*bows().Slots()[2], fire);
    // Two special slots of 20 could hold 40, but he owns 25. The first slot is filled with 20 and
    // the second gets the remaining 5, which leaves room for 15 and nothing in store.
    EXPECT_EQ(std::tuple(bows().MaxQuantityByWeapon(fire), bows().SumEquippedQuantityByWeapon(fire)), std::tuple(40, 25));
    EXPECT_EQ(bows().Slots()[2]->ToString(), "Type: 3, Group 1, Serialized: 25, MapIndex: 2, SlotIndex: 2");
    EXPECT_EQ(bows().EquippedQuantityByWeapon(*bows().Slots()[1]), 20);
    EXPECT_EQ(bows().EquippedQuantityByWeapon(*bows().Slots()[2]), 5);
    auto& stack = *Profile::Arrows()[fire];
    EXPECT_EQ(std::tuple(MaxQuantityByCurrentBow(stack), MaxQuantityByCurrentBowSubtractQuantity(stack), RemainingQuantityAfterEquip(stack)),
              std::tuple(40, 15, 0));
    EXPECT_EQ(MaxQuantityByCurrentBow(*Profile::Arrows()[0]), 120);
    // The amount asked for is held between 0 and the 25 he has.
    EXPECT_EQ(std::tuple(GetArrows(stack, -1), GetArrows(stack, 7), GetArrows(stack, 99)), std::tuple(0, 7, 25));
    saveAndRestart();
    EXPECT_TRUE(bows().Slots().empty());
    // After a restart the slots stay empty until the profile is loaded, and this call loads it.
    Profile::Data();
    EXPECT_EQ(loaded(), (std::vector{0, fire, fire}));
    EXPECT_EQ(bows().Slots()[1]->SerializedArrow, Profile::Arrows()[fire]);

    bows().UnEquip(*bows().Slots()[1]);
    EXPECT_EQ(loaded(), (std::vector{0, -1, fire}));
    // An empty slot is there, but -1 isn't a kind of arrow and has no room of its own.
    EXPECT_EQ(bows().MaxQuantityByWeapon(-1), 0);
    Profile::SetSelectedSetting(Graveyard);  // its bow throws spades, which come with it
    EXPECT_EQ(loaded(), (std::vector{6, 0}));
    EXPECT_EQ(std::tuple(bows().SumEquippedQuantityByWeapon(6), bows().SumEquippedQuantityByWeapon(0)), std::tuple(5, 40));
}

TEST(Arrows, CostGemsWhereThePlayerIsInAHurry) {
    EXPECT_EQ(PriceForQuantity(15, 7), 11);
    // The same seven arrows cost 11 outside a level and 22 or 17 within it, depending on the flag.
    EXPECT_EQ(IngameRefillPriceForQuantity(true, 15, 7), 22);
    EXPECT_EQ(IngameRefillPriceForQuantity(false, 15, 7), 17);
    EXPECT_EQ(PriceForQuantity(15, 0), 0);
}

TEST_F(Bows, AreBoughtOneByOne) {
    struct Told final : Object, IAllEquipmentPurchasedListener {
        int all = 0;
        void OnAllEquipmentPurchased() override { ++all; }
    } told;
    EventQueue::AllEquipmentPurchasedListeners.Add(&told);
    auto& second = EquipmentDatabase::Equipments()[1];
    EXPECT_FALSE(second.CanBeBought() || EquipmentDatabase::HasUnseenBows());
    Profile::AddXP(1000);
    EXPECT_TRUE(second.CanBeBought() && EquipmentDatabase::HasUnseenBows());
    bows().SelectEquipment(1);
    // Looking at a bow marks it as seen only if its experience is reached, so this one is still
    // unseen when he gets there.
    bows().SelectEquipment(2);  // too little experience to have seen it
    EXPECT_FALSE(EquipmentDatabase::HasUnseenBows());
    EXPECT_FALSE(Profile::SelectedMapSetting().Equipments->at(2)->Seen);

    for (auto map : {Man, Dwarf, Elf, Graveyard}) {
        Profile::SetSelectedSetting(map);
        for (int bow = 1; bow < 5; ++bow) {
            EXPECT_EQ(told.all, 0);
            // OnEquipmentBuy asks for no experience: he was given 1000, while dwarf_bow_4 wants
            // 63000. The count is checked before each of the sixteen purchases, so the listener
            // may hear only of the last.
            bows().OnEquipmentBuy(bow);
            EXPECT_EQ(EquipmentDatabase::EquipmentIndexBySetting(map), bow);
        }
    }
    EXPECT_EQ(told.all, 1);
    // told lives on the stack, so it must leave the queue before the test ends.
    EventQueue::AllEquipmentPurchasedListeners.Remove(&told);
}

TEST_F(Bows, LevelsPayLessForStarsThatThePlayerHas) {
    LevelRewards level;
    level.FinishReward = LevelReward{100};
    level.StarRewards = {LevelReward{10}, LevelReward{20}, LevelReward{30}};
    auto win = [&](int stars) {
        auto play = Profile::StartNewLevel();
        Profile::LevelCompleted(level, stars, *play);
        int before = Profile::Gold();
        // Loops over a copy, because claiming may change the list of unclaimed rewards.
        for (auto reward : std::vector(*play->UnclaimRewards)) play->ClaimReward(reward);
        return Profile::Gold() - before;
    };
    // The sums fit 30 for each win. The first adds 100 for finishing and 10 + 20 for two stars,
    // which makes 160. The third win adds 30 for its new star, and the others add nothing.
    EXPECT_EQ(win(2), 160);
    EXPECT_EQ(win(2), 30);
    EXPECT_EQ(win(3), 60);
    EXPECT_EQ(win(1), 30);
}

}  // namespace
}  // namespace Mirk
