/*
 * Fills small tables by hand, makes them the shared instances and checks what the game then reads
 * from them together with the player's profile: bonuses, goods on offer, open leagues and traps,
 * chests. Each goes through the codec on its way, so a field that storage loses shows up here as a
 * wrong answer. A table changed after use() has to be passed to it again.
 */
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/survivaldatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/types.h"
#include "content/tables/wexasettings.h"
#include "persistence/binary/codec.h"
#include "persistence/player.h"

namespace Mirk {
namespace {

using enum LevelSettingTypeEnum;

class Tables : public Player {
protected:
    Tables() {
        if (!findType("TrapDatabase")) describeTables(types);
    }
    // Goes through its stored form, as every table does.
    template <class T>
    static T& use(const T& table) {
        // The table is written and read back into a new object, which T::Set takes over. Work with
        // the reference returned here, not with the argument or with one from an earlier call.
        auto stored = std::make_unique<T>();
        Codec::Read(*typeSlot<T>, stored.get(), Codec::Write(*typeSlot<T>, &table));
        T::Set(std::move(stored));
        return T::Instance();
    }
};

TEST_F(Tables, KeepAlsoWhatTheGameDoesntNeed) {
    const std::vector<uint8_t> old{0x18, 1, 0x22, 1, 0, 0x40, 2, 0x50, 3, 0x78, 4, 0x80, 1, 5, 0xB0, 1, 1, 0xB8, 1, 6};
    WexaSettings table;
    Codec::Read(*typeSlot<WexaSettings>, &table, old);
    // Equal bytes mean that also the order and the fields which the game has no use for are kept.
    EXPECT_EQ(Codec::Write(*typeSlot<WexaSettings>, &table), old);
}

TEST_F(Tables, BoughtItemsHelpInLevels) {
    PurchaseItemDatabase shop;
    for (auto [id, reward] : {std::pair{"health_pack_1", 1.f}, {"health_pack_3", 3}, {"dwarf_tower_cd_reduction", 10}, {"global_cd_reduction", 5}}) {
        auto& item = *shop.Items.emplace_back(std::make_shared<PurchaseItem>());
        item.ID = id, item.Reward = reward;
    }
    use(shop);
    auto shares = [] {
        return std::tuple(PurchaseItemDatabase::HPRegen(), PurchaseItemDatabase::AdditionalCooldownReduction(Dwarf, true),
                          PurchaseItemDatabase::AdditionalCooldownReduction(Man, false));
    };
    // That the shop sells them counts for nothing until the player has bought them.
    EXPECT_EQ(shares(), std::tuple(0, 0, 0));
    for (auto* id : {"health_pack_1", "health_pack_3", "dwarf_tower_cd_reduction", "global_cd_reduction"}) Profile::PurchasedItems().Add(id);
    // The health packs don't add up: 3, not 1 + 3. The cooldowns do, in percent: 10 for the dwarf
    // tower and 5 for all make 0.15, while Man gets only the 5.
    EXPECT_EQ(shares(), std::tuple(3, 0.15f, 0.05f));
    use(PurchaseItemDatabase());  // what a newer shop no longer knows is worth nothing
    EXPECT_EQ(shares(), std::tuple(0, 0, 0));
}

TEST_F(Tables, TheShopShowsWhatThePlayerCanHave) {
    using enum PurchaseCategoryType;
    PurchaseItemDatabase shop;
    // The items are held by shared_ptr, so the reference returned stays good while the list grows.
    auto add = [&](std::string id, PurchaseCategoryType type) -> PurchaseItem& {
        auto& item = *shop.Items.emplace_back(std::make_shared<PurchaseItem>());
        item.ID = id, item.Type = type;
        return item;
    };
    add("gold", Gold);
    add("first", PowerUps);
    add("second", PowerUps).ItemDependency = ItemDependency{"first"};
    add("special_offer", PowerUps).RewardType = CurrencyType::SpecialOffer;
    add("hero", PowerUps).LevelDependency = LevelDependency{Man, 1};
    add("content", None);
    use(shop);
    // A hook shared by the whole process, which fills in the offer; the end of the test puts back
    // one that does nothing.
    PurchaseItemDatabase::FillOffer = [](PurchaseItem& offer) {
        offer.Price = 300;
        offer.BundleContentItems.push_back(std::make_shared<PurchaseItem>());
    };
    auto shown = [](PurchaseCategoryType type) {
        std::string ids;
        for (auto& item : PurchaseItemDatabase::GetAvailableItems(type)) ids += item->ID + " ";
        return ids;
    };
    // The second waits for the first to be bought, the hero for his level, and what has no
    // category is in neither list.
    EXPECT_EQ(shown(PowerUps), "first special_offer ");
    auto offer = Profile::SpecialOffer();
    // The hook was given the profile's own item, not the table's.
    EXPECT_EQ(offer->Price, 300);
    EXPECT_EQ(PurchaseItemDatabase::Find("special_offer")->Price, 0);  // the table's own one stays as it is

    for (auto* id : {"gold", "first", "special_offer"}) Profile::PurchasedItems().Add(id);
    for (int day : {0, 1}) Profile::StartNewLevel(Man, day, LevelDifficulty::Normal);
    // The first is gone since it is bought, which opens the second. Gold and the special offer
    // stay although they are bought too, and starting day 1 brings the hero.
    EXPECT_EQ(shown(PowerUps), "second special_offer hero ");
    // The same object as before: asking again must not make a new offer.
    EXPECT_EQ(PurchaseItemDatabase::GetAvailableItems(PowerUps)[1], offer);
    EXPECT_EQ(shown(Gold), "gold ");
    PurchaseItemDatabase::FillOffer = [](PurchaseItem&) {};
}

TEST_F(Tables, LeaguesAndTrapsOpenWithTheStory) {
    SurvivalDatabase leagues;
    leagues.Entries.push_back({.RequiredSetting = Man, .RequiredDay = 2});
    auto& league = use(leagues).Entries[0];
    for (int day = 1; day <= 2; ++day) {
        EXPECT_FALSE(league.IsUnlocked());
        // The league counts its days from 1 and the levels count from 0, so day 2 is the level
        // numbered 1. Each gets a star, and the league is still closed before the second.
        Profile::StartNewLevel(Man, day - 1, LevelDifficulty::Normal)->StarCount = 1;
    }
    EXPECT_TRUE(league.IsUnlocked());
    EXPECT_EQ(SurvivalDatabase::GetDistribution(0).size(), 3u);
    EXPECT_EQ(SurvivalDatabase::GetDistribution(5)[3], 16);
    // A league past the last has an empty distribution and doesn't throw.
    EXPECT_TRUE(SurvivalDatabase::GetDistribution(6).empty());

    TrapDatabase traps;
    traps.Traps.emplace_back().XPRequired = 300;
    traps.Traps[0].ID = "bear";
    auto& bear = use(traps).Traps[0];
    EXPECT_EQ(bear.ID, "bear");
    EXPECT_FALSE(bear.IsUnlocked());
    // Exactly what is required is enough.
    Profile::AddXP(300);
    EXPECT_TRUE(bear.IsUnlocked());
}

TEST_F(Tables, ChestsAreCountedForEachMapOrForAll) {
    WexaSettings settings;
    settings.MaxChestPerGame = 9, settings.MaxChestPerGameManSetting = 1, settings.MaxChestPerGameDwarfSetting = 2, settings.MaxChestPerGameElfSetting = 3;
    use(settings);
    // Without a restriction for each map, the number for all applies and the three others are
    // ignored.
    EXPECT_EQ(WexaSettings::GetChestCountPerGame(), 9);
    settings.ChestRestrictionType = WexaSettings::ChestRestrictionTypeEnum::PerSetting;
    use(settings);
    // Graveyard has no number of its own here and gets 1, the same as Man.
    for (auto [map, chests] : {std::pair{Man, 1}, {Dwarf, 2}, {Elf, 3}, {Graveyard, 1}}) {
        Profile::SetSelectedSetting(map);
        EXPECT_EQ(WexaSettings::GetChestCountPerGame(), chests);
    }
}

}  // namespace
}  // namespace Mirk
