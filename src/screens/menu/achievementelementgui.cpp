/*
 * Fills the texts, picture and progress bar of one achievement. Announce sets what doesn't depend
 * on the player's progress and is enough for the banner; Setup builds on it for the list and adds
 * the state of completion.
 */
#include "screens/menu/achievementelementgui.h"
#include "content/pictures/images.h"
#include "economy/rewards/achievements.h"

namespace Mirk {

void AchievementElementGUI::Announce(const Achievement& item) {
    AchievementImage->SetTextureObj(item.IconBundleObject);
    AchievementNameText->setText(item.Name.Value());
    // The description has a place for the number to be reached.
    AchievementDescriptionText->setText(FastString::Format(item.Description.Value(), item.Value));
    AchievementRewardText->setText(TextPart(item.Reward));
}
void AchievementElementGUI::Setup(const Achievement& item) {
    Announce(item);
    const bool completed = item.Completed();
    // Each of these is set for both cases, because a row from the pool may have shown another
    // achievement before. No material means the picture's own colours.
    AchievementImage->setMaterial(completed ? nullptr : Images::Instance().GrayscaleMaterial);
    AchievementTickSprite->setActive(completed);
    AchievementOutline->setActive(completed);
    Open->setActive(!completed);
    // With 12 of 50 done this writes "12/50".
    FastString::Write(value_, item.CompletedCount(), '/', item.Value);
    AchievementValueText->setText(value_);
    AchievementProgress->setFillAmount(item.Completition());
}

void AchievementElementGUI::describe(Types& types) {
    auto d = types.add<AchievementElementGUI, ScrollRectElement>("AchievementElementGUI");
    FIELD(d, AchievementNameText);
    FIELD(d, AchievementDescriptionText);
    FIELD(d, AchievementValueText);
    FIELD(d, AchievementRewardText);
    FIELD(d, AchievementImage);
    FIELD(d, AchievementProgress);
    FIELD(d, Open);
    FIELD(d, AchievementTickSprite);
    FIELD(d, AchievementOutline);
}

}  // namespace Mirk
