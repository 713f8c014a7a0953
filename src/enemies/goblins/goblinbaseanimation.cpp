/*
 * Registers the clip entries of GoblinBaseAnimation with the type tables, as a type derived from
 * BaseAnimation. Clip names and blends stay in the header's initialisers; here is only the list of
 * fields, in nearly the header's order.
 */
#include "enemies/goblins/goblinbaseanimation.h"

namespace Mirk {

void GoblinBaseAnimation::describe(Types& types) {
    auto d = types.add<GoblinBaseAnimation, BaseAnimation>("GoblinBaseAnimation");
    // All entries of the header are listed, one FIELD for each; an entry added there needs its
    // line here, or this description leaves it out.
    FIELD(d, IdleEntry); FIELD(d, RunEntry); FIELD(d, RunInjuredEntry); FIELD(d, ShieldWalkEntry);
    FIELD(d, JumpEntry); FIELD(d, FlyEntry); FIELD(d, LandEntry); FIELD(d, AttackDwarfSentry);
    FIELD(d, HeadHitEntry); FIELD(d, ChestHitEntry); FIELD(d, ArmorHitEntry); FIELD(d, StunEntry); FIELD(d, StunExitEntry);
    FIELD(d, ElectricEffect); FIELD(d, FireStop); FIELD(d, FireRun);
    FIELD(d, HeadEntry); FIELD(d, ChestEntry); FIELD(d, LegEntry); FIELD(d, FireDeath); FIELD(d, FlyDeathEntry); FIELD(d, BallistaEntry);
    FIELD(d, Tower1Entry); FIELD(d, Tower1IdleEntry); FIELD(d, Tower1BurnEntry);
    FIELD(d, Tower2Entry); FIELD(d, Tower2IdleEntry); FIELD(d, Tower2BurnEntry);
    FIELD(d, Tower3Entry); FIELD(d, GameOverEntry); FIELD(d, TarSlideEntry); FIELD(d, TowerFallEntry);
    FIELD(d, Attack); FIELD(d, Defend); FIELD(d, JumpOut); FIELD(d, Throw); FIELD(d, ThrowDeath); FIELD(d, WatchOut); FIELD(d, WatchOutDeath);
}

}  // namespace Mirk
