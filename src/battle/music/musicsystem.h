// The music and the air of a level. Among the graves a second layer joins in while the dead come in crowds. The tune sinks
// with the last who falls, and leaves the stage to that of the result.
#pragma once
#include "app/events/listens.h"
#include "battle/controller.h"
#include "content/sounds/sound.h"

namespace Mirk {

class MusicSystem final : public BaseGameController, public Listens<ILevelStateListener, ILivingEnemyListener> {
public:
    Sound CurrentMusic, CurrentActionMusic;
    void StartMenuMusic();  // the map's tune again, after somebody has stopped it

    void OnLivingEnemyCountChanged(int count) override;
    void OnLevelEnded(LevelEndType) override;

protected:
    void OnInitialize() override;
    void OnRelease() override;
};

}  // namespace Mirk
