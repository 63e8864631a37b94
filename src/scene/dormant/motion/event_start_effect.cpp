/*
 * Ties particles to the events of a clip: the subscriptions are made once, on creation, and share
 * one way to stop, which does nothing without particles.
 */
#include "scene/dormant/motion/event_start_effect.h"

namespace Client {

void EventStartEffectComponent::OnCreate() {
    const auto stop = [this] {
        if (_particleSystem) _particleSystem->Stop();
    };
    _events = _skeletalAnimation->OnEvent.Subscribe([this, stop](const std::string& name) {
        if (name == _startEventName)
            _particleSystem->Play();
        else if (!_endEventName.empty() && name == _endEventName)
            stop();
    });
    if (_disableNotifier) _hidden = _disableNotifier->Disabled.Subscribe(stop);
}

} // namespace Client
