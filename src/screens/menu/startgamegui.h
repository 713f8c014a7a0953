// StartGameGUI: the card at the smith's: what the start button will play.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class StartGameGUI final : public BaseBehaviour {
public:
    Ref<RuntimeImage> LevelImage;
    Ref<RuntimeImage> LeagueImage;             // where a league needs a picture of other measures than a day; else it has the same
    Ref<HerpElement> Herp;
    Ref<SceneObject> HardImageFrame;           // around a hard day
    Ref<Text> StartText;

    void Show();
    void Hide() { Herp->hide(); }
    static void describe(Types&);
};

}  // namespace Mirk
