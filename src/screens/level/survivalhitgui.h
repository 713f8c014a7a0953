// SurvivalHitGUI: a challenge of a survival play: so many enemies of one kind, before the time is up.
#pragma once
#include "content/pictures/runtimeimage.h"
#include "screens/level/survivalchallengegui.h"

namespace Mirk {

class SurvivalHitGUI final : public SurvivalChallengeGUI {
public:
    Ref<RuntimeImage> PortraitImage;
    Ref<Text> NumberText, Description;

    void Initialize(int enemyType, int rewardQuantity, int max);  // below 0: the same kind as before
    void Refresh(int current, int max);
    static void describe(Types&);
};

}  // namespace Mirk
