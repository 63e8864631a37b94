#pragma once

#include "engine/motion/tween.h"
#include "tutorial/panorama/panorama_stop.h"
#include "tutorial/panorama/panorama_view.h"
#include "ui/screens/ui_window.h"

namespace Engine {
class WorldCamera;
}
namespace Vantor {
class ScreenLocker;
class UIRootView;
} // namespace Vantor

namespace Client {

class CameraBounds;
class CameraMove;
class CameraZoom;

struct PanoramaArgs {
    std::vector<PanoramaStop> Stops;
};

// Shows the island to the player: the camera goes from stop to stop, and everything else on the screen makes way. After
// a tap it hurries to the last one.
class PanoramaScreen : public UIWindow<PanoramaView, PanoramaArgs> {
public:
    PanoramaScreen(CameraMove& camera, CameraZoom& zoom, const CameraBounds& bounds, const Engine::WorldCamera& lens,
        const UIRootView& root, ScreenLocker& locker)
        : _camera(camera), _zoom(zoom), _bounds(bounds), _lens(lens), _root(root), _locker(locker) {}

    ScreenStyle Style() const override { return ScreenStyle::None; }

private:
    Task<> ShowAsync() override;
    void OnShow() override;
    void OnHide() override;

    Task<> PlayAsync(CancellationToken token);
    Task<> PassStopsAsync(CancellationToken token);
    Task<> GoToAsync(const PanoramaStop& stop, float seconds, CancellationToken token);
    void MoveHud(float scale);

    CameraMove& _camera;
    CameraZoom& _zoom;
    const CameraBounds& _bounds;
    const Engine::WorldCamera& _lens;
    const UIRootView& _root;
    ScreenLocker& _locker;

    CancellationSource _calm; // until the player taps
    Engine::Tween _hudMove;
};

} // namespace Client
