#include "enemies/goblins/goblinphalanx.h"

namespace Mirk {

void GoblinPhalanx::ArmorHit() {  // on top of the walk
    Animation& figure = *AnimationController->AnimationComponent;
    if (AnimationState* flinch = figure.state("phalanx_hit")) {
        flinch->layer = 1;
        flinch->blend = AnimationBlend::Add;
        figure.play("phalanx_hit");
    }
}

void GoblinPhalanx::describe(Types& types) { types.add<GoblinPhalanx, GoblinBase>("GoblinPhalanx"); }

}  // namespace Mirk
