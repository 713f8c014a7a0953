// DwarfNonTowerAbility: the eye opens over the tower, looks at all living enemies one after another, and strikes them by lightning.
#pragma once
#include "app/behaviours/basebehaviour.h"
#include "battle/iingameability.h"
#include "engine/render/renderer.h"

namespace Mirk {

class BaseEnemy;

class DwarfNonTowerAbility final : public BaseBehaviour, public IIngameAbility {
public:
    static constexpr float ACTIVATION_DELAY = 0.2f, LightningDelay = 0.1f;  // seconds: to open, and between two enemies

    Ref<Renderer> EyeRenderer;                 // its _Cutoff opens it
    Ref<Transform> ShootOriginLeft, ShootOriginRight;
    Ref<Transform> Shine;                      // around it: comes and goes with it

    void Initialize(Shooter&) override {}
    bool CanActivate() const override;
    void Activate() override;
    void onDisable() override;
    static void describe(Types&);

private:
    Routine look();
    static void strike(BaseEnemy& enemy, const Transform& from, bool kills);
    void open(float share);
    int looks_ = 0;                            // that go round: the last one closes it
    float open_ = 0;                           // how far it is
};

}  // namespace Mirk
