// The music and the air of a level. Among the graves a second layer joins in while the dead come in crowds.
#pragma once
#include "app/events/listeners.h"
#include "battle/controller.h"
#include "content/sounds/sound.h"

namespace Mirk {

class MusicSystem final : public BaseGameController, public ILivingEnemyListener {
public:
    Sound CurrentMusic, CurrentActionMusic;
    void StartMenuMusic();  // the map's tune again, after somebody has stopped it

    void OnLivingEnemyCountChanged(int count) override;

protected:
    void OnInitialize() override;
    void OnRelease() override;
};

}  // namespace Mirk
