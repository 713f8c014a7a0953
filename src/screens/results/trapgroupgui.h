// TrapGroupGUI: the traps that were used up in a level, kind by kind.
#pragma once
#include "battle/traps/trapcontroller.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"
#include "ui/panels/endmovingpanel.h"

namespace Mirk {

class TrapGroupItem final : public BaseBehaviour {
public:
    Ref<RuntimeImage> TrapImage;
    Ref<Text> QuantityText;
    void Setup(int kind, int destroyed);
    static void describe(Types&);
};

class TrapGroupGUI final : public EndMovingPanelBase<TrapGroupGUI> {
public:
    static constexpr SingletonOptions options{.PrefabName = "GUI/Game/TrapsDestroyedGUI"};
    Ref<TrapGroupItem> Item;                     // the first one; others are its copies

    static Ref<EndMovingPanel> Setup(const TrapController::Losses& lost);  // of each kind; none: there is nothing to show
    static void describe(Types&);
};

}  // namespace Mirk
