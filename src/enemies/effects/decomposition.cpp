/*
 * Takes over a fallen figure, flattens it step by step, then despawns the enemy and itself. Spawn
 * hands over both and calls applyState, which starts a sink job towards the next height; the end
 * of that job calls applyState again, until the heights run out. The flies are a pooled object
 * with a timer of their own, so they don't depend on the corpse.
 */
#include "enemies/effects/decomposition.h"
#include "app/pools/effectpool.h"
#include "content/sounds/audiomanagergenerated.h"
#include "enemies/baseenemy.h"
#include "engine/render/particlesystem.h"

namespace Mirk {

void Decomposition::Spawn(std::string_view name, BaseEnemy& enemy, Transform& figure) {
    auto* corpse = PoolManagement::ObjectPool::Spawn<Decomposition>(name, figure.position());
    // With no corpse object there is no later step to end the enemy, so it must go here.
    if (!corpse) return enemy.Despawn();
    corpse->enemy_ = &enemy;
    corpse->figure_ = &figure;
    // A pooled corpse can still have the count of its last use, which would end it at once.
    corpse->current_ = 0;
    Transform* chest = enemy.GetHitTransform(HitTypeEnum::Chest);
    if (GlobalPool::Instance) GlobalPool::Instance->CorpseFlies.Spawn(chest ? chest->position() : figure.position());
    corpse->applyState();
}
void Decomposition::applyState() {
    // With empty States this is true on the first call, and the enemy goes without sinking.
    if (current_ == States.size() || !figure_ || !enemy_) {
        if (enemy_) enemy_->Despawn();
        return Despawn();
    }
    // The figure spreads as it sinks: width is 0.5 above height, but at most 1. Height 0.7 gives
    // width 1, height 0.3 gives 0.8.
    float height = States[current_++], width = std::min(height + 0.5f, 1.f);
    from_ = figure_->localScale();
    to_ = {width, height, width};
    SinkToken = CallbackManager::PeriodicCallback(this, MID_SINK, MID_MOVE_NEXT_STATE, Interval, GameTime);
}
void Decomposition::OnCallback(int methodID, float time) {
    switch (methodID) {
    case MID_MOVE_NEXT_STATE: return applyState();
    case MID_SINK:
        if (figure_) figure_->setLocalScale(lerp(from_, to_, time));
        return;
    }
    BaseBehaviourPoolable::OnCallback(methodID, time);
}
void Decomposition::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    SinkToken.Cancel();
}
void Decomposition::describe(Types& types) {
    auto d = types.add<Decomposition, BaseBehaviourPoolable>("Decomposition");
    FIELD(d, States);
}

void CorpseFlies::Reset() {
    if (auto* flies = get<ParticleSystem>()) flies->clear(), flies->play();
    sound_ = AudioManagerGenerated::Assets_SoundSFX_corpses_fly_wav.Play(transform());
    // The buzz begins to fade before the object goes: with a Duration of 1, at 0.5 seconds.
    StopToken = CallbackManager::DelayedCallback(this, MID_STOP, Duration - Fade, GameTime);
    DespawnUnsafeToken = CallbackManager::DelayedCallback(this, MID_DESPAWN_UNSAFE, Duration, GameTime);
}
void CorpseFlies::OnCallback(int methodID, float time) {
    if (methodID == MID_STOP) sound_.Stop(Fade);
    else BaseBehaviourPoolable::OnCallback(methodID, time);
}
void CorpseFlies::FreeTokens() {
    BaseBehaviourPoolable::FreeTokens();
    StopToken.Cancel();
}
void CorpseFlies::describe(Types& types) {
    auto d = types.add<CorpseFlies, BaseBehaviourPoolable>("CorpseFlies");
    FIELD(d, Duration);
}

}  // namespace Mirk
