/*
 * Pays for the fallen enemies and counts the sums on the panel down to nothing. Setup ties the
 * panel to its result screen and paints the full amounts; CustomEnumerator then pays and runs the
 * count.
 */
#include "screens/results/enemiesdefeatedgui.h"
#include "app/events/eventqueue.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/results/resultscreen.h"

namespace Mirk {

Ref<EndMovingPanel> EnemiesDefeatedGUI::Setup(ResultScreen& screen) {
    auto panel = Instance();
    panel->screen_ = &screen;
    panel->SkullText->setText(std::to_string(screen.Play().EnemiesKilled));
    // Needs screen_, so it comes after the assignment; share 0 shows the full sums.
    panel->Repaint(0);
    return panel;
}
Routine EnemiesDefeatedGUI::CustomEnumerator() {
    // Paid before the count begins, so the reward doesn't depend on the count running to its end.
    screen_->Pay().Pay(LevelRewardSourceType::Enemy);
    EventQueue::NotifyOnTotalEnemyKilledChanged(WexaDataController::TotalEnemiesKilled(), 0);
    co_await CountEnumerator();
}
void EnemiesDefeatedGUI::Repaint(float share) {
    const LevelReward& pay = screen_->Pay().Sum(LevelRewardSourceType::Enemy);
    // What is left is rounded to whole numbers: of 50 gold at share 0.3, 35 remain.
    auto left = [&](int amount) { return std::to_string(int(std::nearbyint(float(amount) * (1 - share)))); };
    GoldText->setText(left(pay.Gold));
    XPText->setText(left(pay.XP));
}

void EnemiesDefeatedGUI::describe(Types& types) {
    auto d = types.add<EnemiesDefeatedGUI, EndMovingPanel, ISingleton>("EnemiesDefeatedGUI");
    FIELD(d, SkullText);
    FIELD(d, XPText);
    FIELD(d, GoldText);
}

}  // namespace Mirk
