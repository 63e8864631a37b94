#include "economy/ads/controller/mute_sound_on_ads.h"

#include "base/tasks/waits.h"
#include "engine/scene/scenes.h"
#include "engine/sound/mixer.h"

namespace Client {

static void SetMuted(bool isMuted) {
    Engine::Mixer::Volume = isMuted ? 0 : 1;
    Engine::Mixer::IsPaused = isMuted;
}

MuteSoundOnAds::MuteSoundOnAds(IAdsController& ads) {
    const auto unmute = [this](const auto&...) { UnmuteAsync().Forget(); };
    _subscriptions.push_back(ads.RewardedVideoRequested.Subscribe([this](const std::string&) { Mute(); }));
    _subscriptions.push_back(ads.RewardedVideoClosed.Subscribe(unmute));
    _subscriptions.push_back(ads.RewardedVideoFailed.Subscribe(unmute));
    _subscriptions.push_back(ads.RewardedVideoTimeout.Subscribe(unmute));
    _subscriptions.push_back(Engine::Scenes::Loaded().Subscribe([](const std::string&) { SetMuted(false); }));
}

void MuteSoundOnAds::Dispose() {
    _subscriptions.clear();
    _delayedUnmute.Cancel();
}

void MuteSoundOnAds::Mute() {
    _delayedUnmute.Cancel(); // that of the last video would sound into this one
    SetMuted(true);
}

// Twice, since a service may hold on to the sound for a moment after its video.
Task<> MuteSoundOnAds::UnmuteAsync() {
    _delayedUnmute = {};
    SetMuted(false);
    co_await RealDelay(2, _delayedUnmute.Token());
    SetMuted(false);
}

} // namespace Client
