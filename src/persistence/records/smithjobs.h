// What the smith makes and the player owns: arrows and traps.
#pragma once
#include "persistence/records/records.h"

namespace Mirk {

// The owned arrows of one kind, or one arrow that the smith works on.
class SpecialArrow {
public:
    int Quantity() const { return m_Quantity; }
    void SetQuantity(int quantity);  // who shows it is told of a change

    int32_t InternalType = 0;  // kind of arrow
    int32_t m_Quantity = 0;
    bool Seen = false;
    int64_t EndTick = 0;       // of a job: when it is done, in UTC ticks
    int64_t Duration = 0;      // of a job, in ticks
};

class TrapJob {
public:
    int32_t InternalType = 0;  // kind of trap
    int32_t Quantity = 0;
    bool Seen = false;
    int64_t EndTick = 0;
    int64_t Duration = 0;
};

struct FinishedJob {           // what the smith has delivered, or given up
    int InternalType = -1;     // kind; -1: nothing
    int Quantity = 0;
};

// Jobs as they were stored long ago; they are still read.
class SmithJob {
public:
    int32_t InternalType = 0;
    int64_t StartDate = 0;
    int32_t Quantity = 0;
};
class SmithArrowJobs : public SmithJob {};
class SmithTrapJobs : public SmithJob {};

}  // namespace Mirk
