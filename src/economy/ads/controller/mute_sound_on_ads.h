#pragma once

#include "base/services/service_hooks.h"
#include "base/tasks/cancellation.h"
#include "economy/ads/controller/ads_controller.h"

#include <vector>

namespace Client {

// Holds every sound of the game where it is while a video plays.
class MuteSoundOnAds : public IDisposable {
public:
    explicit MuteSoundOnAds(IAdsController& ads);
    void Dispose() override;

private:
    void Mute();
    Task<> UnmuteAsync();

    std::vector<Subscription> _subscriptions;
    CancellationSource _delayedUnmute;
};

} // namespace Client
