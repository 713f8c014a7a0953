// GoblinBomber: carries a lit bomb over its head. Wherever it falls the bomb does, too, and takes along whoever is near.
#pragma once
#include "content/sounds/sound.h"
#include "enemies/goblins/goblinbase.h"

namespace Mirk {

class GoblinBomber : public GoblinBase {
public:
    static constexpr std::string_view CarryClip = "carry";  // its arms, whatever the rest of it does
    Ref<Transform> Bomb;

    void Reset(int lane, int enemyID) override;
    bool NeedSentryFightAnimation() override { return false; }
    void StartFightWithSentry(ISentry& sentry) override;
    void StartTowerAnimation(bool playAnim) override;
    void OnTowerEntry1() override {}                        // it doesn't climb
    void OnTowerEntry2() override {}
    void OnTowerEntry3() override {}
    void OnBombReachedGround();                             // clip event OnBombReachGround
    static void describe(Types&);

protected:
    void OnDie() override;

private:
    Sound sparks_;
};

}  // namespace Mirk
