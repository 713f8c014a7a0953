// The fixture for tests of the economy: a player with the game's own tables, gold, gems, and a clock that the test sets.
#pragma once
#include "content/tables/wexasettings.h"
#include "economy/shop/equipment.h"
#include "engine/core/clock.h"
#include "persistence/player.h"
#include "startup/game.h"

class Customer : public Player {
protected:
    Customer() {
        if (!engine::findType("LevelScene")) Mirk::game().describe(types);
        Mirk::profileRules.ChestRewards = int(Mirk::WexaSettings::Instance().RewardItems.size());
        Mirk::Equipment::Initialize();
        Profile::AddGold(10'000);
        Profile::AddPremium(1000);
        engine::setClock(638'000'000'000'000'000);
    }
    static void wait(int64_t seconds) { engine::setClock(engine::utcNow() + seconds * engine::ticksPerSecond); }
    static int arrows(int kind) { return Profile::Arrows()[size_t(kind)]->Quantity(); }
    static int traps(int kind) { return Profile::TrapUpgrades()[size_t(kind)]->Quantity; }
};
