// The tables that the game is packaged with, and the schedules that are drawn from them.
#include <numeric>
#include <gtest/gtest.h>
#include "content/tables/arrowdatabase.h"
#include "content/tables/enemydatabase.h"
#include "content/tables/pathdatabase.h"
#include "content/tables/purchaseitemdatabase.h"
#include "content/tables/survivaldatabase.h"
#include "content/tables/trapdatabase.h"
#include "content/tables/types.h"
#include "content/tables/wexalevelsettings.h"
#include "content/tables/wexasettings.h"
#include "engine/device/folders.h"
#include "persistence/player.h"

namespace Mirk {
namespace {

// Works on the packaged tables themselves, so a change of the game's data can fail these tests as
// well as a change of the code. Player brings the profile that goes with them.
struct Story : Player {
    Story() {
        if (!findType("TrapDatabase")) describeTables(types);
        Resources::setFolder(engine::assetsFolder());
    }
};

// Whoever reads a table and writes it again gets the same file: nothing that its source says is lost on the way.
TEST_F(Story, TablesKeepAllThatTheyHold) {
    // Reads the stored bytes, has the table loaded afresh and compares what it writes with them,
    // byte for byte. A failed ASSERT leaves only this lambda, so the other tables are still
    // checked.
    auto check = []<class T>() {
        std::string packaged, name = std::string(typeSlot<T>->name);
        ASSERT_TRUE(Resources::read("Generated/" + name + "_bs", packaged)) << name;
        T::RecacheInstance();
        Bytes again = ByteSerializer::Instance().SerializeObject(*typeSlot<T>, &T::Instance());
        EXPECT_EQ(std::string(again.begin(), again.end()), packaged) << name;
    };
    // The type can't be deduced from an empty argument list, so it is named through operator();
    // the fold runs check once for each table in the list.
    [&]<class... T>() { (check.template operator()<T>(), ...); }.operator()<ArrowDatabase, EnemyDatabase, PathDatabase, PurchaseItemDatabase,
        SurvivalDatabase, TrapDatabase, WexaLevelSettings, WexaSettings>();
}

TEST_F(Story, EveryDaySendsItsEnemiesInOrder) {
    for (auto& level : WexaLevelSettings::Instance().NormalLevels) {
        auto& pattern = level.Pattern;
        auto schedule = pattern.Generate();
        // The first and last enemy come on top of the distribution, and a negative id means that
        // there is none.
        int extra = (pattern.FirstEnemy >= 0) + (pattern.LastEnemy >= 0);
        ASSERT_EQ(std::ssize(schedule), std::accumulate(pattern.EnemiesDistribution.begin(), pattern.EnemiesDistribution.end(), extra));
        if (pattern.FirstEnemy >= 0) { EXPECT_EQ(schedule.front().EnemyID, pattern.FirstEnemy); }
        if (pattern.LastEnemy >= 0) { EXPECT_EQ(schedule.back().EnemyID, pattern.LastEnemy); }
        for (size_t i = 0; i < schedule.size(); ++i) {
            EXPECT_GT(pattern.PathDistribution[size_t(schedule[i].PathID)], 0);
            // Delay counts from the start of the day, not from the enemy before, so only the
            // difference is held against MinDelay; 0.01 allows for rounding.
            if (i) { EXPECT_GE(schedule[i].Delay - schedule[i - 1].Delay, pattern.MinDelay - 0.01f); }
            // Counts the earlier enemies that are still on screen when this one comes. There must
            // be fewer than the limit, so that this one at most fills it.
            auto onScreen = std::ranges::count_if(schedule.begin(), schedule.begin() + ptrdiff_t(i), [&](auto& other) {
                return other.Delay + EnemyDatabase::Instance().Get(other.EnemyID).GetTimeSpentOnScreen() > schedule[i].Delay;
            });
            EXPECT_LT(onScreen, pattern.SimultaniousEnemiesOnScreen);
        }
    }
}

TEST_F(Story, AnEasierGameLeavesMoreTime) {
    LevelGeneratorPattern pattern;
    pattern.EnemiesDistribution = {20};
    pattern.PathDistribution = {0, 0, 1, 0, 0};
    pattern.SimultaniousEnemiesOnScreen = 3;
    auto length = [&](const SpawnEasing& easing) { return pattern.Generate(easing).back().Delay; };
    float usual = length({});
    // Allows one enemy fewer at a time, two instead of three, so each waits longer for room.
    EXPECT_GT(length({.SimultaniousEnemyModifier = 1}), usual);
    EXPECT_GT(length({.AdditionalDelay = 10}), usual);
    // Taking 99 from 3 would leave no room for anybody, and the schedule could never go on.
    EXPECT_GT(length({.SimultaniousEnemyModifier = 99}), 0);  // one still comes
}

// Whatever a table says, a play begins: there is always a next enemy, and a lane for it.
TEST_F(Story, EveryScheduleEnds) {
    // A reference into the shared table: the changes below reach the generator, and stay until the
    // table is loaded again at the end.
    auto& kinds = EnemyDatabase::Instance().Enemies;
    kinds[0].RunSpeed = 0;  // it never leaves the screen
    kinds[1].OverridePath = 4;
    kinds[5].Throwing = true;
    LevelGeneratorPattern pattern;
    // With no weight on any lane, lane 2 is used; only kind 1 goes elsewhere, to its own lane 4.
    pattern.PathDistribution = {0, 0, 0, 0, 0};
    pattern.EnemiesDistribution = {3, 1};
    pattern.FirstEnemy = 5;
    pattern.MinDelay = pattern.MaxDelay = 0;
    auto schedule = pattern.Generate({.AdditionalDelayWhenThrowing = 2});
    // Three of kind 0, one of kind 1 and the first enemy on top make five. That one throws, which
    // puts it at 2 although both delays are 0, and the next comes no sooner than 4.
    ASSERT_EQ(schedule.size(), 5u);
    EXPECT_EQ(schedule[0].Delay, 2);
    EXPECT_GE(schedule[1].Delay, 4);
    for (auto& spawn : schedule) EXPECT_EQ(spawn.PathID, spawn.EnemyID == 1 ? 4 : 2);
    EnemyDatabase::RecacheInstance();
}

TEST_F(Story, WhatNoTableHoldsIsNoneOrAnError) {
    using enum LevelDifficulty;
    auto& story = WexaLevelSettings::Instance();
    // Compares addresses, so the level has to be the table's own and not a copy. The index is 2 *
    // 24 + 3.
    EXPECT_EQ(WexaLevelSettings::GetLevel(3, 2, Hard), &story.HardLevels[51]);
    // A day before the first, a map past the last and an unknown difficulty each give null; the
    // databases below throw instead.
    for (auto* none : {WexaLevelSettings::GetLevel(-1, 0, Normal), WexaLevelSettings::GetLevel(0, 4, Normal), WexaLevelSettings::GetLevel(0, 0, LevelDifficulty(2))})
        EXPECT_FALSE(none);
    auto& lanes = PathDatabase::Instance().Get(0);
    // Lanes that don't exist are empty lists, on either side of the range, while asking for an
    // unknown set of lanes throws.
    EXPECT_TRUE(lanes.GetPath(5).empty() && lanes.GetTrapPath(-1).empty());
    EXPECT_THROW(PathDatabase::Instance().Get(4), std::out_of_range);
    EXPECT_THROW(EnemyDatabase::Instance().Get(EnemyDatabase::kinds), std::out_of_range);
    EXPECT_THROW(ArrowDatabase::Instance().Get(-1), std::out_of_range);
    EXPECT_FALSE(ArrowDatabase::Instance().Fits(0, ArrowGroupType(3)));
}

}  // namespace
}  // namespace Mirk
