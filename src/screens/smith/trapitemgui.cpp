/*
 * Fills a side card with one kind of trap and reports a press on it through OnSelect. Locked traps
 * appear grey, with a lock and the required level, and a press on them selects nothing.
 */
#include "screens/smith/trapitemgui.h"
#include "content/pictures/images.h"
#include "content/tables/trapdatabase.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {
namespace {
const TrapData& trap(int kind) { return TrapDatabase::Instance().Traps.at(size_t(kind)); }
}  // namespace

void TrapItemGUI::Setup(int kind) {
    currentIndex = kind;
    const bool open = trap(kind).IsUnlocked();
    TrapImage->SetTextureObj(trap(kind).Image.value_or(MirkBundleObject()));
    // Cards are reused for other kinds as the selection changes, so an open trap must clear the
    // grey material that a locked one may have left.
    TrapImage->setMaterial(open ? nullptr : Images::Instance().GrayscaleMaterial);
    Lock->setActive(!open);
    Off->setActive(!open);
    Closed->enable(!open);
    LockText->setText(trap(kind).LevelRequirementString());
    Quantity->object().setActive(open);
    Quantity->setText(TextPart(WexaDataController::TrapUpgrades().at(size_t(kind))->Quantity));
}
void TrapItemGUI::OnClick() {
    // Setup's index is kept for this moment; OnSelect must have been set by the owner.
    if (trap(currentIndex).IsUnlocked()) OnSelect(currentIndex);
}

void TrapItemGUI::describe(Types& types) {
    auto d = types.add<TrapItemGUI, BaseBehaviour>("TrapItemGUI");
    FIELD(d, TrapImage);
    FIELD(d, Quantity);
    FIELD(d, LockText);
    FIELD(d, Lock);
    FIELD(d, Off);
    FIELD(d, Closed);
    ACTION(d, OnClick);
}

}  // namespace Mirk
