// What a chest may hold at a place, and what becomes of it there: a level of the story, a survival play and the menu have one each.
#pragma once
#include "economy/rewards/chestreward.h"

namespace Mirk {

class IRewardSystemState {
public:
    virtual void OnInitialize() {}                                         // the place stands
    virtual void OnRelease() {}
    virtual void Enable() {}
    virtual void Disable() {}
    virtual void DisableRestriction() {}                                   // no limit any more: the king is here

    virtual int ChestPercentage() const = 0;                               // the chance of a chest grows by that
    virtual bool IsChestChanceStacking() const { return false; }           // from one try to the next
    // ---- of an item that is prepared for this player
    virtual bool CanUse(ChestTypeEnum type, const RewardItem& item) const = 0;
    virtual bool CanUseInAction(const RewardItem& item) const = 0;         // it would help at once
    virtual void OnChestClaimed(const RewardItem& item) = 0;

protected:
    ~IRewardSystemState() = default;
    static bool staysBelowNextLevel(const RewardItem& item);               // its experience brings no new level in the middle of things
    static void addToPurse(const RewardItem& item);                        // gold, gems and experience; else nothing
};

}  // namespace Mirk
