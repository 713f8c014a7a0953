// GameModeButtonGUI: the button on the page of days that turns to the hard days and back. It says which ones are to be seen, and shows
// only where there are hard ones, and only to those who may play them.
#pragma once
#include "app/events/listens.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "ui/panels/fadeablegui.h"

namespace Mirk {

class GameModeButtonGUI final : public BaseBehaviour, public virtual IFadeableGUIEvents, public Listens<IDifficultyListener> {
public:
    Ref<engine::Text> Text;
    MirkBundleObject BlueBase, RedBase;         // behind normal and hard days

    void OnVisible() override;
    void OnInvisible() override;
    void OnDifficultyChanged(LevelDifficulty diff) override;
    static void describe(Types&);
};

}  // namespace Mirk
