// MainStoryTower: the tower of the three maps of the story. It has a wreck for each way in which it can be brought down.
#pragma once
#include "battle/tower/tower.h"

namespace Mirk {

class MainStoryTower : public Tower {
public:
    Ref<SceneObject> NormalTower, OrcTower, BomberTower;  // one of them is to be seen
    static void describe(Types&);

protected:
    void OnOrcDeath() override;
    void OnBomberDeath() override;

private:
    void replaceWith(SceneObject& wreck);
};

}  // namespace Mirk
