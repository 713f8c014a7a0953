// LevelPay: what a play has earned, until the player has it. The panels of the result tell its sum and say when to pay; what they
// never come to is paid when it goes.
//
//   LevelPay pay(play);  text.setText(std::to_string(pay.Sum().Gold));  pay.Pay();
//
// Nothing is lost or paid twice, whenever the game is killed: rewards wait in the profile's own record of the play, which is saved
// as the level ends, and leave it in the same save that holds the player's new gold.
#pragma once
#include <memory>
#include "persistence/records/levels.h"

namespace Mirk {

class LevelPay {
public:
    explicit LevelPay(std::shared_ptr<CompletedLevelHistory> play) : play_(std::move(play)) {}
    LevelPay(const LevelPay&) = delete;
    ~LevelPay();
    LevelReward Sum() const;            // still to be paid
    void Pay();

    static void PayForEarlierLevels();  // at the start: what the game's end came in between

private:
    Records<LevelReward> open() const;
    std::shared_ptr<CompletedLevelHistory> play_;
};

}  // namespace Mirk
