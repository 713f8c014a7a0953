// What the menu's panels cost at 1280x720. Opening: the longest frame on the way of the first one. Open: a frame over the blurred yard.
// Banner: the longest frame when an achievement is reached in a battle, for the first time since the start.
#include <epoxy/gl.h>
#include "economy/rewards/achievements.h"
#include "screens/menu/achievementnotificationgui.h"
#include "screens/menu/achievementsgui.h"
#include "screens/menu/missionsgui.h"
#include "screens/shop/shopgui.h"
#include "screens/smith/smithgui.h"
#include "started.h"
#include "ui/effects/uiblur.h"

namespace Mirk {
namespace {
using Clock = std::chrono::steady_clock;

double drawn(void (*first)() = [] {}) {
    auto before = Clock::now();
    first();
    engine::frame(engine::Draw::Yes);
    glFinish();
    return std::chrono::duration<double>(Clock::now() - before).count();
}
double longest(void (*first)(), int frames) {
    double most = drawn(first);
    while (--frames > 0) most = std::max(most, drawn());
    return most;
}
void stand(const char* scene) {
    start();
    ShopGUI::Instance();  // is there from the start
    engine::scenes().loadOnly(scene);
    for (int i = 0; i < 150; ++i) drawn();
}

struct Shop { static void Show() { ShopGUI::ShowGold(); } };

template <class Panel>
void Opening(benchmark::State& state) {
    stand("Main_menu");
    UIBlur::Instance()->StartBlur();
    for (int i = 0; i < 60; ++i) drawn();
    for (auto _ : state) state.SetIterationTime(longest([] { Panel::Show(); }, 90));
}
template <class Panel>
void Open(benchmark::State& state) {  // after its opening
    for (auto _ : state) drawn();
    engine::scenes().clear();
}
#define PANEL(name)                                                                       \
    BENCHMARK(Opening<name>)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond); \
    BENCHMARK(Open<name>)->Iterations(200)->UseRealTime()->Unit(benchmark::kMillisecond)
PANEL(MissionsGUI);
PANEL(AchievementsGUI);
PANEL(SmithGUI);
PANEL(Shop);

void Banner(benchmark::State& state) {
    stand("Level1");
    for (auto _ : state) state.SetIterationTime(longest([] { AchievementNotificationGUI::Show(Achievements::Instance().AchievementList[1]); }, 90));
    engine::scenes().clear();
}
BENCHMARK(Banner)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Mirk
