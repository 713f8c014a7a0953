// SkeletonThrower: throws skulls at the archer, as long as it has arms to throw and legs to stand on.
#pragma once
#include "enemies/goblins/goblinminerrock.h"
#include "enemies/skeletons/skeletonbase.h"

namespace Mirk {

// It hurts less than a rock, and comes in a flat arc.
class SkeletonThrowerSkull : public GoblinMinerRock {
public:
    static void describe(Types& types) { types.add<SkeletonThrowerSkull, GoblinMinerRock>("SkeletonThrowerSkull"); }

protected:
    ID4 AchievementID() const override { return AchievementCategoryType::Destroy_Skull; }
    void OnDestroySound() override;
};

class SkeletonThrower : public SkeletonBase {
public:
    static constexpr float LastThrow = 0.85f;  // a place on its lane

    Ref<SceneObject> Skull;                    // in its hand

    bool CanAttack() const { return IsAlive() && !levelEnded_ && !sentry_ && Has(HitTypeEnum::ArmLeft) && Has(HitTypeEnum::LegLeft); }
    void OnVisible() override { attackLater(0); }
    void StartFightWithSentry(ISentry& sentry) override;  // with both hands
    void GetSkull();                           // clip events
    void Throw();
    void OnCallback(int methodID, float time) override;
    static void describe(Types&);

protected:
    void FreeTokens() override;
    void OnLegLost() override { Skull->setActive(false); }  // it needs its hands now

private:
    enum { MID_START_ATTACK = MID_FIRST_OF_SKELETON };
    void attackLater(float seconds);           // and a while
    void StartAttack();
    JobCancellationToken StartAttackToken;
};

}  // namespace Mirk
