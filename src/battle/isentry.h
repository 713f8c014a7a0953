// The sentry that holds a lane before the tower, as the enemies see it that fight it.
#pragma once

namespace Mirk {

class BaseEnemy;

class ISentry {
public:
    virtual void OnDamage(int damage) = 0;
    virtual void RemoveEnemy(BaseEnemy& enemy) = 0;  // it is dead, burns, or has gone

protected:
    ~ISentry() = default;
};

}  // namespace Mirk
