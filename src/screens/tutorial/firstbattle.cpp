// The very first battle: the player learns to aim at a scarecrow, sees who is coming, and meets two of them, while time stands still for
// each shot.
#include "battle/gamecontrol.h"
#include "battle/icameracontroller.h"
#include "battle/iphysicssystem.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "battle/tutorial/intro.h"
#include "content/tables/enemydatabase.h"
#include "enemies/baseenemy.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {
using enum HitTypeEnum;

Routine TutorialControl::Tutorial() {
    constexpr int goblin = EnemyDatabase::GOBLIN_SCOUT;
    GameControl& game = *GameControl::Instance;
    IWeaponSystem& weapons = game.Shooter->WeaponSystem();

    send(EnemyDatabase::SCARE_CROW, 0.7f);
    co_await say(0);
    co_await aimAt(Head, 1);
    co_await seconds(1.5);
    co_await say(2);
    weapons.EnableShoot(TutorialHolds);
    co_await until([this] { return !he_ || !he_->IsAlive(); });  // as often as he needs
    weapons.ShootArrow(game.PhysicsSystem->Force());             // what he still holds
    weapons.DisableShoot(TutorialShoots);
    co_await seconds(2);

    if (he_) he_->Despawn();                   // he has done his part, and would be in the way
    const RoutineHandle film = Intro::Play();
    co_await film;
    co_await seconds(0.7);
    co_await say(3);

    weapons.EnableShoot(TutorialShoots);
    weapons.DisableShoot(TutorialHolds);
    sendIn(goblin);
    co_await comesTo(isInThePicture);
    co_await aimAt(Head, 4);
    co_await seconds(0.15);                    // the arrow hangs in the air meanwhile
    co_await AskBloodMode();
    co_await seconds(1.5);

    sendIn(goblin);
    co_await comesTo(isInThePicture);
    co_await say(9);
    co_await aimAt(Chest, 5);
    co_await seconds(1.5);
    stopTime();
    co_await until([this] { return standsStill(); });
    co_await aimAt(LegLeft, 6);
    co_await seconds(1.5);
    stopTime();
    co_await until([this] { return standsStill(); });
    game.KillCamController->ForceShowNext();
    co_await aimAt(Head, 7);
    co_await seconds(2.5);
    co_await until([&game] { return !game.KillCamController->IsActive(); });
    co_await say(8);

    TutorialManager::MarkTutorialCompleted(TutorialManager::Tutorial_Battle_ID);
    TutorialManager::MarkTutorialCompleted(TutorialManager::Tutorial_FirstDay_ID);
    weapons.Slots().front()->RefillFromVideo();
}

}  // namespace Mirk
