// The two abilities of each archer: one against those on the tower, one for the whole field.
#pragma once

namespace Mirk {

class BaseEnemy;
class Shooter;

class IIngameAbility {
public:
    virtual void Initialize(Shooter& shooter) = 0;
    virtual bool CanActivate() const = 0;
    virtual void Activate() = 0;

protected:
    ~IIngameAbility() = default;
};

class IIngameTowerAbility : public virtual IIngameAbility {
public:
    virtual bool IsOn() const = 0;  // who reaches the tower meanwhile is handed over instead of climbing it
    virtual void OnEnemyReachedTowerWhileActive(BaseEnemy& enemy) = 0;

protected:
    ~IIngameTowerAbility() = default;
};

}  // namespace Mirk
