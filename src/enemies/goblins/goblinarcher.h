// GoblinArcher: shoots at the archer from the middle of its lane, and walks on while it does: only its trunk and arms shoot.
#pragma once
#include "enemies/goblins/goblinbase.h"

namespace Mirk {

class GoblinArcher : public GoblinBase {
public:
    static constexpr float AttackInterval = 3;               // seconds
    static constexpr float FirstShot = 0.4f, LastShot = 0.95f;  // places on its lane

    void Reset(int lane, int enemyID) override;
    void ResetMovement() override;
    void StartTowerAnimation(bool playAnim) override;
    void OnFireEffect() override;
    void OnAttack() override;
    static void describe(Types&);

protected:
    void ForceRun() override;
    void OnUpdate(float seconds) override;
    void OnDie() override;

private:
    void startAttack();
    void lowerBow();                                         // something else keeps its arms busy
    float attackTimer_ = 0;                                  // seconds since its last shot
};

}  // namespace Mirk
