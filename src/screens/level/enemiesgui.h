// EnemiesGUI: how many enemies of a day are still to come or alive, of all.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "content/pictures/runtimeimage.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class EnemiesGUI final : public BaseBehaviour, public Listens<ILevelStateListener, IEnemyCountChangedListener> {
public:
    Ref<RuntimeImage> Icon;
    Ref<Text> CounterText;

    void OnLevelInit() override;
    void OnEnemyCountChanged(int finished, int all) override;
    void onEnable() override { Join(); }
    void onDisable() override { Leave(); }
    static void describe(Types&);

private:
    std::string text_;
};

}  // namespace Mirk
