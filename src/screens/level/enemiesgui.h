// EnemiesGUI: how many enemies are still to come or alive, of all; and how many have climbed onto the tower, as soon as there
// is one.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class EnemiesGUI : public BaseBehaviour, public Listens<IEnemyCountChangedListener, ITowerEnemyCountChangedListener> {
public:
    Ref<Text> CounterText, TowerText;
    Ref<SceneObject> TowerPlate;
    int TowerLimit = 3;                          // so many on the tower are too many

    void OnEnemyCountChanged(int finished, int all) override;
    void OnTowerEnemyCountChanged(int count) override;
    void onEnable() override;
    void onDisable() override;
    static void describe(Types&);

private:
    std::string text_;
};

}  // namespace Mirk
