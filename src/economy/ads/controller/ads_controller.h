#pragma once

#include "base/error.h"
#include "base/event.h"
#include "base/tasks/task.h"

#include <string>

namespace Client {

struct AdvertisementError {
    std::string Placement;
    std::string Type; // in the words of the service
    int Code = 0;
};

// A video was closed too early, could not be shown, or had to give way to another.
class AdsFailedException : public Error {
public:
    explicit AdsFailedException(const std::string& message = "User cancelled") : Error(message) {}
};

// The game's only access to videos. Features do not call it: they pay a RewardedVideoPrice. A placement is what reports
// call the place where a video was offered.
class IAdsController {
public:
    virtual ~IAdsController() = default;

    // A video that the player has asked for. The task ends when it counts as shown, which may be before it is closed.
    // It fails with AdsFailedException, or with a plain Error when none is available.
    virtual bool RewardedAvailable() = 0;
    virtual Task<> ShowRewardedAdAsync(std::string placeId) = 0;

    // From a request up to the next Closed, Failed or Timeout, the game is silent and stands still.
    Event<bool> RewardedVideoStateChanged;               // whether one is available
    Event<const std::string&> RewardedVideoRequested;    // with the placement
    Event<const std::string&, int> RewardedVideoStarted; // and a delay
    Event<const std::string&> RewardedVideoSuccess;      // it has been watched to its end
    Event<> RewardedVideoClicked;
    Event<> RewardedVideoClosed;
    Event<const AdvertisementError&> RewardedVideoFailed; // also when one cannot be loaded in advance
    Event<float> RewardedVideoTimeout;                    // with the seconds that were waited for one

    // A video that nobody has asked for. The game shows none, and the port has none: only the EditorAdsController
    // takes a request, and nobody raises the other three events.
    virtual bool InterstitialAvailable() = 0;
    virtual Task<> ShowInterstitialAdAsync(std::string placeId) = 0;

    Event<const std::string&> InterstitialRequested, InterstitialSuccess;
    Event<const AdvertisementError&> InterstitialFailed;
    Event<> InterstitialClicked;
};

} // namespace Client
