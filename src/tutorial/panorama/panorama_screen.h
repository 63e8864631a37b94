#pragma once

#include "tutorial/panorama/panorama_stop.h"
#include "tutorial/panorama/panorama_view.h"
#include "ui/screens/ui_window.h"

namespace Engine {
class WorldCamera;
}
namespace Vantor {
class ScreenLocker;
}

namespace Client {

class CameraBounds;
class CameraMove;
class CameraZoom;
class HudMover;

struct PanoramaArgs {
    std::vector<PanoramaStop> Stops;
};

// Shows the island to the player: the camera goes from stop to stop, while the main screen and all signs on the island
// make way. A tap skips one stop, but not in the first seconds, and no caption.
class PanoramaScreen : public UIWindow<PanoramaView, PanoramaArgs> {
public:
    PanoramaScreen(CameraMove& camera, CameraZoom& zoom, const CameraBounds& bounds, const Engine::WorldCamera& lens,
        HudMover& hud, ScreenLocker& locker)
        : _camera(camera), _zoom(zoom), _bounds(bounds), _lens(lens), _hud(hud), _locker(locker) {}

    ScreenStyle Style() const override { return ScreenStyle::None; }

private:
    Task<> ShowAsync() override;
    void OnShow() override;
    void OnHide() override;

    Task<> PlayAsync(CancellationToken token);
    Task<> PassAsync(PanoramaStop stop, CancellationToken token);
    Task<> GoToAsync(const PanoramaStop& stop, float seconds, CancellationToken token);

    CameraMove& _camera;
    CameraZoom& _zoom;
    const CameraBounds& _bounds;
    const Engine::WorldCamera& _lens;
    HudMover& _hud;
    ScreenLocker& _locker;

    CancellationSource _stay; // at one stop, until the player taps
    double _isReadAt = 0;     // the last caption
};

} // namespace Client
