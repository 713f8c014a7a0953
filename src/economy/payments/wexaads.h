// WexaAds: videos that the player watches for a reward. A stand-in: there is none to watch.
#pragma once
#include <functional>
#include <string_view>

namespace Mirk {

class WexaAds {
public:
    static inline bool Enabled = true;               // off: none is shown until the game ends

    static bool IsRewardVideoReadyToShow() { return false; }
    static void ShowRewardedAds(std::string_view /*place*/, const std::function<void(bool watched)>& onFinish) { onFinish(false); }
};

}  // namespace Mirk
