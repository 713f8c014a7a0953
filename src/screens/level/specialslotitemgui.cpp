/*
 * Follows one ability slot and turns its events into a ring, a plus sign and a grey or coloured
 * picture. SetUp binds the slot, joins the bus and brings the view up to date by calling the same
 * handlers that later events use. Each handler ignores slots other than currentAbilitySlot. The
 * ring is painted through a tween that is kept until the object is destroyed.
 */
#include "screens/level/specialslotitemgui.h"
#include "battle/abilities/ingameabilityslot.h"
#include "content/pictures/images.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {

void SpecialSlotItemGUI::SetUp(IngameAbilitySlot* ability) {
    if (!ability) return object().setActive(false);
    // The new slot is stored and compared with the old one in one step; the same ability again
    // leaves the ring and its tween as they are.
    if (std::exchange(currentAbilitySlot, ability) == ability) return;
    object().setActive(true);  // it wakes, also where it isn't shown yet: so it leaves the bus in the end
    Join();
    if (!m_circleTween) {
        m_circleTween = FloatTween::Get();
        m_circleTween->OnRepaint = [this](float shown, float) { Circle->setFillAmount(shown); };
    }
    object().setActive(ability->Active());
    Picture->SetTextureObj(ability->Info().Image.value_or(MirkBundleObject()));
    // OnAbilityUsed sets the colour, the plus sign and an amount of 0; the timer call then moves
    // the ring to the real share, say 0.4.
    if (ability->IsOnCooldown()) {
        OnAbilityUsed(ability);
        OnAbilityTimerChanged(ability, ability->Percentage());
    } else {
        // On a first set-up wasAbilityUsed is still false, so an ability that is ready from the
        // start makes no sound.
        OnAbilityRefilled(ability);
    }
    repaint(ability->CanActivate());
}
// Leaves here and not on disable: an inactive item must still hear OnAbilityStateChanged, which
// switches it on again.
void SpecialSlotItemGUI::onDestroy() {
    Leave();
    m_circleTween.Release();
}

void SpecialSlotItemGUI::OnUseButton() {
    if (currentAbilitySlot) currentAbilitySlot->Use();  // the level may be over already
}
void SpecialSlotItemGUI::OnAbilityUsed(IngameAbilitySlot* slot) {
    if (slot != currentAbilitySlot) return;
    Circle->setColor(ChargingColor);
    m_circleTween->SetAmount(0);
    PlusSign->setActive(slot->CanBePurchased);
    wasAbilityUsed = true;
}
void SpecialSlotItemGUI::OnAbilityRefilled(IngameAbilitySlot* slot) {
    if (slot != currentAbilitySlot) return;
    Circle->setColor(ReadyColor);
    m_circleTween->SetAmount(1);
    PlusSign->setActive(false);
    if (wasAbilityUsed) AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_MUSIC_EFFECT_Solo_Harp_Positive_01_MUSIC_EFFECT_Solo_Harp_Positive_01_stereo_wav.Play();
}
void SpecialSlotItemGUI::OnAbilityTimerChanged(IngameAbilitySlot* slot, float percentage) {
    if (slot == currentAbilitySlot) m_circleTween->SetAmount(percentage);
}
void SpecialSlotItemGUI::OnAbilityStateChanged(IngameAbilitySlot* slot, bool active) {
    if (slot == currentAbilitySlot) object().setActive(active);
}
void SpecialSlotItemGUI::OnAbilityUseabilityChanged(IngameAbilitySlot* slot, bool useable) {
    // Being useable isn't enough: while the tween's amount is 0.4, the picture stays grey.
    if (slot == currentAbilitySlot) repaint(useable && m_circleTween->amount() >= 1);
}
// No material means the picture is drawn in its own colours.
void SpecialSlotItemGUI::repaint(bool useable) { Picture->setMaterial(useable ? nullptr : Images::Instance().GrayscaleMaterial); }

void SpecialSlotItemGUI::describe(Types& types) {
    auto d = types.add<SpecialSlotItemGUI, BaseBehaviour>("SpecialSlotItemGUI");
    FIELD(d, Picture);
    FIELD(d, Circle);
    FIELD(d, ChargingColor);
    FIELD(d, ReadyColor);
    FIELD(d, PlusSign);
    ACTION(d, OnUseButton);
}

}  // namespace Mirk
