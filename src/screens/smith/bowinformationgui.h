// BowInformationGUI: the bow that the player looks at: what it does better than the one in hand, what it asks for, and which of that is
// still missing.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class BowInformationGUI final : public BaseBehaviour, public Listens<IEquipmentListener, IEquipmentHighlightListener, IGoldListener> {
public:
    void LookAtNext();                          // that he doesn't have yet; else at the one in hand
    void Refresh();

    void OnEquipmentChanged() override { Refresh(); }
    void OnEquipmentHighlightChanged() override { Refresh(); }
    void OnGoldChanged(int, int) override { RefreshRequirement(); }
    void onEnable() override;
    void onDisable() override { Leave(); }
    static void describe(Types&);

private:
    void RefreshRequirement();
    void Buy();                                 // pressed

    Ref<Text> ArrowName, ArrowSpeedInfo;
    Ref<Text> NormalArrowInfo, SpecialArrowInfo;                // of this bow
    Ref<Text> NormalArrowInHand, SpecialArrowInHand;            // of the one in hand
    std::vector<Ref<SceneObject>> Comparison;                   // where those differ
    Ref<SceneObject> RequirementPanel;
    Ref<RuntimeImage> BowImage;                                 // once he has it
    Ref<Button> BuyButton;
    Ref<RuntimeImageSwitcher> LevelFulfillment, PriceFulfillment;  // a tick or a cross
    Ref<Text> LevelRequirementText, CurrentLevelText, PriceRequirementText, CurrentMoneyText, BuyText;
    Color EnoughColor = white, MissingColor = white;
};

}  // namespace Mirk
