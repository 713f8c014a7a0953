/*
 * Shows one stack of arrows and turns presses into orders. Setup fills the card and can run again
 * while it is visible; the count itself goes through QuantityTween, which this card holds only
 * between OnVisible and OnInvisible. Quantity events give the tween a new amount, and the tween
 * calls repaint. Hold calls Click, whose answer says whether holding may go on ordering.
 */
#include "screens/smith/smitharrowitemgui.h"
#include "content/pictures/images.h"
#include "content/tables/arrowdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "economy/shop/equipment.h"
#include "economy/smith/arrowstacks.h"
#include "engine/ui/canvasgroup.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/smith/smithproductiongroupgui.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

void SmithArrowItemGUI::Setup(std::shared_ptr<SpecialArrow> arrow, SmithProductionGroupGUI& production) {
    production_ = &production;
    // This must be asked before the move, which empties arrow.
    const bool another = arrow != currentArrow;
    currentArrow = std::move(arrow);
    const ArrowData& data = ArrowDatabase::Instance().Get(currentArrow->InternalType);
    const bool open = IsEnabled(*currentArrow);
    NameText->setText(data.Name.Value());
    ItemImage->SetTextureObj(data.Image.value_or(MirkBundleObject()));
    ItemImage->setMaterial(open ? nullptr : Images::Instance().GrayscaleMaterial);
    BatchText->setText(FastString::Format("×{0}", data.ProductionQuantity));
    // The price is for the whole batch: 5 arrows at 20 each show "×5" and 100.
    PriceText->setText(TextPart(data.ProductionQuantity * data.PriceInt()));
    LockText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::trap_level, data.LevelRequirementString()));
    for (auto* part : {&InfoPanel, &PricePanel}) (*part)->setActive(open);
    for (auto* part : {&LockPanel, &Off}) (*part)->setActive(!open);
    GreenIcon->setActive(open && !currentArrow->Seen);
    Hold->OnPress = [this] { return Click(); };
    // While the count of the same stack is still running, it is left to finish; another stack or a
    // resting tween gets the present amount. Before OnVisible there is no tween.
    if (QuantityTween && (another || !QuantityTween->IsRunning())) QuantityTween->SetAmount(currentArrow->Quantity());
}

bool SmithArrowItemGUI::IsWanted() const {
    const ArrowData& data = ArrowDatabase::Instance().Get(currentArrow->InternalType);
    // Arrows in the making take up room too: with room for 15 and 10 of this kind in the making it
    // can still be wanted, with room for 10 it can't.
    const int making = Smith::Arrows::Kind() == currentArrow->InternalType ? Smith::Arrows::Quantity() : 0;
    return IsEnabled(*currentArrow) && MaxQuantityByCurrentBowSubtractQuantity(*currentArrow) > making &&
           Smith::Arrows::CanAddToQueue(currentArrow->InternalType) == SmithAnswer::Ordered &&
           WexaDataController::Gold() >= data.ProductionQuantity * data.PriceInt();
}
void SmithArrowItemGUI::MarkNext(bool isNext) {
    // Kept so that onGroupChanged can decide anew when the look of the card changes.
    isNext_ = isNext;
    Next->setActive(isNext && !engine::groupState(object()).looksOff);  // one that has to wait for a lesson doesn't shine
}

// ---- how many there are

void SmithArrowItemGUI::OnVisible() {
    if (!currentArrow) return;
    Join();
    QuantityTween = IntTween::Get();
    QuantityTween->OnRepaint = [this](int quantity, int) { repaint(quantity); };
    QuantityTween->SetAmount(currentArrow->Quantity());
    QuantityTween->Stop();
    QuantityTween->OnFinish = [this] { QuantityPulse->StopPop(); };
}
void SmithArrowItemGUI::OnInvisible() {
    // Leaving comes before the release, since OnSpecialArrowQuantityChanged uses the tween without
    // asking whether there is one.
    Leave();
    Hold->Stop();
    QuantityTween.Release();
}
void SmithArrowItemGUI::OnSpecialArrowQuantityChanged(SpecialArrow* arrow, int amount) {
    if (arrow != currentArrow.get() || QuantityTween->amount() == amount) return;
    QuantityPulse->Pop();
    QuantityTween->SetAmount(amount);
}
// "35/40" of those that the bow can take; what doesn't fit stays at home, and is counted beside it.
void SmithArrowItemGUI::repaint(int quantity) {
    // 47 with room for 40 gives "40/40" and "+7"; 35 gives a spare of -5, and its panel stays off.
    // Without room the plain number stands alone.
    const int room = MaxQuantityByCurrentBow(*currentArrow), spare = quantity - room;
    QuantityText->setText(room ? FastString::Format("{0}/{1}", std::min(quantity, room), room) : std::to_string(quantity));
    QuantityText->setColor(QuantityTween->IsRunning() ? ChangingColor : quantity ? white : NoneColor);
    QuantityPanel->setActive(room && spare > 0);
    SpareText->setText(FastString::Format("+{0}", spare));
}

// ---- orders

bool SmithArrowItemGUI::Click() {
    if (!IsEnabled(*currentArrow)) return false;
    if (Select(*currentArrow)) GreenIcon->setActive(false);
    // endsLesson runs only after an accepted order. If it ends the lesson, Click returns false, so
    // holding stops there.
    return production_->Order(currentArrow->InternalType) && !endsLesson();
}
bool SmithArrowItemGUI::endsLesson() const {
    const int made = Smith::Arrows::Quantity();
    // Only an exact 5 or 10 in the making ends its lesson, and this check also completes it.
    const bool ends = (TutorialManager::Tutorial_Bow_Produce() && made == 5) || (TutorialManager::Tutorial_Smith_Produce() && made == 10);
    if (ends) TutorialManager::CompleteCurrentElement();
    return ends;
}

void SmithArrowItemGUI::describe(Types& types) {
    auto d = types.add<SmithArrowItemGUI, BaseBehaviour, IFadeableGUIEvents>("SmithArrowItemGUI");
    FIELD(d, NameText);
    FIELD(d, QuantityText);
    FIELD(d, SpareText);
    FIELD(d, PriceText);
    FIELD(d, BatchText);
    FIELD(d, LockText);
    FIELD(d, ItemImage);
    FIELD(d, InfoPanel);
    FIELD(d, QuantityPanel);
    FIELD(d, PricePanel);
    FIELD(d, LockPanel);
    FIELD(d, GreenIcon);
    FIELD(d, Off);
    FIELD(d, Next);
    FIELD(d, QuantityPulse);
    FIELD(d, Hold);
    FIELD(d, NoneColor);
    FIELD(d, ChangingColor);
}

}  // namespace Mirk
