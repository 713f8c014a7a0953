/*
 * Builds a panel with one entry for each kind of trap that was lost, or no panel at all. The index
 * in the losses is also the index in the trap table.
 */
#include "screens/results/trapgroupgui.h"
#include "content/tables/trapdatabase.h"
#include "engine/scene/world.h"
#include "foundation/lists/search.h"

namespace Mirk {

void TrapGroupItem::Setup(int kind, int destroyed) {
    // A kind outside the table throws; one without a picture gets an empty one.
    TrapImage->SetTextureObj(TrapDatabase::Instance().Traps.at(size_t(kind)).Image.value_or(MirkBundleObject()));
    QuantityText->setText(std::to_string(destroyed));
}

Ref<EndMovingPanel> TrapGroupGUI::Setup(const TrapController::Losses& lost) {
    if (!Any(lost, [](int count) { return count > 0; })) return nullptr;
    auto panel = Instance();
    TrapGroupItem* item = nullptr;
    for (int kind = 0; kind < std::ssize(lost); ++kind) {
        if (lost[size_t(kind)] <= 0) continue;
        // Losses of {0, 2, 0, 1} put kind 1 into Item itself and kind 3 into a copy. The copy
        // carries the first entry's content until Setup overwrites it.
        item = item ? &world().copy(*panel->Item, panel->Item->object().parent()) : panel->Item.get();
        item->Setup(kind, lost[size_t(kind)]);
    }
    return panel;
}

void TrapGroupItem::describe(Types& types) {
    auto d = types.add<TrapGroupItem, BaseBehaviour>("TrapGroupItem");
    FIELD(d, TrapImage);
    FIELD(d, QuantityText);
}
void TrapGroupGUI::describe(Types& types) {
    auto d = types.add<TrapGroupGUI, EndMovingPanel, ISingleton>("TrapGroupGUI");
    FIELD(d, Item);
}

}  // namespace Mirk
