/*
 * Lays out the archer's arrow slots and abilities, and keeps the warning and the chest up to date.
 * MapArrows and OnLevelInit connect the pieces to the shooter, so GameControl::Instance and its
 * Shooter must exist by then; afterwards bus events and GameGUI drive it.
 */
#include "screens/level/ingamegui.h"
#include "battle/abilities/abilitysystem.h"
#include "battle/gamecontrol.h"
#include "battle/ishooter.h"
#include "battle/iweaponsystem.h"
#include "screens/level/ingamerewardchestgui.h"
#include "screens/level/ingameslotgui.h"
#include "screens/level/specialslotitemgui.h"
#include "ui/effects/guiinverter.h"

namespace Mirk {

static IShooter& archer() { return *GameControl::Instance->Shooter; }

void IngameGUI::MapArrows() {
    if (std::exchange(arrowsMapped, true)) return;
    auto& slots = archer().WeaponSystem().Slots();
    vec2 place = SlotStartPosition;
    // Runs from the last slot to the first. With three, slot 2 stands at SlotStartPosition, slot 1
    // one SlotDiff on and slot 0 two. The loop ends one step too far, hence the subtraction before
    // the abilities follow at one and two AbilityDiff from slot 0.
    for (int i = int(std::min(slots.size(), Slots.size())) - 1; i >= 0; --i, place += SlotDiff) Slots[size_t(i)]->Setup(i, slots[size_t(i)], place);
    place -= SlotDiff;
    for (auto* ability : {&SpecialAbility, &TarAbility}) (*ability)->get<GUIInverter>()->SetPositionWithInvert(place += AbilityDiff);
}
void IngameGUI::OnLevelInit() {
    SpecialAbility->SetUp(&archer().AbilitySystem().NonTowerAbility);
    TarAbility->SetUp(&archer().AbilitySystem().TowerAbility);
}

void IngameGUI::OnOutOfArrows() {  // of the normal ones, perhaps
    WarningText->setActive(archer().WeaponSystem().IsOutOfArrows());
}
void IngameGUI::OnSlotQuantityChanged(IngameWeaponSlot*, int quantity) {
    // Arrows in any one slot are enough to end the warning.
    if (quantity > 0) WarningText->setActive(false);
}
void IngameGUI::OnRewardChanged(ChestReward*, vec3 position) { Chest->SpawnChest(position); }

void IngameGUI::OnTrapSelector(bool open) {
    for (auto& object : DisableWhenTrapSelectorIsActive) object->setActive(!open);
    if (!open)
        for (auto& slot : Slots) slot->FixSelection();
}

void IngameGUI::describe(Types& types) {
    auto d = types.add<IngameGUI, BaseBehaviour>("IngameGUI");
    FIELD(d, Slots);
    FIELD(d, SlotStartPosition);
    FIELD(d, SlotDiff);
    FIELD(d, AbilityDiff);
    FIELD(d, TarAbility);
    FIELD(d, SpecialAbility);
    FIELD(d, WarningText);
    FIELD(d, Chest);
    FIELD(d, DisableWhenTrapSelectorIsActive);
}

}  // namespace Mirk
