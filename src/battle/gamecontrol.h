// The control of a level's scene: from here a level is set up, played and ended.
#pragma once
#include "app/flow/control.h"

namespace Mirk {

class GameControl : public WexaAppControlBehaviour {
public:
    static void describe(Types&);

private:
    void BackToMenu();  // called by the level's button
};

}  // namespace Mirk
