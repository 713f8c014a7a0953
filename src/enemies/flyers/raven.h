// Raven: only its head can be hit, and that is most of it. One arrow, and it turns over and drops.
#pragma once
#include "enemies/flyers/flyingbase.h"

namespace Mirk {

class Raven : public FlyingBase {
public:
    HitTypeEnum GetCannonHitType(HitTypeEnum) override { return HitTypeEnum::Head; }
    Transform* GetHitTransform(HitTypeEnum zone, bool isCannon) override { return FlyingBase::GetHitTransform(isCannon ? HitTypeEnum::Head : zone, isCannon); }
    void WingFlap() override;
    static void describe(Types&);

protected:
    void OnReachedPlayer() override;
    void OnDie() override;
};

}  // namespace Mirk
