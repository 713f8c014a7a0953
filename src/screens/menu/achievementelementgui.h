// AchievementElementGUI: one achievement, in the list of all and on the banner that announces it.
#pragma once
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "ui/lists/scrollrectelement.h"

namespace Mirk {

class Achievement;

class AchievementElementGUI final : public ScrollRectElement {
public:
    Ref<Text> AchievementNameText, AchievementDescriptionText, AchievementValueText, AchievementRewardText;
    Ref<RuntimeImage> AchievementImage;
    Ref<Image> AchievementProgress;
    Ref<SceneObject> Open, AchievementTickSprite, AchievementOutline;  // Open: what shows only until it is complete

    void Announce(const Achievement& item);  // what is the same everywhere
    void Setup(const Achievement& item);
    static void describe(Types&);

private:
    std::string value_;
};

}  // namespace Mirk
