// FieldTracker: will know what lies on each lane, fields, traps and jumps, and ask it about every enemy there. A stand-in:
// nothing lies there yet, so it keeps nothing, and no enemy stands in a field.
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
    bool Query(BaseEnemy&, FieldType) { return false; }
};

}  // namespace Mirk
