// The fixture for tests of a battle: the real scene of the Heath, played frame by frame, with the player's finger.
#pragma once
#include <filesystem>
#include "app/flow/gamemanager.h"
#include "battle/gamecontrol.h"
#include "engine/device/folders.h"
#include "engine/device/input.h"
#include "engine/enginetest.h"
#include "startup/game.h"

class BattleTest : public engine::EngineTest {
protected:
    BattleTest() {
        engine::Game game = Mirk::game();
        if (!engine::findType("LevelScene")) game.describe(types);
        engine::scenes().setTable(game.scenes);
        engine::setDataFolder("wexholt", folder_.string());
        engine::scenes().loadOnly("Level1");
    }
    ~BattleTest() override {
        engine::scenes().clear();
        Mirk::GameManager::BetweenSceneLoad();
        std::filesystem::remove_all(folder_);
    }
    static Mirk::GameControl& game() { return *Mirk::GameControl::Instance; }

    static void play(int frames) {
        while (frames-- > 0) engine::frame();
    }
    template <class F> static bool playUntil(F over, int frames = 600) {
        for (; frames > 0 && !over(); --frames) engine::frame();
        return frames > 0;
    }
    static void press() { engine::input().press(engine::Input::mouse, {600, 300}); }
    static void release() { engine::input().release(engine::Input::mouse, {600, 300}); }

private:
    std::filesystem::path folder_ = std::filesystem::temp_directory_path() / ("wexholt-battle-" + std::to_string(getpid()));
};
