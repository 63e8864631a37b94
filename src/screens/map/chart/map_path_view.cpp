/*
 * Samples the spline into points once, at creation, and sets copies of one template tile among
 * them. The same points later guide the boat through PointAt. Progress is the number of tiles
 * switched on: OpenAsync lets the template fall onto each place before it shows the tile there,
 * while SetPrevRoadAsync only repaints.
 */
#include "screens/map/chart/map_path_view.h"

#include "base/tasks/waits.h"
#include "engine/scene/template.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void MapPathView::OnCreate() {
    constexpr int pointsPerTile = 4;
    // A course of 500 with a gap of 80 gives 6 tiles and 24 steps, so 25 points. Having at least
    // one tile also ensures the two points that PointAt needs.
    const int tiles = std::max(static_cast<int>(_course->Length() / _gap), 1), points = tiles * pointsPerTile;
    for (int i = 0; i <= points; ++i) {
        const float share = static_cast<float>(i) / static_cast<float>(points);
        _points.push_back(Tm().ToLocal(_course->PointAt(_course->EvenT(share))));
    }
    _animTile->Object().SetActive(false);
    for (int i = 0; i < tiles; ++i) {
        const Ref<SceneObject> tile = Copy(_animTile->Object(), &Tm());
        // A tile stands in the middle of its four steps: the first at point 2, the second at point
        // 6.
        tile->Tm().SetLocalPosition(_points[i * pointsPerTile + pointsPerTile / 2]);
        _tiles.push_back(tile->Find<Image>());
    }
}

Vec3 MapPathView::PointAt(float share) const {
    const float place = std::clamp(share, 0.f, 1.f) * static_cast<float>(_points.size() - 1);
    // With 25 points, share 1 gives place 24. The limit of 23 keeps the point after it in range,
    // and the mix then yields the last point.
    const std::size_t before = std::min(static_cast<std::size_t>(place), _points.size() - 2);
    return glm::mix(_points[before], _points[before + 1], place - static_cast<float>(before));
}

void MapPathView::SetTiles(const Asset<Sprite>& sprite) {
    for (const Ref<Image>& tile : _tiles) tile->SetSprite(sprite);
    // Painting also shows the whole road, which is why OpenAsync hides the tiles right after it.
    SetProgress(_tiles.size());
}

void MapPathView::SetProgress(std::size_t steps) {
    _animTile->Object().SetActive(false);
    for (std::size_t i = 0; i < _tiles.size(); ++i) _tiles[i]->Object().SetActive(i < steps);
}

Task<> MapPathView::OpenAsync(CancellationToken token) {
    SetNextRoad();
    HideTiles();
    co_await RealDelay(_openFadeTime, token);
    _animTile->SetSprite(_yellowPointTile);
    for (std::size_t i = 0; i < _tiles.size(); ++i) {
        const Vec3 place = _tiles[i]->Tm().LocalPosition();
        Transform& dropping = _animTile->Tm();
        _animTile->Object().SetActive(true);
        dropping.SetLocalScale(Vec3(_animScale));
        dropping.SetLocalPosition(place + Vec3(0, _animHeight, 0));
        Tweens::Scale(dropping, Vec3(1), _animTime).Ease(_animEase).RealTime();
        if (!co_await Tweens::MoveLocal(dropping, place, _animTime).Ease(_animEase).RealTime().Wait(token)) co_return;
        SetProgress(i + 1);
    }
}

// One tween for all tiles: a wait for each would fall behind the boat by a part of a frame each time.
Task<> MapPathView::SetPrevRoadAsync(CancellationToken token) {
    const auto paint = [this](Vec4 passed) {
        // Starts from the first tile each time, so a slow frame leaves no gap: at 2.5 the tiles 0,
        // 1 and 2 are blue.
        for (std::size_t i = 0; i < _tiles.size() && static_cast<float>(i) < passed.x; ++i)
            _tiles[i]->SetSprite(_bluePointTile);
    };
    const Vec4 all(static_cast<float>(_tiles.size()));
    co_await Tweens::Value(
        *this, [] { return Vec4(0); }, paint, all, Seconds())
        .Ease(Ease::Linear)
        .RealTime()
        .Wait(token);
}

Task<> MapPathView::StopAsync(CancellationToken) {
    Tweens::KillAllBelow(Object());
    return {};
}

} // namespace Client
