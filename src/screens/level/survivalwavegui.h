// SurvivalWaveGUI: how far a survival play has come: its wave, and how many enemies have fallen. In the story it isn't shown.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "app/events/listens.h"
#include "engine/ui/text/text.h"

namespace Mirk {

class SurvivalWaveGUI final : public BaseBehaviour, public Listens<IEnemyListener> {
public:
    Ref<Text> WaveText, KillText;

    void Show();                                 // a play begins
    void OnWaveChanged(int waveCounter);         // from 0
    void OnKillCountChanged(int currentKillCount);
    void OnEnemyKilled(BaseEnemy*, vec3) override { OnKillCountChanged(currentKillCount + 1); }
    void onDisable() override { Leave(); }
    static void describe(Types&);

private:
    int currentKillCount = 0;
};

}  // namespace Mirk
