/*
 * Opens the panel of achievements and builds its list anew each time it is shown. The scroll list
 * gets only indices, and Fill turns an index into a row's content.
 */
#include "screens/menu/achievementsgui.h"
#include "economy/rewards/achievements.h"
#include "screens/menu/achievementelementgui.h"

namespace Mirk {

bool AchievementsGUI::show(Ref<ICallbackReceiver> told, int methodID) {
    // If the base panel refuses to show, the list is left as it is.
    if (!FadeablePanel::show(told, methodID)) return false;
    InitPanel();
    return true;
}
void AchievementsGUI::InitPanel() {
    auto& all = Achievements::Instance().AchievementList;
    ScrollRect->enable(true);
    ScrollRect->Setup({Pool});
    // The cast isn't checked, so Pool must hold AchievementElementGUI rows.
    Pool->Fill = [&all](const ScrollRectItem& item, ScrollRectElement& row) {
        static_cast<AchievementElementGUI&>(row).Setup(all[size_t(item.item)]);
    };
    // Disabled ones are skipped but the indices don't close up: without 1, the list gets 0 and 2,
    // and Fill reads all[2].
    for (int i = 0; i < std::ssize(all); ++i)
        if (!all[size_t(i)].Disabled) ScrollRect->AddElement(i);
    ScrollRect->Finish();
}
void AchievementsGUI::OnHideButton() {
    ScrollRect->enable(false);                  // it stands still on its way out
    hide();
}

void AchievementsGUI::describe(Types& types) {
    auto d = types.add<AchievementsGUI, FadeablePanel, ISingleton>("AchievementsGUI");
    FIELD(d, ScrollRect);
    FIELD(d, Pool);
    ACTION(d, OnHideButton);
}

}  // namespace Mirk
