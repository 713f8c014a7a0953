// GraveyardNonTowerAbility: the keeper calls his wolf, who brings back the spades.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "battle/iingameability.h"

namespace Mirk {

class GraveyardNonTowerAbility final : public BaseBehaviour, public IIngameAbility {
public:
    void Initialize(Shooter&) override {}
    bool CanActivate() const override;
    void Activate() override;
    static void describe(Types&);
};

}  // namespace Mirk
