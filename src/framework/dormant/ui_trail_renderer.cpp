/*
 * Keeps a list of points that the object has passed and draws them as a strip that narrows or
 * changes color along its length. LateUpdate adds, moves and ages the points, then marks the
 * vertices as dirty; Build makes the mesh from what is left. The points are kept in the world and
 * turned into local corners only while building, so the trail stays where it was while the object
 * moves on.
 */
#include "framework/dormant/ui_trail_renderer.h"

#include "base/time/clock.h"
#include "engine/drawing/surfaces/gradient.h"

#include <glm/geometric.hpp>

#include <cmath>
#include <numbers>

using namespace Engine;

namespace Vantor {

namespace {

// Normalizing a zero vector would divide by zero, so it is passed through.
Vec2 Normalized(Vec2 way) { return way == Vec2() ? way : glm::normalize(way); }

// Of length 1, to the left of the way from one point to another.
Vec2 Side(Vec2 from, Vec2 to) { return Normalized({from.y - to.y, to.x - from.x}); }

} // namespace

void UITrailRenderer::OnEnable() {
    Graphic::OnEnable();
    _points.clear();
}

void UITrailRenderer::LateUpdate() {
    const Vec2 place(Tm().Position());
    // Starts afresh after enabling or once the points have run out. The code below needs a last
    // point and one before it.
    if (_points.size() < 2) _points.assign(2, {place, _lifetime});
    if (_emitting) {
        Point& last = _points.back();
        // The last point follows the object until it is far enough from the one before. Then it
        // stays where it is, and a new one takes over at the object.
        if (glm::distance(last.Position, _points[_points.size() - 2].Position) > _minVertexDistance)
            _points.push_back({place, _lifetime});
        else
            last.Position = place;
    }
    for (Point& point : _points) point.LifeTime -= Clock::Delta();
    // Also runs while nothing is emitted, so the rest of the trail fades away.
    std::erase_if(_points, [](const Point& point) { return point.LifeTime <= 0; });
    SetVerticesDirty();
}

// A strip of two corners for each point
void UITrailRenderer::Build(GraphicMesh& mesh) {
    const int count = static_cast<int>(_points.size());
    if (count < 2) return;
    mesh.Picture = _texture;
    Vec2 firstSide, side;
    for (int i = 0; i < count; ++i) {
        const Vec2 place = _points[i].Position;
        const Vec2 before = i > 0 ? Side(_points[i - 1].Position, place) : Vec2();
        const Vec2 after = i + 1 < count ? Side(place, _points[i + 1].Position) : Vec2();
        // At a bend the strip takes the direction between both sides: right and then up gives (0,
        // 1) + (-1, 0), so about (-0.71, 0.71). If they cancel out or the points coincide, the
        // previous side stays.
        if (before + after != Vec2()) side = Normalized(before + after);
        if (i == 0) firstSide = side;

        // 1 at the oldest point and 0 at the object: four points get 1, 0.5, 0.25 and 0.
        const float distance = i == 0 ? 1 : 1 - static_cast<float>(i + 1) / static_cast<float>(count);
        const Vec2 half = side * 0.5f * _widthScale * At(_width, distance);
        const float map = _textureScale * static_cast<float>(i);
        AddCorner(mesh, place + half, {map, 0}, distance);
        AddCorner(mesh, place - half, {map, 1}, distance);
        if (i == 0) continue;
        // Point i owns corners 2i and 2i + 1, so point 1 adds the triangles 0, 2, 1 and 1, 2, 3.
        // This counts from 0, so the strip has to come before the caps.
        const auto next = static_cast<std::uint32_t>(2 * i);
        mesh.Indices.insert(mesh.Indices.end(), {next - 2, next, next - 1, next - 1, next, next + 1});
    }
    if (_endCapVertices == 0) return;
    AddCap(mesh, 0, firstSide, 1);
    // Both caps turn the same way round, so this one begins at the opposite side to bulge forward.
    AddCap(mesh, count - 1, -side, 0);
}

void UITrailRenderer::AddCorner(GraphicMesh& mesh, Vec2 place, Vec2 map, float distance) const {
    const Vec3 corner = Tm().ToLocal(Vec3(place, Tm().Position().z));
    mesh.Vertices.push_back({corner, {}, map, At(_colorOverDistance, distance).ToBytes()});
}

// Half a disc, from that side of a point round to the other one.
void UITrailRenderer::AddCap(GraphicMesh& mesh, int point, Vec2 side, float distance) const {
    const Vec2 place = _points[point].Position, map(_textureScale * static_cast<float>(point), 0.5f);
    const Vec2 half = side * 0.5f * _widthScale * At(_width, distance);
    // The oldest end begins at the edge mapped to 0, the newest at the one mapped to 1.
    const float mapSide = distance == 0 ? 0.5f : -0.5f; // from the middle to where it begins
    const auto middle = static_cast<std::uint32_t>(mesh.Vertices.size());
    AddCorner(mesh, place, map, distance);
    // Both ends of the half circle are corners too: one cap vertex gives angles of 0, 90 and 180
    // degrees, and so two triangles.
    for (int i = 0; i <= _endCapVertices + 1; ++i) {
        const float angle = std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(_endCapVertices + 1);
        const float cos = std::cos(angle), sin = std::sin(angle);
        const Vec2 way(half.x * cos - half.y * sin, half.x * sin + half.y * cos);
        AddCorner(mesh, place + way, map + mapSide * Vec2(sin, cos), distance);
        const auto next = static_cast<std::uint32_t>(mesh.Vertices.size() - 1);
        if (i > 0) mesh.Indices.insert(mesh.Indices.end(), {middle, next - 1, next});
    }
}

} // namespace Vantor
