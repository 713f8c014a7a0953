// ManNonTowerAbility: the ballistas behind the hero shoot one bolt at each living enemy.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "battle/iingameability.h"

namespace Mirk {

class ManNonTowerAbility final : public BaseBehaviour, public IIngameAbility {
public:
    void Initialize(Shooter& shooter) override;
    bool CanActivate() const override;
    void Activate() override;
    static void describe(Types&);

private:
    Ref<Shooter> shooter_;
};

}  // namespace Mirk
