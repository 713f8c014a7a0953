// What takes a moment only: a new kind of enemies, a new ability, the first special arrows.
#include "battle/abilities/abilitysystem.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "battle/tower/shooters.h"
#include "content/tables/arrowtype.h"
#include "content/tables/enemydatabase.h"
#include "enemies/baseenemy.h"
#include "enemies/fields/frozenfield.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/level/gamegui.h"
#include "screens/level/ingamegui.h"
#include "screens/level/specialslotitemgui.h"
#include "screens/tutorial/messagegui.h"
#include "screens/tutorial/tutorialcontrol.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/panels/purchasegui.h"

namespace Mirk {
using Manager = TutorialManager;
using enum HitTypeEnum;
namespace {
constexpr int goblin = EnemyDatabase::GOBLIN_SCOUT;
}

// say returns once its message is tapped away and time runs again, so a lesson that is broken off
// before that stays unlearned.
Routine TutorialControl::EnemyTutorial() {
    co_await say(0);
    Manager::MarkTutorialCompleted(lesson_->ID);
}

// ---- an ability

Routine TutorialControl::UsableTutorial() {
    if (lesson_->Messages.empty()) co_return;
    const int lesson = lesson_->ID;
    // The ability is the tower's if the selected setting names this very lesson, otherwise the
    // other one. Slot, button and the places of the goblins all follow from this choice.
    const bool isTowers = Shooters::Instance().TarAbilities.at(size_t(Profile::SelectedSetting())).TutorialIndex == lesson;
    AbilitySystem& abilities = GameControl::Instance->Shooter->AbilitySystem();
    IngameAbilitySlot& ability = isTowers ? abilities.TowerAbility : abilities.NonTowerAbility;
    Ref<IngameGUI> display = GameGUI::Instance()->Ingame;
    Ref<SpecialSlotItemGUI> button = isTowers ? display->TarAbility : display->SpecialAbility;

    ability.SetActive(true);
    co_await say(0, &button->transform());
    if (!lesson_->Enemies) {                   // nothing to practise on
        Manager::MarkTutorialCompleted(lesson);
        co_return;
    }

    if (isTowers) {
        send(goblin, 0.93f);
        send(goblin, 0.9f);
    } else {
        send(goblin, 0.5f, 1);
        send(goblin, 0.7f);
    }
    auto isUsed = [&ability] { return ability.IsOnCooldown(); };  // he may call for help before he is shown how
    // Waits for a full charge or an early use. With CanActivate alone, a player who was faster
    // would have to sit through the cooldown; for the same reason, time is stopped and the press
    // is asked for only while isUsed is false.
    co_await until([&] { return ability.CanActivate() || isUsed(); });
    if (!isUsed()) stopTime();
    co_await until([&] { return standsStill() || isUsed(); });
    if (!isUsed()) co_await press(&button->object(), -1);
    letTimeRun();
    co_await seconds(3);

    // Who can't wait for the next charge buys it: this one is on the house.
    Profile::AddPremium(std::max(0, ability.Info().PriceInt() - Profile::Premium()));
    // The purse now covers the price: at a price of 5 and 2 in hand, 3 were added; with 9 in hand,
    // nothing.
    co_await press(&button->object(), -1);
    co_await realSeconds(0.2);
    // If no dialog is open after the short wait, there is no last step that could end the lesson,
    // so it is marked directly.
    Ref<PurchaseGUI> dialog = PurchaseGUIPool::GetLatestActive();
    if (dialog) co_await press(dialog->BuyButton, -1, IsLast);
    else Manager::MarkTutorialCompleted(lesson);
    co_await seconds(1);
}

// ---- arrows

Routine TutorialControl::FrostArrowTutorial() {
    co_await say(0);
    co_await select(ArrowType::Frozen, 1);
    co_await aimFreely(2);
    co_await seconds(0.7);
    sendIn(goblin);
    co_await comesTo(isInThePicture);
    co_await select(ArrowType::Frozen, 1);     // after each shot the normal ones are back
    // comesTo has left time stopped. aimAt lets it run again in either case, even if he is dead by
    // now.
    co_await aimAt(Head, 3);
    co_await seconds(2);
    if (FrozenField::TutorialInstance) FrozenField::TutorialInstance->Stop();
    Manager::MarkTutorialCompleted(lesson_->ID);
}
Routine TutorialControl::ArmorPiercingArrowTutorial() {
    co_await say(0);
    sendIn(EnemyDatabase::GOBLIN_WARRIOR);
    co_await comesTo(isInThePicture);
    co_await select(ArrowType::ArmorPiercing, 1);
    co_await aimAt(Head, 2);
    co_await seconds(2);
    Manager::MarkTutorialCompleted(lesson_->ID);
    // Set in code, since select() would ask the player for one more press.
    GameControl::Instance->Shooter->WeaponSystem().SelectSlot(0);
}

}  // namespace Mirk
