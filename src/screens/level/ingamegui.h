// IngameGUI: what the archer has at hand: a slot for each kind of arrow, his two abilities, and a chest that somebody dropped.
#pragma once
#include <vector>
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"

namespace Mirk {

class IngameRewardChestGUI;
class IngameSlotGUI;
class SpecialSlotItemGUI;

class IngameGUI final : public BaseBehaviour, public Listens<ILevelStateListener, IOutOfArrowsListener, ISlotQuantityListener, IRewardListener> {
public:
    std::vector<Ref<IngameSlotGUI>> Slots;
    vec2 SlotStartPosition{0}, SlotDiff{0};      // of the last one, and from there to the one before it
    vec2 AbilityDiff{0};                         // from the first slot to the hero's ability, and on to the tower's
    Ref<SpecialSlotItemGUI> TarAbility, SpecialAbility;
    Ref<SceneObject> WarningText;                // not an arrow is left
    Ref<IngameRewardChestGUI> Chest;
    std::vector<Ref<SceneObject>> DisableWhenTrapSelectorIsActive;

    void MapArrows();                            // once in each level
    void OnTrapSelector(bool open);

    void OnLevelInit() override;
    void OnLevelStarted() override { OnOutOfArrows(); }
    void OnOutOfArrows() override;
    void OnSlotQuantityChanged(IngameWeaponSlot*, int quantity) override;
    void OnRewardChanged(ChestReward*, vec3 position) override;
    void onEnable() override { Join(); }
    void onDisable() override { Leave(); }
    static void describe(Types&);

private:
    bool arrowsMapped = false;
};

}  // namespace Mirk
