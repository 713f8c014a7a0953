// The profile of somebody who has played everything: about 40 KB when it is stored.
#pragma once
#include "app/types.h"
#include "engine/engine.h"
#include "persistence/records/types.h"
#include "persistence/records/wexadata.h"

namespace Mirk {

// Builds a big profile from the inside out: play() makes one record of a game, level() strings
// records into a history, and maps, arrows, traps and achievements follow. The numbers come from
// the running index, so the content is the same each time except for the new UserID. Callers that
// want to change something take a fresh one here; storedProfile() keeps one for all to read.
inline WexaData fullProfile() {
    auto play = [](int i) {
        auto p = std::make_shared<CompletedLevelHistory>();
        // The remainders vary the numbers within fixed bounds: play 9 has 19 enemies killed, 59
        // arrows shot, 39 hits, isn't the first and has 1 star.
        p->EnemiesKilled = 10 + i % 40, p->ArrowShot = 50 + i % 200, p->ArrowHit = 30 + i % 100, p->IsFirst = i % 8 == 0, p->StarCount = i % 4;
        // Of the 17 plays in a level, 0 and 16 carry a reward.
        if (i % 16 == 0) {
            auto reward = std::make_shared<LevelReward>();
            reward->Gold = 500, reward->XP = 1200;
            p->UnclaimRewards = {reward};
        }
        return p;
    };
    auto level = [&](int plays) {
        auto l = std::make_shared<CompletedLevel>();
        l->History.emplace();
        for (int i = 0; i < plays; ++i) l->History->push_back(play(i));
        // Needs at least one play, as an empty history has no last record.
        l->MostRecentHistoryRecord = l->History->back();
        return l;
    };
    WexaData data;
    data.TimeStamp = "20240101120000";
    data.UserID = NewGuid();
    data.Version = data.OriginalVersion = 15;
    data.Gold = 123456, data.Premium = 789, data.XP = 250000, data.Music = 0.5f, data.Sound = 1;
    for (int map = 0; map < 4; ++map) {
        auto m = std::make_shared<MapSetting>();
        m->Normal.emplace(), m->Hard.emplace(), m->Equipments.emplace();
        // With the hard ones below that is 36 levels of 17 records, 612 for each map and 2,448 in
        // all.
        for (int i = 0; i < 24; ++i) m->Normal->push_back(level(17));
        for (int i = 0; i < 12; ++i) m->Hard->push_back(level(17));
        for (int i = 0; i < 5; ++i) m->Equipments->emplace_back(std::make_shared<EquipmentState>())->Enable();
        data.MapSettings.push_back(m);
    }
    for (int i = 0; i < 6; ++i) {
        data.Arrows.push_back(std::make_shared<SpecialArrow>());
        data.Arrows.back()->InternalType = i, data.Arrows.back()->m_Quantity = 50;
        data.TrapUpgrades.push_back(std::make_shared<TrapUpgradeData>());
    }
    for (int i = 0; i < 60; ++i) {
        data.CompletedAchievements.Add("achievement_" + std::to_string(i));
        // The keys go in steps of 16, from 0 to 944, with counts from 0 to 5,900.
        data.AchievementTypeCount.Set(i * 16, i * 100);
        data.PurchasedItems.Add("shop_item_" + std::to_string(i));
    }
    data.ArrowToSlotMap = {0, 4, -1};
    data.SurvivalLeagueScores = {100, 200, 300, 0, 0, 0};
    return data;
}

// The same for all measurements of one run, with all types described.
inline const WexaData& storedProfile() {
    // Built at the first call and shared by all files that include this, since the function is
    // inline. The types are described before the profile is made.
    static const WexaData data = [] {
        Types types;
        describeEngine(types);
        describeApp(types);
        describeRecords(types);
        return fullProfile();
    }();
    return data;
}

}  // namespace Mirk
