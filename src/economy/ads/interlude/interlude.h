#pragma once

#include "base/services/service_hooks.h"
#include "economy/ads/controller/ads_port.h"
#include "engine/scene/ref.h"

namespace Vantor {
class ILoadingView;
}

namespace Client {

class InterludeView;

// The video of a game without a video service: five seconds in the harbour. It is always at hand, and counts as
// displayed only at its end, so that closing it early brings nothing. It gives way to the loading screen: when a
// mission is left, or the player comes back after a long time.
class Interlude : public IAdsPort, public ITickable {
public:
    static constexpr float Seconds = 5;

    Interlude(Container& project, const ILoadingView& loading) : _project(project), _loading(loading) {}

    void SetKey(const std::string&) override {}
    void Initialize() override {}
    void Load(const std::string&) override { Loaded.Raise(); }
    bool IsReady(const std::string&) const override;
    void Show(const std::string&) override;

    void Tick() override;

private:
    void Close();

    Container& _project;
    const ILoadingView& _loading;
    Engine::Ref<InterludeView> _view; // while it plays
    float _played = 0;                // real seconds
};

} // namespace Client
