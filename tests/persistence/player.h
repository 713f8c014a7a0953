// The fixture for tests with a player: the data tables are a few fixed numbers, and the game can be started again.
#pragma once
#include "persistence/profile/profilerules.h"
#include "persistence/profile/wexadatacontroller.h"
#include "persistence/storage/storagemanager.h"
#include "persistence/stored.h"

class Player : public Stored {
protected:
    using Profile = Mirk::WexaDataController;
    Player() {
        restart();
        Mirk::profileRules = {.StartGold = 100, .StartGems = 10, .StartArrows = 40, .TrapKinds = 6, .ChestRewards = 4, .Leagues = 3,
                              .SurvivalSeconds = 3600, .GamesWithoutAd = 3};
    }
    ~Player() override { restart(); }
    static void restart() { Mirk::StorageManager::ClearAll(); }
    static void saveAndRestart() {
        EXPECT_TRUE(Profile::Save());
        restart();
    }
};
