/*
 * Flies a star from its panel to a target object and switches on an effect where it lands.
 * Reparent must come first, because StartMove and every later step read the target it stores.
 * StartMove hands the timing to the callback manager, and both its end callback and ForceFinish
 * arrive in land.
 */
#include "screens/results/victorystargui.h"

namespace Mirk {

void VictoryStarGUI::Reparent(SceneObject& screen, SceneObject& target, SceneObject& effect) {
    target_ = &target;
    target.setActive(true);                     // dark, until a star lands there
    effect_ = &effect;
    object().setParent(&screen, true);
    isFinished_ = false;
}
void VictoryStarGUI::StartMove(float duration, std::function<void()> landed) {
    finishAction_ = std::move(landed);
    start_ = transform().position();
    vec3 way = target_->transform().position() - start_;
    Tail->setActive(true);
    Tail->transform().setRotation(glm::angleAxis(std::atan2(way.y, way.x), vec3(0, 0, 1)));
    MoveStarToken = CallbackManager::PeriodicCallback(this, MID_MOVE_STAR, MID_MOVE_STAR_END, duration);
}
void VictoryStarGUI::OnCallback(int methodID, float share) {
    if (methodID == MID_MOVE_STAR_END) return land(true);
    // The target's place is read at each step, so the star also meets one that moves. Halfway, at
    // share 0.5, the scale is 1.25 + 1 * 0.5 = 1.75.
    transform().setPosition(mix(start_, target_->transform().position(), share));
    transform().setLocalScale(START_SCALE_VALUE + (END_SCALE_VALUE - START_SCALE_VALUE) * share);
}
void VictoryStarGUI::ForceFinish(bool heard) {
    if (!isFinished_) land(heard);
}
void VictoryStarGUI::land(bool heard) {
    MoveStarToken.Cancel();
    isFinished_ = true;
    Tail->setActive(false);
    transform().setPosition(target_->transform().position());
    transform().setLocalScale(END_SCALE_VALUE);
    object().setParent(target_->parent(), true);
    if (object().active()) {                    // one that wasn't earned isn't seen
        effect_->setActive(true);
        if (heard) LandingSound.Play(nullptr);
    }
    // The action is taken out before it runs, so it can't run twice, and it may start a new move
    // without its own action being wiped.
    if (auto landed = std::exchange(finishAction_, {})) landed();
}

void VictoryStarGUI::describe(Types& types) {
    auto d = types.add<VictoryStarGUI, BaseBehaviour>("VictoryStarGUI");
    FIELD(d, Tail);
    FIELD(d, LandingSound);
}

}  // namespace Mirk
