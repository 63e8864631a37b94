#pragma once

#include "economy/ads/controller/ads_controller.h"

#include <optional>
#include <vector>

namespace Client {

// Lets the game stand still while a video plays, and go on as fast as it ran before.
class StopTimeOnAds {
public:
    explicit StopTimeOnAds(IAdsController& ads);

private:
    void OnVideoStarted();
    void OnVideoEnded();

    std::vector<Subscription> _subscriptions;
    std::optional<float> _timeScale; // while time is stopped: the one to go back to
};

} // namespace Client
