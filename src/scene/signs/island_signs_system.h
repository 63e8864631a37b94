#pragma once

#include "base/time/interval.h"
#include "ecs/systems/system.h"
#include "scene/signs/island_sign.h"

namespace Vantor {
class ScreenManager;
class UIRootView;
} // namespace Vantor

namespace Client {

class CameraMove;

// No sign of the island stays half hidden. While the view is at rest, one that the edge of the screen cuts or that lies
// below the main screen, a window or a SignCover moves aside, and where there is no room it goes. It comes back as soon
// as there is, also during a drag; otherwise signs keep still as long as a finger moves the camera. When a window has
// gone and the camera slides back, they take the places that suit the view in which it will rest.
class IslandSignsSystem : public System {
public:
    IslandSignsSystem(Engine::Ref<Engine::WorldCamera> camera, const CameraMove& move, const UIRootView& root,
        const ScreenManager& screens)
        : _camera(camera), _move(move), _root(root), _screens(screens) {}

    void Execute() override;

private:
    using Area = IslandSign::Area;
    struct View {
        Vec3 Place;
        float Zoom = 0;
    };

    struct Cover {
        Area Place;
        double Until; // or signs would come and go with each line of speech
    };

    void LookAhead();
    bool IsAtRest(); // or known where it will rest, and was the last time
    bool IsInWindow() const;
    bool IsWindowMoving() const;
    void FindPanels();
    void FindCovers();
    static Area AreaOf(const Engine::RectTransform& rect);
    Area AreaOf(const IslandSign& sign, Vec2 place) const; // when the camera has come to rest
    std::optional<Vec2> PlaceFor(const IslandSign& sign) const;
    std::optional<Vec2> RoomBeside(const IslandSign& sign) const;
    bool IsClear(const Area& area) const; // of the edges and the panels
    bool MeetsOther(const Area& area, const IslandSign& sign) const;
    bool IsFree(const Area& area, const IslandSign& sign) const { return IsClear(area) && !MeetsOther(area, sign); }

    const Engine::Ref<Engine::WorldCamera> _camera;
    const CameraMove& _move;
    const UIRootView& _root;
    const ScreenManager& _screens;

    Interval _look{0.15};
    View _view, _lastView; // at rest
    Vec2 _slide;           // of the island until then, in pixels
    std::vector<Area> _mainPanels;
    std::vector<Cover> _covers;
    std::vector<Area> _panels; // all of them
};

} // namespace Client
