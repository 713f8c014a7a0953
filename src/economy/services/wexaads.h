// WexaAds: when the game shows adverts. Videos are watched for a reward, and only who has seen one to its end gets it. What comes
// unasked comes seldom, after a level, and never again once something was bought with real money.
//
//   if (WexaAds::IsRewardVideoReadyToShow()) WexaAds::ShowRewardedAds("SurvivalSpeedup", [](bool watched) { ... });
#pragma once
#include "economy/services/adservice.h"

namespace Mirk {

class WexaAds {
public:
    static constexpr std::string_view DefaultRewardedZoneName = "rewardedVideo";
    static inline bool Enabled = true;       // off: none is offered until the game ends

    static bool HasVideos() { return Enabled && !AdService::RewardedAdServices().empty(); }  // now or later
    static bool IsRewardVideoReadyToShow() { return Enabled && AdService::IsRewardVideoReadyToShow(DefaultRewardedZoneName); }
    // What it is for doesn't matter to any network: all videos are shown at the same place.
    static void ShowRewardedAds(std::string_view /*advertText*/, Answer<bool> watched) { AdService::ShowRewardedAds(DefaultRewardedZoneName, std::move(watched)); }

    static void ShowInterstitial();          // if it is time for one
    static bool CanBeRemoved();              // by buying something: there are some that come unasked
};

}  // namespace Mirk
