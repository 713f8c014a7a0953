// LevelPay: what a play has earned, until the player has it. The panels of the result show its sums and say when each part is paid;
// what they never come to is paid when it goes. With experience may come a new level, and with that arrows.
//
//   LevelPay pay(play);  text.setText(std::to_string(pay.Sum(Source::Enemy).Gold));  pay.Pay(Source::Enemy);
//
// Nothing is lost or paid twice, whenever the game is killed: rewards wait in the profile's own record of the play, which is saved
// as the level ends, and leave it in the same save that holds the player's new gold.
#pragma once
#include <memory>
#include <vector>
#include "persistence/records/levels.h"

namespace Mirk {

class LevelPay {
public:
    using Source = LevelRewardSourceType;
    static constexpr Source sources[] = {Source::FirstCompletition, Source::Star, Source::Enemy};

    explicit LevelPay(std::shared_ptr<CompletedLevelHistory> play);
    LevelPay(const LevelPay&) = delete;
    ~LevelPay();
    const LevelReward& Sum(Source source) const { return sums_[size_t(source)]; }  // also after it was paid
    void Pay(Source source);

    // What a new level brings: arrows, and perhaps special ones or a trap. The player has them from the first question on, and as
    // soon as the pay has raised his level.
    struct Gift {
        enum Type { Arrow, Trap } type;
        int kind, quantity;
    };
    const std::vector<Gift>& ForNewLevel();

    static void PayForEarlierLevels();  // what the game's end came in between, here or at the player's other computer

private:
    Records<LevelReward> open(Source source) const;
    void drawGifts();
    std::shared_ptr<CompletedLevelHistory> play_;
    LevelReward sums_[std::size(sources)];
    std::vector<Gift> gifts_;
};

}  // namespace Mirk
