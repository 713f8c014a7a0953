// GoblinWarrior: a goblin in mail, and heard as one. The elite is another template of it.
#pragma once
#include "enemies/goblins/goblinbase.h"

namespace Mirk {

class GoblinWarrior : public GoblinBase {
public:
    void OnFootStep() override;
    static void describe(Types&);
};

}  // namespace Mirk
