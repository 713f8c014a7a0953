// Ben, the keeper of the graves, meets his first dead: heads don't matter to them, spades fly on through everybody, the wolf brings those
// back, and holy water cleans the doorstep.
#include "battle/abilities/abilitysystem.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/shooting/ingameweaponslot.h"
#include "content/tables/arrowtype.h"
#include "content/tables/enemydatabase.h"
#include "enemies/baseenemy.h"
#include "screens/level/gamegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/specialslotitemgui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {
using enum HitTypeEnum;

Routine TutorialControl::BenTutorial() {
    constexpr int skeleton = EnemyDatabase::SKELETON_SCOUT;
    constexpr float inReachOfSpades = 0.7f;
    GameControl& game = *GameControl::Instance;
    IWeaponSystem& weapons = game.Shooter->WeaponSystem();
    AbilitySystem& abilities = game.Shooter->AbilitySystem();
    Ref<IngameGUI> display = GameGUI::Instance()->Ingame;

    co_await say(0);
    sendIn(skeleton);
    co_await comesTo(isInThePicture);
    co_await select(ArrowType::Normal, -1);
    co_await aimAt(Head, 1);
    const Ref<BaseEnemy> first = he_;
    sendIn(skeleton);                          // who has a long way to go
    const Ref<BaseEnemy> second = std::exchange(he_, first);
    co_await seconds(1.5);
    co_await say(2);
    stopTime();
    co_await until([this] { return standsStill(); });
    co_await select(ArrowType::Normal, -1);
    co_await aimAt(Chest, 3);
    co_await seconds(2);
    co_await say(4);

    he_ = second;
    co_await comesTo(inReachOfSpades);
    weapons.Slots().front()->SetCurrentQuantity(1);
    weapons.SetArrowCountDecrease(true);
    co_await select(ArrowType::Spade, 5);
    co_await aimAt(Chest, 6);
    weapons.SetArrowCountDecrease(false);
    co_await seconds(1.5);
    const bool liesThere = weapons.Slots().front()->CurrentQuantity() == 0;  // else he took the other arrow, and the wolf has nothing to bring back
    if (liesThere) co_await say(7);
    abilities.NonTowerAbility.SetActive(true);
    auto isReady = [](const IngameAbilitySlot& ability) { return ability.CanActivate() || ability.IsOnCooldown(); };  // he may use it before he is shown
    if (liesThere) {
        co_await until([&] { return isReady(abilities.NonTowerAbility); });
        if (!abilities.NonTowerAbility.IsOnCooldown()) co_await press(&display->SpecialAbility->object(), 8);
        co_await seconds(3);
    }

    send(skeleton, 0.97f);
    abilities.TowerAbility.SetActive(true);
    co_await until([&] { return isReady(abilities.TowerAbility); });
    if (!abilities.TowerAbility.IsOnCooldown()) {
        stopTime();                            // before he does any harm
        co_await press(&display->TarAbility->object(), 9);
        letTimeRun();
    }
    co_await seconds(2);
    co_await say(10);

    TutorialManager::MarkTutorialCompleted(lesson_->ID);
    abilities.TowerAbility.Refill();
    abilities.NonTowerAbility.Refill();
    weapons.Slots().front()->RefillFromVideo();
}

}  // namespace Mirk
