// A small bar that floats over somebody: his health in red, a charge, a shield or a time in blue. It begins full.
//
//   if (!bar_) bar_ = HPBarGUI::Spawn(*HPTransform, 100);
//   if (bar_) bar_->SetCurrentHP(health);
//   HPBarGUI::Despawn(bar_);
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class HPBarGUI : public BaseBehaviour {
public:
    static constexpr Color red{.8f, .247f, .29f, 1};
    static HPBarGUI* Spawn(Transform& over, float maxHP, Color color = red);  // null: there is no display
    static void Despawn(Ref<HPBarGUI>& bar);                                  // it fades; the owner's reference is cleared
    void SetCurrentHP(float hp);                                              // it runs there
    static void describe(Types& types) { types.add<HPBarGUI, BaseBehaviour>("HPBarGUI"); }
};

}  // namespace Mirk
