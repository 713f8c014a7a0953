/*
 * Keeps the charges of a trap and decides whom it strikes. CheckForCollision finds an enemy on the
 * loaded trap and hands him to OnTrappedEnemy; a kind that strikes calls Consume there, which
 * starts either the cooldown or, after the last charge, the sinking. Reset must run first, as it
 * takes the recharge time and the number of charges from the upgraded properties.
 */
#include "battle/traps/basetrapwithanim.h"
#include "battle/ibattlehud.h"
#include "enemies/baseenemy.h"
#include "engine/animation/animation.h"
#include "engine/render/particlesystem.h"

namespace Mirk {

void BaseTrapWithAnim::Reset(std::shared_ptr<TrapSceneData> place) {
    BaseTrap::Reset(std::move(place));
    RechargeDuration = Property1();
    MaxUsageCount = Property2();
    CurrentUsageCount = int(MaxUsageCount);
}
void BaseTrapWithAnim::onEnable() {
    // Sampling the enabled clip once at time 0 puts the model into its first pose; the clip is
    // then disabled again, so that nothing plays.
    AnimationState* clip = Anim && Anim->defaultClip() ? Anim->state(Anim->defaultClip()->name()) : nullptr;
    if (!clip) return;
    Anim->stop();
    clip->time = 0;
    clip->enabled = true;
    Anim->sample();
    clip->enabled = false;
}

bool BaseTrapWithAnim::CheckForCollision(BaseEnemy& enemy) {
    // With the trap at 0.5 of the lane, an enemy from 0.495 to 0.505 counts as standing on it.
    const bool isHere = enemy.IsAlive() && std::fabs(enemy.TimeDelta() - SceneData->DeltaTime) <= XBounds;
    if (&enemy == victim_) {
        if (!isHere) victim_ = nullptr;
    } else if (isHere && IsActive) {
        OnTrappedEnemy(enemy);
        // A strike that took a charge has cleared IsActive by now, and this is how the victim is
        // known; if the kind declined, nobody is noted.
        if (!IsActive) victim_ = &enemy;
    }
    return isHere;
}
void BaseTrapWithAnim::ActiveState() {
    if (Leafs) Leafs->setLocalScale(0);
    if (Grass) Grass->play(false);
    if (Anim) Anim->play();
}
void BaseTrapWithAnim::letGrassGrow() {
    FadeGrassToken = CallbackManager::PeriodicCallback(this, MID_FADE_GRASS, 0.5f, GameTime);
}

// ---- charges

void BaseTrapWithAnim::Consume() {
    IsActive = false;
    --CurrentUsageCount;
    showCharges();
    if (CurrentUsageCount > 0) return StartCooldown(RechargeDuration);
    BattleHud::Current().HideTrap(SceneData->MinimapNode);
    UnTrack();
    StartSink();
}
void BaseTrapWithAnim::Refill() {
    // A full trap takes no charge, and an empty one can't be brought back, since it is already
    // sinking.
    if (!IsUsed()) return;
    ++CurrentUsageCount;
    showCharges();
    EndCooldown();
}
void BaseTrapWithAnim::showCharges() {
    const float left = float(CurrentUsageCount) / MaxUsageCount;
    WearOut(1 - left);
    BattleHud::Current().ShowTrapUsage(SceneData->MinimapNode, left);
}
bool BaseTrapWithAnim::IsLow() const {
    // Of 12 charges the last 3 count as low; of 2 only the last, because the limit never falls
    // below 1.
    return CurrentUsageCount > 0 && float(CurrentUsageCount) <= std::max(MaxUsageCount / 4, 1.f);
}

void BaseTrapWithAnim::OnCallback(int methodID, float time) {
    // After a full cooldown even an enemy who still stands here may be struck again. Refill calls
    // EndCooldown directly and doesn't pass this line.
    if (methodID == MID_ON_COOLDOWN_END) victim_ = nullptr;
    if (methodID != MID_FADE_GRASS) return BaseTrap::OnCallback(methodID, time);
    if (Leafs) Leafs->setLocalScale(time);
}
void BaseTrapWithAnim::FreeTokens() {
    BaseTrap::FreeTokens();
    FadeGrassToken.Cancel();
}

void BaseTrapWithAnim::describe(Types& types) {
    auto d = types.add<BaseTrapWithAnim, BaseTrap>("BaseTrapWithAnim");
    FIELD(d, Anim);
    FIELD(d, Leafs);
    FIELD(d, Grass);
    d.action("OnBearTrapEnded", &BaseTrapWithAnim::letGrassGrow);
}

}  // namespace Mirk
