/*
 * Keeps two ordered lists of networks, one for rewarded videos and one for interstitials, and
 * shows an advert from the first that has one. SetServices fills both, and ApplyConfig then
 * reorders and thins them. Showing sets a shared flag that pauses the audio and holds back the
 * next advert until the network calls back.
 */
#include "economy/services/adservice.h"
#include <algorithm>
#include "engine/audio/audio.h"

namespace Mirk {
namespace {

// Networks 1, 2, 3, 4 with first {3} and dropped {2} become 3, 1, 4. What first names is already
// taken out when dropped is gone through, so an ID in both stays.
AdService::Networks arranged(AdService::Networks all, const std::vector<int>& first, const std::vector<int>& dropped) {
    AdService::Networks then;
    auto take = [&](int id) -> IAdService* {
        auto found = std::ranges::find_if(all, [=](auto* network) { return network->ID() == id; });
        if (found == all.end()) return nullptr;
        IAdService* network = *found;
        all.erase(found);
        return network;
    };
    for (int id : first)
        if (auto* network = take(id)) then.push_back(network);
    for (int id : dropped) take(id);
    then.insert(then.end(), all.begin(), all.end());
    return then;
}

// Each is asked, also behind one that has said yes: some only begin to load an advert when they are.
template <class Has>
IAdService* firstReady(const AdService::Networks& networks, Has has) {
    IAdService* first = nullptr;
    for (auto* network : networks)
        if (has(*network) && !first) first = network;
    return first;
}
IAdService* withVideo(std::string_view place) {
    return firstReady(AdService::RewardedAdServices(), [=](auto& network) { return network.HasRewardedVideo(place); });
}
IAdService* withInterstitial() {
    return firstReady(AdService::InterstitialAdServices(), [](auto& network) { return network.HasInterstitial(); });
}

}  // namespace

void AdService::SetServices(Networks all) {
    std::ranges::sort(all, {}, [](auto* network) { return network->ID(); });
    std::string names;
    for (auto* network : all) names += (names.empty() ? "" : ", ") + std::string(network->Name());
    log::message("AdServices: " + names + " " + std::to_string(all.size()));
    rewarded_ = interstitial_ = std::move(all);
}
// Works on the lists as they are now: a network that was left out comes back only with
// SetServices.
void AdService::ApplyConfig(const AdServiceConfig& config) {
    rewarded_ = arranged(std::move(rewarded_), config.re, config.rd);
    interstitial_ = arranged(std::move(interstitial_), config.ie, config.id);
}

void AdService::setShowing(bool on) {
    isShowing_ = on;
    audio().pause(on);
}

// The networks are asked before the flag is, so one can begin to load while another advert runs.
bool AdService::IsRewardVideoReadyToShow(std::string_view place) { return withVideo(place) && !isShowing_; }
void AdService::ShowRewardedAds(std::string_view place, Answer<bool> watched) {
    IAdService* network = isShowing_ ? nullptr : withVideo(place);
    // Place and name are copied into strings, as the answer may come after the caller's view is
    // gone.
    auto finish = [=, place = std::string(place), name = std::string(network ? network->Name() : "none")](bool paid) {
        watched(paid);
        if (!RewardedVideoLogger) return;
        if (paid) RewardedVideoLogger->OnAdComplete(place, name);
        else RewardedVideoLogger->OnAdSkipped(place, name);
    };
    if (!network) return finish(false);
    setShowing(true);
    if (RewardedVideoLogger) RewardedVideoLogger->OnAdStart(place, network->Name());
    network->ShowRewardedVideo(place, [=](AdResult result) {
        // The flag falls before the answer is given, so that watched may start the next advert at
        // once.
        setShowing(false);
        finish(result == AdResult::Watched);
    });
}

bool AdService::IsInterstitialReadyToShow() { return withInterstitial() && !isShowing_; }
void AdService::ShowInterstitial() {
    IAdService* network = isShowing_ ? nullptr : withInterstitial();
    if (!network) return;
    setShowing(true);
    network->ShowInterstitial([](AdResult) { setShowing(false); });
}

}  // namespace Mirk
