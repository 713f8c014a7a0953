/*
 * Shows the gifts of a new level on a panel that slides in, waits and leaves. SetGUI fills the
 * entries; Show only moves the panel, so it relies on them being set.
 */
#include "screens/results/arrowrewardgui.h"
#include "content/tables/arrowdatabase.h"
#include "content/tables/trapdatabase.h"

namespace Mirk {

Routine ArrowRewardGUI::Show() {
    Herp->SetNewDirection(Direction::Left);
    Herp->show();
    co_await seconds(Duration());
    co_await SkipEnumerator(3);
    // The direction is changed while the panel stands still, between its two moves.
    Herp->SetNewDirection(Direction::Right);
    Herp->hide();
}

void ArrowRewardGUI::SetGUI(const std::vector<LevelPay::Gift>& gifts) {
    // The three lists share one index. Entries without a gift are switched off; gifts beyond the
    // last entry aren't shown.
    for (size_t i = 0; i < ArrowGameObjects.size(); ++i) {
        ArrowGameObjects[i]->setActive(i < gifts.size());
        if (i >= gifts.size()) continue;
        size_t kind = size_t(gifts[i].kind);
        // The cast gives both branches the common base type, since traps and arrows come from
        // different tables.
        const Item& item = gifts[i].type == LevelPay::Gift::Trap ? static_cast<const Item&>(TrapDatabase::Instance().Traps.at(kind)) : ArrowDatabase::Instance().Arrows.at(kind);
        ArrowImages[i]->SetTextureObj(item.Image.value_or(MirkBundleObject()));
        ArrowQuantities[i]->setText("+" + std::to_string(gifts[i].quantity));
    }
}

void ArrowRewardGUI::describe(Types& types) {
    auto d = types.add<ArrowRewardGUI, EndMovingPanel, ISingleton>("ArrowRewardGUI");
    FIELD(d, ArrowGameObjects);
    FIELD(d, ArrowImages);
    FIELD(d, ArrowQuantities);
}

}  // namespace Mirk
