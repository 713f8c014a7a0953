/*
 * Small steps that prepare a walk or run beside its other steps. AddAutoShooterTest and
 * SimulateClicksTest loop without an end, so whoever starts them has to stop them. The others
 * change something for the whole game, such as the profile, the adverts or the store, or pick an
 * outcome by chance, and then end. None of them puts back what it has changed, so their place in
 * the graph matters.
 */
#include "devtools/walks/steps/helpers.h"
#include "app/flow/app.h"
#include "app/input/mirkinput.h"
#include "battle/gamecontrol.h"
#include "devtools/autoshooter.h"
#include "devtools/developergui.h"
#include "devtools/overlay/debugui.h"
#include "devtools/services/testads.h"
#include "devtools/services/teststore.h"
#include "economy/services/iapstoreproxy.h"
#include "economy/services/wexaads.h"
#include "engine/device/input.h"
#include "engine/ui/controls/selectable.h"
#include "engine/ui/events/screenpoint.h"
#include "persistence/profile/experiencedatabase.h"
#include "persistence/profile/wexadatacontroller.h"

namespace Mirk {

Routine AddAutoShooterTest::Test() {
    co_await WaitFor<ObjectAppeared<GameControl>>();
    AutoShooter player;
    while (true) {
        // Asked anew in each frame, as a battle may be over or paused; the shooter rests
        // meanwhile.
        if (GameControl::Instance && GameControl::Instance->IsPlaying()) player.act();
        co_await endOfFrame();
    }
}

Routine LearnedAllTest::Test() {
    WexaDataController::CompleteAllTutorials();
    co_await LoadScene(SCENE_MAIN_MENU);
}

// Half of its taps fall anywhere, the others on something that can be pressed: else it would hardly ever leave the shop again.
void SimulateClicksTest::touch() {
    if (random.chance(0.5f)) return MirkInput::SimulateTouchClick();
    std::vector<vec2> controls;
    for (auto& control : Selectable::all())
        if (control && control->reachable()) controls.push_back(middleOf(control->object()));
    if (controls.empty()) return;
    // With three controls the index must be 0, 1 or 2, so this counts on range() leaving out its
    // upper end.
    const vec2 place = controls[size_t(random.range(0, int(controls.size())))];
    input().press(Input::mouse, place);
    input().release(Input::mouse, place);
}
Routine SimulateClicksTest::Test() {
    while (true) {
        MirkInput::SimulateMouseButtonDown();
        if (Touches) touch();
        // One round takes two frames: at 60 frames a second that is 30 touches at most.
        co_await nextFrame();
        co_await nextFrame();
    }
}

void SimulateClicksTest::onFrame() {
    constexpr double seconds = 0.5;
    if (!drawClickGizmos || !Touches) return;
    if (MirkInput::touchCount()) taps_.emplace_back(MirkInput::GetTouch(0).position, time.unscaledNow);
    std::erase_if(taps_, [](auto& tap) { return time.unscaledNow > tap.second + seconds; });
    for (auto& [place, when] : taps_) {
        // Falls from 1 to 0: after 0.25 s it is 0.5, so the circle has a radius of 12 units and an
        // opacity of 0.3. Older taps are erased above, so it can't become negative.
        const float left = 1 - float((time.unscaledNow - when) / seconds);
        DebugUI::Circle(place, 24 * left * DebugUI::Unit(), Color(1, 0.85f, 0.3f, 0.6f * left));
    }
}

Routine RandomSelectorNode::Test() {
    Result = random.range(0.f, 1.f) < 0.5f ? "A" : "B";
    co_await nextFrame();
}
// The yard has to be told: it shows from the beginning who waits there.
Routine RichPlayerTest::Test() {
    // Each number below mapCount is cast to the enum, so its maps must count from 0 without a gap.
    for (int map = 0; map < mapCount; ++map) {
        DeveloperGUI::UnlockNormalLevels(LevelSettingTypeEnum(map));
        DeveloperGUI::UnlockHardLevels(LevelSettingTypeEnum(map));
    }
    DeveloperGUI& wishes = *DeveloperGUI::Instance();
    wishes.OnGoldChanged("100000");
    wishes.OnGemChanged("10000");
    wishes.OnXPChanged(std::to_string(ExperienceDatabase::TotalXPForLevel(30)));
    co_await LoadScene(SCENE_MAIN_MENU);
}

Routine DisableAdsNode::Test() {
    WexaAds::Enabled = false;
    // A coroutine needs at least one co_await; the short steps below wait for a frame likewise.
    co_await nextFrame();
}
Routine TestAdsNode::Test() {
    TestAds::Initialize();
    co_await nextFrame();
}
Routine DisableStoreNode::Test() {
    IAPStoreProxy::SetService(nullptr);
    co_await nextFrame();
}
Routine TestStoreNode::Test() {
    TestStore::Initialize();
    TestStore::Instance().How = TestStore::Manner(How);
    co_await nextFrame();
}

}  // namespace Mirk
