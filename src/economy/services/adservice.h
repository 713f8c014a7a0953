// AdService: the networks that have adverts, each asked in its turn: the first that has one ready shows it. There is one advert at a
// time, and the game is silent meanwhile. A player's program has no network.
#pragma once
#include <string>
#include <vector>
#include "economy/services/iadservice.h"

namespace Mirk {

// Networks by their ID. One that isn't named keeps its place behind those that come first.
struct AdServiceConfig {
    std::vector<int> re, rd;  // rewarded videos: who comes first, in this order; who is left out
    std::vector<int> ie, id;  // the same for interstitials
};

class AdService {
public:
    using Networks = std::vector<IAdService*>;
    static inline IRewardedVideoLogger* RewardedVideoLogger = nullptr;

    static void SetServices(Networks all);
    static void ApplyConfig(const AdServiceConfig& config);
    static const Networks& RewardedAdServices() { return rewarded_; }
    static const Networks& InterstitialAdServices() { return interstitial_; }

    static bool IsRewardVideoReadyToShow(std::string_view place);
    static void ShowRewardedAds(std::string_view place, Answer<bool> watched);  // no, if one is running
    static bool IsInterstitialReadyToShow();
    static void ShowInterstitial();

private:
    static void setShowing(bool on);
    static inline Networks rewarded_, interstitial_;
    static inline bool isShowing_ = false;
};

}  // namespace Mirk
