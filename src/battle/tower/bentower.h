// BenTower: the graveyard's tower. The dead don't climb it at first: they knock at its door.
#pragma once
#include "battle/tower/tower.h"
#include "engine/animation/animation.h"

namespace Mirk {

class BenTower : public Tower {
public:
    Ref<SceneObject> TowerExplodeNode;             // its wreck, which stands beside it
    std::string HitAnimName = "knockknock", DeathAnimName = "gameover";

    void AddTowerEnemy(BaseEnemy& enemy) override; // who survives a running ability is on it all the same
    void HitAnimation() override;
    void MirkAwake() override;
    static void describe(Types&);

protected:
    void OnNormalDeath() override;
    void OnOrcDeath() override;
    void OnBomberDeath() override;

private:
    void explode();
    Ref<Animation> towerAnimation_;
};

}  // namespace Mirk
