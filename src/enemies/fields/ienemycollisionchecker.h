// What lies on a lane and acts on enemies that come into it: fields, traps, jumps. It is asked for each enemy of its lane
// again and again, and may act, even kill, while it answers.
#pragma once

namespace Mirk {

class BaseEnemy;

class IEnemyCollisionChecker {
public:
    virtual bool CheckForCollision(BaseEnemy& enemy) = 0;  // whether the enemy is inside

protected:
    ~IEnemyCollisionChecker() = default;
};

}  // namespace Mirk
