// IAdService: a network that has adverts for the game. From the call until its answer it covers the whole screen and takes all input,
// so nothing of the game is pressed meanwhile.
#pragma once
#include <string_view>
#include "app/answer.h"

namespace Mirk {

enum class AdResult { Failed, Skipped, Watched };

// All of it happens on the main thread.
class IAdService {
public:
    virtual ~IAdService() = default;
    virtual int ID() const = 0;                                  // no other network has it; the lowest is asked first
    virtual std::string_view Name() const = 0;
    virtual bool HasRewardedVideo(std::string_view place) const = 0;
    virtual void ShowRewardedVideo(std::string_view place, Answer<AdResult> end) = 0;
    virtual bool HasInterstitial() const = 0;
    virtual void ShowInterstitial(Answer<AdResult> end) = 0;
};

// Who wants to know how often videos are watched, where, and whose.
class IRewardedVideoLogger {
public:
    virtual void OnAdStart(std::string_view place, std::string_view network) = 0;
    virtual void OnAdSkipped(std::string_view place, std::string_view network) = 0;  // or failed; "none": nobody had one
    virtual void OnAdComplete(std::string_view place, std::string_view network) = 0;

protected:
    ~IRewardedVideoLogger() = default;
};

}  // namespace Mirk
