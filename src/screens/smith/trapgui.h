// TrapGUI: the smith's page of the traps.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "ui/panels/herpelement.h"

namespace Mirk {

class TrapGUI final : public BaseBehaviour {
public:
    void Show();
    void Hide();
    void Refresh() {}
    static void describe(Types&);

private:
    std::vector<Ref<HerpElement>> TrapHerps;
};

}  // namespace Mirk
