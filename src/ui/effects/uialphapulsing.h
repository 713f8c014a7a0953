// UIAlphaPulsing: an element that fades out and in again, or blinks, for as long as it is enabled.
//
//   <UIAlphaPulsing TargetAlpha="0.4"/>                                   breathes, each time at another pace
//   <UIAlphaPulsing TargetAlpha="0" Out="0.5 0.5" In="0.5 0.5"/>          flashes evenly
//   <UIAlphaPulsing TargetAlpha="0" Hard="true" Out="1 3" In="0.1 0.2"/>  is there for 1 to 3 s, then gone for a moment
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class UIAlphaPulsing final : public BaseBehaviour {
public:
    float TargetAlpha = 0;                  // at its faintest
    vec2 Out{0.2f, 0.7f}, In{0.2f, 0.7f};   // seconds of each way: the shortest and the longest
    bool Hard = false;                      // jumps at the end of each way
    bool Unscaled = false;                  // also while the game stands still

    void onEnable() override;
    void onFrame() override;
    void onDisable() override;
    static void describe(Types&);

private:
    bool fadesOut_ = true;
    float share_ = 0, duration_ = 1;        // of the present way
};

}  // namespace Mirk
