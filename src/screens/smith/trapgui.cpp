/*
 * Fills the page of one chosen trap from the trap table and the player's upgrade record. MirkAwake
 * ties the parts together: a side card changes the selection, a bought property redraws the page,
 * and the order button feeds the production queue. All of them rely on selectedTrapIndex, which
 * indexes both the table and the record, and Refresh rebuilds everything from it.
 */
#include "screens/smith/trapgui.h"
#include "content/tables/trapdatabase.h"
#include "content/texts/languagemanagergenerated.h"
#include "foundation/text/datehelper.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/tutorial/tutorialmanager.h"

namespace Mirk {

void TrapGUI::MirkAwake() {
    BaseBehaviour::MirkAwake();
    for (auto& item : TrapItems) item->OnSelect = [this](int kind) { SetSelected(kind); };
    // A full refresh is needed, since the trap's level shown above is made up of both properties.
    for (auto& property : TrapProperties) property->OnUpgraded = [this] { Refresh(); };
    TrapAddToProductionItem->OnPress = [this] {
        const bool ordered = TrapProduction->Order(selectedTrapIndex), isLesson = TutorialManager::Tutorial_Trap_Manufacture_Message();
        if (ordered && isLesson) TutorialManager::CompleteCurrentElement();
        // true asks for the next order while the button is held. In the lesson the answer is
        // false, so one press orders a single trap.
        return ordered && !isLesson;
    };
}
void TrapGUI::Show() {
    for (auto& block : TrapHerps) block->show();
    Refresh();
}
void TrapGUI::Hide() {
    for (auto& block : TrapHerps) block->hide();
}
void TrapGUI::SetSelected(int kind) {
    // The index must change before Refresh, which leaves the chosen trap out of the side cards and
    // puts the former one back among them.
    selectedTrapIndex = kind;
    Refresh();
}

void TrapGUI::Refresh() {
    auto& traps = TrapDatabase::Instance().Traps;
    auto item = TrapItems.begin();
    // The cards are filled without gaps: with 4 traps and number 1 chosen, they get 0, 2 and 3.
    // TrapItems therefore needs at least one card for each trap but the chosen one.
    for (int kind = 0; kind < std::ssize(traps); ++kind)
        if (kind != selectedTrapIndex) (*item++)->Setup(kind);

    const TrapData& trap = traps.at(size_t(selectedTrapIndex));
    const TrapUpgradeData& own = *WexaDataController::TrapUpgrades().at(size_t(selectedTrapIndex));
    TrapImage->SetTextureObj(trap.Image.value_or(MirkBundleObject()));
    FlagImage->setColor(trap.FlagColor);
    TrapNameText->setText(trap.Name.Value());
    // Both levels count from 0, so an untouched trap shows level 1, and one with levels 2 and 1
    // shows 4.
    TrapLevel->setText(LanguageManager::GetFormat(LanguageManagerGenerated::trap_level, own.PropertyLevel1 + own.PropertyLevel2 + 1));
    TrapDescriptionContent->setText(trap.Description.Value());
    Quantity->setText(TextPart(own.Quantity));
    TrapPriceText->setText(TextPart(TutorialManager::Tutorial_Trap_Manufacture_Message() ? 0 : trap.PriceInt()));  // the first one is a present
    // The duration is in seconds, and the product turns it into ticks for the helper.
    TimeText->setText(DateHelper::GetTimeInMinSec(trap.ProductionDuration * ticksPerSecond));
    SpaceText->setText(LanguageManager::GetFormat(LanguageManagerGenerated::trap_manufacture_space, trap.QueueRequirement));
    for (auto& property : TrapProperties) property->Setup(selectedTrapIndex);
    TrapProduction->Refresh();
}

void TrapGUI::describe(Types& types) {
    // The page registers the types of its cards and properties along with its own.
    TrapItemGUI::describe(types);
    TrapPropertyGUI::describe(types);
    auto d = types.add<TrapGUI, BaseBehaviour>("TrapGUI");
    FIELD(d, TrapHerps);
    FIELD(d, TrapItems);
    FIELD(d, TrapProperties);
    FIELD(d, TrapProduction);
    FIELD(d, TrapImage);
    FIELD(d, FlagImage);
    FIELD(d, TrapNameText);
    FIELD(d, TrapLevel);
    FIELD(d, TrapDescriptionContent);
    FIELD(d, Quantity);
    FIELD(d, TrapPriceText);
    FIELD(d, TimeText);
    FIELD(d, SpaceText);
    FIELD(d, TrapAddToProductionItem);
}

}  // namespace Mirk
