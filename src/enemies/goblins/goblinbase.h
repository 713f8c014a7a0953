// GoblinBase: what all goblins have in common.
#pragma once
#include "enemies/baseenemy.h"
#include "engine/animation/animation.h"

namespace Mirk {

class GoblinBase : public BaseEnemy {
public:
    Ref<Animation> Anim;

    void Reset(int lane, int enemyID) override;
    void StartMoveAnim(bool crossFade, bool queued) override;
    void Idle() override;
    bool ValidArrowType(ArrowType type) override { return type != ArrowType::Explosive && type != ArrowType::Fire; }
    void HitHead() override { StartCurrentEnumerator(suffer("head_hit")); }
    void HitChest() override { StartCurrentEnumerator(suffer("chest_hit")); }
    void HitLeg() override { StartCurrentEnumerator(suffer("stun")); }
    void DieHead() override { fall("head_death"); }
    void DieChest() override { fall("chest_death"); }
    void DieLeg() override { fall("stun_death"); }
    void StartTowerAnimation(bool playAnim) override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_BODY_GOES = MID_FIRST_OF_KIND };
    Routine suffer(std::string clip);
    void fall(const std::string& clip);
};

}  // namespace Mirk
