#include "enemies/goblins/goblinbase.h"
#include "content/sounds/audiomanagergenerated.h"

namespace Mirk {

void GoblinBase::Reset(int lane, int enemyID) {
    BaseEnemy::Reset(lane, enemyID);
    Anim->play("scout_run");
}
void GoblinBase::StartMoveAnim(bool, bool queued) {
    if (queued) Anim->crossFadeQueued("scout_run");
    else Anim->crossFade("scout_run");
}
void GoblinBase::Idle() {
    if (!IsAlive()) return;
    StopCurrentEnumerator();
    StopMovement();
    Anim->crossFade("idle");
}

Routine GoblinBase::suffer(std::string clip) {
    CurrentAction = ActionEnum::Suffering;
    StopMovement();
    Anim->crossFade(clip);
    StartMoveAnim(true, true);
    float length = Anim->state(clip)->length();
    co_await seconds(length);
    CurrentAction = ActionEnum::None;
    ResetMovement();
}

void GoblinBase::fall(const std::string& clip) {
    if (!IsAlive()) return;
    StopCurrentEnumerator();
    Anim->crossFade(clip);
    Die(false);
    AudioManagerGenerated::Assets_SoundSFX_Goblin_voice_goblin_death_1_wav.Play();
    CallbackManager::DelayedCallback(this, MID_BODY_GOES, Anim->state(clip)->length() + 1, false);
}
void GoblinBase::OnCallback(int methodID, float time) {
    if (methodID == MID_BODY_GOES) Despawn(false);
    else BaseEnemy::OnCallback(methodID, time);
}

void GoblinBase::StartTowerAnimation(bool playAnim) {
    if (playAnim) Anim->play("tower_in1");
    Anim->crossFadeQueued("tower_in1_idle");
}

void GoblinBase::describe(Types& types) {
    auto d = types.add<GoblinBase, BaseEnemy>("GoblinBase");
    FIELD(d, Anim);
}

}  // namespace Mirk
