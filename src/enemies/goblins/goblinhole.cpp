/*
 * Grows a mound while its miner digs, tells him when it is done, and shrinks it when he leaves.
 * Both run as periodic jobs in the one SizeToken, so there is never growth and shrinking at once.
 */
#include "enemies/goblins/goblinhole.h"
#include "battle/lanes.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/goblins/goblinminer.h"

namespace Mirk {

GoblinHole* GoblinHole::Spawn(GoblinMiner& miner) {
    auto* hole = PoolManagement::ObjectPool::Spawn<GoblinHole>("Enemies/GoblinHole", miner.transform().position(), nullptr, LaneRotation(miner.PathIndex()));
    if (!hole) return nullptr;
    hole->miner_ = &miner;
    hole->transform().setLocalScale(vec3(0));
    hole->sound_ = AudioManagerGenerated::Assets_SoundSFX_goblin_hole_wav.Play(hole->transform());
    hole->SizeToken = CallbackManager::PeriodicCallback(hole, MID_DIG, DigDuration, GameTime);
    return hole;
}
void GoblinHole::StartDespawn() {
    // Taking the miner out marks the mound as leaving: a second call finds null and returns, and
    // the digging job can't wake him any more.
    if (!std::exchange(miner_, nullptr)) return;
    sound_.Stop();
    SizeToken.Cancel();
    SizeToken = CallbackManager::PeriodicCallback(this, MID_ON_FADE_DOWN, MID_DESPAWN_UNSAFE, DespawnDuration, GameTime);
}
void GoblinHole::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_DIG:
        // The time is a share of the duration: one second into the two of digging, the scale is
        // 0.5.
        transform().setLocalScale(vec3(time));
        if (time < 1) return;
        sound_.Stop(0.2f);
        if (miner_) miner_->EnableGoblin();
        return;
    case MID_ON_FADE_DOWN: return transform().setLocalScale(vec3(1 - time));
    }
    BaseBehaviourPoolable::OnCallback(methodID, time);
}
void GoblinHole::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    SizeToken.Cancel();
    sound_.Stop();
}

}  // namespace Mirk
