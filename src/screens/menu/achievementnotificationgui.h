// AchievementNotificationGUI: the banner that tells of an achievement, in the yard and in battle. It takes no press, and several come one
// after another. A change of scenes sends it away, and so does whatever needs its place, such as a panel over the yard or the result of a
// battle: then it comes again later, unless there was time to read it.
#pragma once
#include <deque>
#include "app/singletons/singleton.h"
#include "economy/rewards/achievements.h"
#include "screens/menu/achievementelementgui.h"
#include "ui/canvas/canvasprovider.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class AchievementNotificationGUI final : public MirkSingleton<AchievementNotificationGUI> {
public:
    static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "GUI/AchievementNotificationGUI"};
    static constexpr OverlayLayer Layer = OverlayLayer::Achievement;
    Ref<AchievementElementGUI> AchievementGUI;
    Ref<HerpElement> Herp;
    float Duration = 3;                         // seconds that it stays

    static void Show(const Achievement& achievement);
    void OnSingletonInitComplete() override;
    static void describe(Types&);

private:
    Routine showAll();
    void setupGUI(const Achievement& achievement);

    std::deque<Achievement> QueuedAchievements; // the first one is to be seen
    CanvasUse canvas_;                          // while there are any
    double hidesAt_ = 0;                        // in real seconds
};

}  // namespace Mirk
