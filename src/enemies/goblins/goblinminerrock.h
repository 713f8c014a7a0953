// GoblinMinerRock: a rock for the archer. Any of his arrows brings it down; until it bursts the view stays on its lane.
#pragma once
#include "economy/rewards/dailymissionmanager.h"
#include "enemies/goblins/goblinarcherarrow.h"
#include "enemies/idestroyableenemyprojectile.h"

namespace Mirk {

class GoblinMinerRock : public GoblinArcherArrow, public IDestroyableEnemyProjectile {
public:
    std::string ParticleName;               // of its end

    static void Throw(std::string_view name, vec3 position, int lane);
    void Reset() override;
    void DestroySelf(Arrow& arrow) override;
    void FreeTokens() override;
    static void describe(Types&);

protected:
    virtual ID4 AchievementID() const { return AchievementCategoryType::Destroy_Molotov; }
    virtual void OnDestroySound();
    void OnShooterHit() override { burst(); }
    void Deactivate() override { burst(); }

private:
    void burst();
};

}  // namespace Mirk
