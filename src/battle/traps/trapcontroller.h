// TrapController: which traps stand on the lanes. Before the first enemy comes, the player puts them there out of his stock. What
// they use up is taken from it as it happens, so that leaving in mid-battle saves nobody's traps.
#pragma once
#include <array>
#include <memory>
#include <vector>
#include "app/jobs/callbackmanager.h"
#include "battle/controller.h"
#include "battle/traps/trapscenedata.h"
#include "content/tables/trapdatabase.h"

namespace Mirk {

class LevelGeneratorPattern;

class TrapController final : public BaseGameController {
public:
    // Calls back once: when the player is done, or at once where he has nothing to place.
    void ShowTrapSelector(ICallbackReceiver& then, int methodID, const LevelGeneratorPattern& pattern);
    void OnPlacementFinished();                        // the traps go to work

    // ---- while they are placed
    const std::vector<std::shared_ptr<TrapSceneData>>& Traps() const { return traps_; }  // all places of this level
    TrapSceneData* Get(int lane, int location) const;  // null: there is no such place
    bool CanPut(const TrapSceneData& place, int kind) const;
    bool Put(TrapSceneData& place, int kind);          // in place of what stands there; false: it can't be
    void TakeBack(TrapSceneData& place);
    int Stock(int kind) const;                         // that the player could still place
    int TrapCount(int kind) const;
    int FreeTraps() const { return TrapCount(TrapSceneData::FREE_ID); }
    int FreeTrapsOnPath(int lane) const;

    // ---- their charges, for those who fill them up
    bool HasLowTrap() const;
    bool HasUsedTrap() const;
    void Refill();                                     // one charge of each

    using Losses = std::array<int, TrapDatabase::SENTRY + 1>;
    Losses CalculateLostTraps() const;                 // of each kind; one that is used at all counts as a whole one
    void BookLosses();                                 // those that have grown since

private:
    void findPlaces(const LevelGeneratorPattern& pattern);
    std::vector<std::shared_ptr<TrapSceneData>> traps_;
    Losses booked_{};
    Ref<ICallbackReceiver> receiver_;                  // absent: nothing is being placed
    int receiverMID_ = 0;
};

}  // namespace Mirk
