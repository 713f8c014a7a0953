// What an enemy throws or sets up, where an arrow can bring it down.
#pragma once

namespace Mirk {

class Arrow;

class IDestroyableEnemyProjectile {
public:
    virtual void DestroySelf(Arrow& arrow) = 0;

protected:
    ~IDestroyableEnemyProjectile() = default;
};

}  // namespace Mirk
