#include "economy/services/wexaads.h"
#include "economy/lessons.h"

namespace Mirk {

void WexaAds::ShowInterstitial() {
    if (!Enabled || Profile::AdDisabled() || !Profile::GetAdRandom()) return;  // it counts also where none is ready then
    if (!Lessons::Current().IsCompleted(ILessons::Bow) || !AdService::IsInterstitialReadyToShow()) return;
    AdService::ShowInterstitial();
    Profile::ConsumeAdCount();
}
bool WexaAds::CanBeRemoved() { return Enabled && !Profile::AdDisabled() && !AdService::InterstitialAdServices().empty(); }

}  // namespace Mirk
