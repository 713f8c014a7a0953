#include "screens/menu/achievementnotificationgui.h"
#include "app/flow/gamemanager.h"
#include "app/flow/loadinghandler.h"
#include "battle/gamecontrol.h"
#include "persistence/profile/wexadatacontroller.h"
#include "screens/dialogs/rewardgui.h"
#include "screens/menu/mainmenucontrol.h"
#include "screens/shop/bundlepromotiongui.h"
#include "screens/tutorial/tutorialmanager.h"
#include "ui/effects/guifirework.h"
#include "ui/panels/common.h"

namespace Mirk {

static Canvas& mainCanvas() {
    return OverlayCanvas::Get(AchievementNotificationGUI::Layer, false, false, Common::CANVAS_WIDTH, Common::CANVAS_HEIGHT);
}
void AchievementNotificationGUI::OnSingletonInitComplete() { object().setParent(&mainCanvas().object(), false); }

void AchievementNotificationGUI::Show(const Achievement& achievement) {
    auto banner = Instance();
    banner->QueuedAchievements.push_back(achievement);
    if (banner->QueuedAchievements.size() > 1) return;
    banner->canvas_ = CanvasUse(mainCanvas());
    banner->startRoutine(banner->showAll());
}
// Its place belongs to others: in the yard to the title of a panel or an offer, in a battle to survival's tasks, the stars of a result and the
// title of whatever has stopped time, such as a pause, and everywhere to a chest's lid and to who leads a lesson.
static bool isInTheWay() {
    if (TutorialManager::HasActiveTutorial()) return true;
    if (RewardGUI::Initialized() && RewardGUI::Instance()->IsVisible()) return true;
    if (GameControl::Instance) return Profile::IsSurvivalMode || !GameControl::Instance->IsPlaying() || GameManager::CurrentTimeScale() == 0;
    return BundlePromotionGUI::IsVisible() || (MainMenuControl::Current && MainMenuControl::Current->IsBlurred());
}
Routine AchievementNotificationGUI::showAll() {
    while (!QueuedAchievements.empty()) {
        co_await nextFrame();  // a level may be ending just now
        co_await until([] { return !LoadingHandler::IsLoading() && !isInTheWay(); });
        setupGUI(QueuedAchievements.front());
        co_await until([this] { return time.unscaledNow >= hidesAt_ || LoadingHandler::IsLoading() || isInTheWay(); });
        const bool wasSeen = time.unscaledNow >= hidesAt_ - Duration / 2;  // else it comes again
        Herp->hide();
        co_await realSeconds(Herp->Duration);
        if (wasSeen) QueuedAchievements.pop_front();  // only now: whoever finds none waiting begins anew
    }
    canvas_.Release();
}
void AchievementNotificationGUI::setupGUI(const Achievement& achievement) {
    GUIFireWork::PopRandom(2);
    AchievementGUI->Announce(achievement);
    Herp->show();
    hidesAt_ = time.unscaledNow + Duration;
}

void AchievementNotificationGUI::describe(Types& types) {
    auto d = types.add<AchievementNotificationGUI, MirkSingletonBehaviour, ISingleton>("AchievementNotificationGUI");
    FIELD(d, AchievementGUI);
    FIELD(d, Herp);
    FIELD(d, Duration);
}

}  // namespace Mirk
