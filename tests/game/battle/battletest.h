// The fixture for tests of a battle: the real scene of a map, by itself the Heath, played frame by frame, with the player's finger.
#pragma once
#include "app/flow/gamemanager.h"
#include "app/flow/loadinghandler.h"
#include "battle/gamecontrol.h"
#include "battle/tables.h"
#include "content/texts/languagemanager.h"
#include "economy/shop/equipment.h"
#include "enemies/baseenemy.h"
#include "engine/device/input.h"
#include "persistence/player.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/shop/bundlepromotiongui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "startup/game.h"
#include "tap.h"
#include "ui/canvas/sharedeventsystem.h"

class BattleTest : public Player {
protected:
    explicit BattleTest(const char* scene = "Level1") {
        shareResources();
        engine::Game game = Mirk::game();
        if (!engine::findType("LevelScene")) game.describe(types);
        Mirk::Equipment::Initialize();
        Mirk::LanguageManager::Init();
        Mirk::LanguageManager::SetLanguage(Mirk::LanguageManager::DefaultLanguageID);
        Mirk::MainMenuControl::FirstScreenSmith = false;
        Profile::CompleteAllTutorials();
        engine::scenes().setTable(game.scenes);
        engine::scenes().loadOnly(scene);
        Mirk::SharedEventSystem::Initilize();
    }
    ~BattleTest() override {
        if (!usual_.empty()) std::ranges::copy(usual_, Mirk::EnemyDatabase::Instance().Enemies.begin());  // enemies hold on to their kind
        Mirk::TutorialManager::Abandon();
        playUntil([] { return !Mirk::LoadingHandler::IsLoading(); });  // a button may have led elsewhere
        engine::scenes().clear();
        Mirk::GameManager::OnBeforeLevelLoaded();  // as between two scenes, but what is loaded stays for the next test
        Mirk::PoolManagement::ObjectPool::ClearCache();
        Mirk::CallbackManager::Collect();
        Mirk::EventQueueLists::Collect();
        Mirk::GameManager::SetDefault();
    }
    static Mirk::GameControl& game() { return *Mirk::GameControl::Instance; }

    template <class F> static bool playUntil(F over, int frames = 600) {
        for (; frames > 0 && !over(); --frames) engine::frame();
        return frames > 0;
    }
    // Where on its lane an enemy is so far from the tower's axis.
    static float progressAt(const Mirk::BaseEnemy& enemy, float away) {
        float progress = 0;
        while (glm::length(enemy.PositionAt(progress)) > away) progress += 0.0005f;
        return progress;
    }
    static void takeDownPoster() {  // one may hang in the menu of a player who has won some days
        engine::frame();
        if (Mirk::BundlePromotionGUI::IsVisible()) Mirk::BundlePromotionGUI::Instance()->forcehide();
    }
    // Its own enemies, whatever the tables say: this kind runs and walks as fast as the test counts on, until it is over.
    void setPace(int kind, float run, float walk) {
        auto& kinds = Mirk::EnemyDatabase::Instance().Enemies;
        if (usual_.empty()) usual_ = kinds;
        Mirk::EnemyData& own = kinds.at(size_t(kind));
        own.RunSpeed = run;
        own.WalkSpeed = walk;
    }
    static void press() { engine::input().press(engine::Input::mouse, {600, 300}); }
    static void release() { engine::input().release(engine::Input::mouse, {600, 300}); }

private:
    std::vector<Mirk::EnemyData> usual_;
};
