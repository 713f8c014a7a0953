/*
 * Adds to the goblin archer's arrow a rock that can be shot down and that holds the view on its
 * lane. Throw sets the path override once the spawn has succeeded, and FreeTokens takes it back.
 * An arrow, a hit on the shooter and deactivation all end in burst.
 */
#include "enemies/goblins/goblinminerrock.h"
#include "battle/gamecontrol.h"
#include "battle/level/pathcontroller.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/effects/passingparticles.h"
#include "engine/physics/collider.h"

namespace Mirk {

static void holdView(int lane) {
    if (GameControl::Instance && GameControl::Instance->PathController) GameControl::Instance->PathController->OverridePath = lane;
}

void GoblinMinerRock::Throw(std::string_view name, vec3 position, int lane) {
    if (Spawn(name, position, lane)) holdView(lane);
}
void GoblinMinerRock::Reset() {
    GoblinArcherArrow::Reset();
    // burst switches the collider off, so a rock that is used again needs it back on.
    get<Collider>()->enable(true);
}
void GoblinMinerRock::DestroySelf(Arrow&) {
    DailyMissionManager::Consume(AchievementID(), 1);
    burst();
}
void GoblinMinerRock::OnDestroySound() {
    AudioManagerGenerated::Assets_Resources_BundleResources_Internal_Audio_molotov_explosion_wav.Play();
}
void GoblinMinerRock::burst() {
    if (!IsActive()) return;
    // This comes while the rock still counts as active, as FreeTokens releases the view only then.
    FreeTokens();
    OnDestroySound();
    if (!ParticleName.empty()) PassingParticles::Spawn(ParticleName, transform().position());
    get<Collider>()->enable(false);
    show(0);
    FadeOutTrail(true);
}
void GoblinMinerRock::FreeTokens() {
    if (IsActive()) holdView(-1);
    GoblinArcherArrow::FreeTokens();
}

void GoblinMinerRock::describe(Types& types) {
    auto d = types.add<GoblinMinerRock, GoblinArcherArrow, IDestroyableEnemyProjectile>("GoblinMinerRock");
    FIELD(d, ParticleName);
}

}  // namespace Mirk
