#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/motion/spline.h"
#include "engine/motion/tween.h"
#include "framework/flow/stoppable_scene_object.h"

namespace Client {

// The dotted road that leads away from an island: yellow while it lies ahead, blue when it has been sailed. It lays its
// tiles along a spline by itself, and moves in real time.
class MapPathView : public Engine::Behaviour, public IStoppableSceneObject {
public:
    static void Describe(TypeRegistry& types);

    // At once
    void HideTiles() { SetProgress(0); }
    void SetOpened() { SetTiles(_bluePointTile); }
    void SetNextRoad() { SetTiles(_yellowPointTile); }
    void SetProgress(std::size_t steps); // only so many tiles are seen

    // Tile by tile: yellow ones drop into place; they turn blue.
    Task<> OpenAsync(CancellationToken token);
    Task<> SetPrevRoadAsync(CancellationToken token);
    Task<> StopAsync(CancellationToken token) override;

    float Seconds() const { return _animTime * static_cast<float>(_tiles.size()); } // that turning blue takes
    Vec3 PointAt(float share) const;                                                // of its length, in its own space

private:
    void OnCreate() override;
    void SetTiles(const Engine::Asset<Engine::Sprite>& sprite);

    Engine::Ref<Engine::Spline> _course;
    float _gap = 80;                      // from tile to tile, about
    Engine::Ref<Engine::Image> _animTile; // the one that drops; the others are copies of it
    Engine::Asset<Engine::Sprite> _yellowPointTile, _bluePointTile;

    float _openFadeTime = 0.5f; // seconds before the first tile drops
    float _animTime = 0.1f;     // and for each tile
    float _animScale = 2, _animHeight = 100;
    Engine::Ease _animEase = Engine::Ease::InCubic;

    std::vector<Engine::Ref<Engine::Image>> _tiles;
    std::vector<Vec3> _points; // several for each tile, so that the boat's way has no corners
};

} // namespace Client
