// CannonTrap: two barrels beside a lane that shoot at whoever comes along it. They need room in front: while somebody is close
// by, before or just behind them, the lid stays shut. Each shot takes a charge.
#pragma once
#include "battle/traps/basetrapwithanim.h"

namespace engine {
class ParticleSystem;
}

namespace Mirk {

class CannonTrap final : public BaseTrapWithAnim {
public:
    static constexpr float DANGER_ZONE_BEFORE = 0.12f, DANGER_ZONE_AFTER = 0.05f;  // of the lane, from the cannon
    static constexpr float SHOOT_THRESHOLD = 0.3f;
    static constexpr float CHECK_DELAY = 0.25f;            // seconds

    Ref<Transform> Carriage, VerticalTransform;            // the first turns to the enemy, the second lifts the barrels
    std::vector<Ref<Transform>> TubeTransforms;            // their two mouths, with a flash for each
    std::vector<Ref<ParticleSystem>> MuzzleEffects;

    void Reset(std::shared_ptr<TrapSceneData> place) override;
    bool CheckForCollision(BaseEnemy&) override { return false; }  // nobody has to step on it
    void onLate() override;
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

private:
    enum { MID_CHECK_CLOSEST_ENEMY = MID_FIRST_OF_KIND };
    static constexpr float AimSpeed = 8;
    void FreeTokens() override;
    Routine serve();
    auto nextLook() { return hasLooked_ = false, until([this] { return hasLooked_; }); }
    void lookOut();
    float play(std::string_view clip);                     // answers how long it lasts
    float moveLid(std::string_view clip);
    void shootBullets();                                   // clip event OnCannonShootBullets

    Ref<BaseEnemy> target_;                                // the nearest of those who approach
    bool hasLooked_ = false, isInDanger_ = false;
    JobCancellationToken CheckClosestEnemyToken;
};

}  // namespace Mirk
