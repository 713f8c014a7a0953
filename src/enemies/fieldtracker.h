// FieldTracker: knows what lies on each lane, fields, traps and jumps, and asks it about every enemy there.
#pragma once
#include "battle/controller.h"

namespace Mirk {

class BaseEnemy;
class IEnemyCollisionChecker;
enum class FieldType : int;

class FieldTracker final : public BaseGameController {
public:
    void Track(int /*id*/, FieldType, IEnemyCollisionChecker&, int /*lane*/) {}
    void UnTrack(int /*id*/, int /*lane*/) {}
    bool Query(BaseEnemy&, FieldType) { return false; }  // whether it stands in such a field
};

}  // namespace Mirk
