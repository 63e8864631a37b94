#pragma once

#include "base/services/container.h"
#include "engine/motion/tween.h"

namespace Vantor {
class UIRootView;
}

namespace Client {

// Sends the main screen off the edges of the picture while the tutorial shows something, hides the signs on the island
// and what lies in the nets, and fetches all of it back.
class HudMover {
public:
    static constexpr float Seconds = 0.35f;

    HudMover(const UIRootView& root, const Container& mission) : _root(root), _lifetime(mission.Lifetime()) {}

    Task<> SendAwayAsync(float seconds = Seconds);
    void FetchBack(); // after a moment, in case that something else is shown at once

private:
    Engine::Tween& Move(float scale, float seconds);
    void HideSigns();
    void Hide(Engine::Transform& sign);
    void ShowSigns();

    const UIRootView& _root;
    const CancellationToken _lifetime;
    Engine::Tween _move;
    std::vector<std::pair<Engine::Ref<Engine::Transform>, Vec3>> _signs; // that are hidden, with their scale
};

} // namespace Client
