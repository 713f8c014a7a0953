// LeaderboardButton: leads to the best scores of all players. It isn't there where the platform has no such page.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "economy/services/gamecenterservice.h"

namespace Mirk {

class LeaderboardButton final : public BaseBehaviour {
public:
    void onEnable() override {
        if (!GameCenterService::HasLeaderboards()) object().setActive(false);
    }
    static void describe(Types& types) {
        auto d = types.add<LeaderboardButton, BaseBehaviour>("LeaderboardButton");
        ACTION(d, OnLeaderboardButton);
    }

private:
    void OnLeaderboardButton() { GameCenterService::ShowLeaderboards(); }  // pressed
};

}  // namespace Mirk
