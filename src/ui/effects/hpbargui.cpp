/*
 * Takes a bar from the pool, lets it follow a Transform and fade in, and fades it out before it
 * goes back. Values reach the picture through a tween, whose OnRepaint calls show. OnCallback
 * carries both fades, FadeToken holds the one that runs, and leaves_ marks a bar on its way out.
 */
#include "ui/effects/hpbargui.h"
#include "engine/ui/recttransform.h"

namespace Mirk {

HPBarGUI* HPBarGUI::Spawn(Transform& over, float maxHP, Color color) {
    if (!HPCanvas) return nullptr;
    auto* bar = PoolManagement::ObjectPool::Spawn<HPBarGUI>("GUI/Menu/HPBar", vec3(0), HPCanvas.get());
    if (!bar) return nullptr;
    bar->Follower->SetFollowTransform(&over);
    bar->SetBarImageColor(color);
    bar->maxHP_ = maxHP;
    bar->leaves_ = false;
    bar->tween_ = FloatTween::Get();
    bar->tween_->OnRepaint = [bar](float hp, float) { bar->show(hp); };
    bar->tween_->SetAmount(maxHP);
    bar->tween_->Stop();
    // A pooled bar may still have the alpha of its last use, so the fade starts from 0 explicitly.
    bar->setAlpha(0);
    bar->FadeToken = CallbackManager::OnUpdate(bar, MID_FADE_IN, GameTime);
    return bar;
}

void HPBarGUI::Despawn(Ref<HPBarGUI>& owned) {
    // The owner's reference is cleared first, whatever becomes of the bar. A second call with it
    // then finds null and does nothing.
    HPBarGUI* bar = std::exchange(owned, nullptr).get();
    if (!bar || bar->leaves_) return;
    if (!bar->object().activeInScene()) return bar->Despawn();
    bar->leaves_ = true;
    // A fade in that still runs would raise the alpha while the other lowers it.
    bar->FadeToken.Cancel();
    bar->FadeToken = CallbackManager::OnUpdate(bar, MID_FADE_OUT, GameTime);
}
void HPBarGUI::Free() {
    leaves_ = false;
    FadeToken.Cancel();
    tween_.Release();
    Follower->SetFollowTransform(nullptr);
    BaseBehaviourPoolable::Free();
}

void HPBarGUI::OnCallback(int methodID, float seconds) {
    if (methodID == MID_FADE_IN) {
        // From 0 to 1 takes half a second: at a speed of 2, a step of 0.1 seconds adds 0.2.
        setAlpha(alpha_ + FadeSpeed * seconds);
        if (alpha_ >= 1) FadeToken.Cancel();
    } else if (methodID == MID_FADE_OUT) {
        setAlpha(alpha_ - FadeSpeed * seconds);
        if (alpha_ <= 0) Despawn();
    } else {
        BaseBehaviourPoolable::OnCallback(methodID, seconds);
    }
}
// Switched off in the middle of a fade, it finishes: it comes back whole, or has gone.
void HPBarGUI::onDisable() {
    BaseBehaviourPoolable::onDisable();
    FadeToken.Cancel();
    setAlpha(1);
    // The flag is cleared before Despawn, so a further onDisable on the way doesn't despawn it
    // again.
    if (std::exchange(leaves_, false)) Despawn();
}

void HPBarGUI::setAlpha(float alpha) {
    alpha_ = clamp01(alpha);
    Group->setAlpha(alpha_);
}
// The right anchor is the share of the maximum: 25 of 100 puts it at 0.25. Values below 0 or above
// maxHP_ stop at the ends.
void HPBarGUI::show(float hp) { BarImage->rectTransform().setAnchors(vec2(0), {clamp01(hp / maxHP_), 1}); }

void HPBarGUI::describe(Types& types) {
    auto d = types.add<HPBarGUI, BaseBehaviourPoolable>("HPBarGUI");
    FIELD(d, Follower);
    FIELD(d, Group);
    FIELD(d, BarImage);
}

}  // namespace Mirk
