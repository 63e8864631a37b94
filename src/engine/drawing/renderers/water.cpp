#include "engine/drawing/renderers/water.h"

#include "base/error.h"
#include "base/math/random.h"
#include "base/text/format.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/renderers/mesh_renderer.h"
#include "engine/drawing/surfaces/texture.h"
#include "engine/scene/behaviour_type.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <cmath>
#include <future>

namespace Engine {

namespace {

constexpr float PointsPerUnit = 6; // in the map of the shore
constexpr int LargestSize = 300;   // that map must fit into a texture of every device

// A piece of the line in which land and water meet. The land lies to its right.
struct ShoreLine {
    Vec2 From, To;
};

std::vector<ShoreLine> FindShore(std::span<const Triangles> land) {
    std::vector<ShoreLine> shore;
    for (const Triangles& body : land) {
        for (std::size_t i = 0; i < body.Indices.size(); i += 3) {
            ShoreLine line;
            for (int side = 0; side < 3; ++side) {
                const Vec3 a = body.Vertices[body.Indices[i + side]].Position;
                const Vec3 b = body.Vertices[body.Indices[i + (side + 1) % 3]].Position;
                if ((a.y < 0) == (b.y < 0)) continue;
                const Vec3 crossing = glm::mix(a, b, a.y / (a.y - b.y));
                (a.y < 0 ? line.From : line.To) = {crossing.x, crossing.z};
            }
            if (line.From != line.To) shore.push_back(line);
        }
    }
    return shore;
}

float SquareTo(const ShoreLine& line, Vec2 point) {
    const Vec2 along = line.To - line.From, way = point - line.From;
    const Vec2 rest = way - glm::clamp(glm::dot(way, along) / glm::dot(along, along), 0.f, 1.f) * along;
    return glm::dot(rest, rest);
}

float DistanceToNearest(const std::vector<ShoreLine>& shore, Vec2 point) {
    float square = 1e6f;
    for (const ShoreLine& line : shore) square = std::min(square, SquareTo(line, point));
    return std::sqrt(square);
}

// Needs the lines that pass the point's height.
bool IsOnLand(const std::vector<ShoreLine>& passing, Vec2 point) {
    int turns = 0;
    for (const auto& [from, to] : passing) {
        const Vec2 line = to - from, way = point - from;
        const bool isLeft = way.x * line.y < way.y * line.x == (line.y > 0);
        if (isLeft) turns += line.y > 0 ? 1 : -1;
    }
    return turns != 0;
}

// The points of the map of the shore.
struct MapPoints {
    Vec2 From, To; // the part of the ground
    glm::ivec2 Size{(To - From) * PointsPerUnit};

    Vec2 PlaceOf(Vec2 point) const { return From + point / Vec2(Size) * (To - From); }
    std::size_t IndexOf(int x, int y) const { return std::size_t(y) * Size.x + x; }
};

// Goes tile by tile, since only a few lines can be the nearest to any point of a tile.
std::vector<float> MapDistances(const std::vector<ShoreLine>& shore, const MapPoints& map) {
    constexpr int tile = 8;
    constexpr float shallows = 3.4f; // beyond them the shader takes a rough distance, so one line is enough
    const float across = glm::distance(map.PlaceOf(Vec2(0)), map.PlaceOf(Vec2(tile)));
    std::vector<float> distances(map.IndexOf(0, map.Size.y));
    std::vector<ShoreLine> near;
    for (int top = 0; top < map.Size.y; top += tile) {
        for (int left = 0; left < map.Size.x; left += tile) {
            const Vec2 middle = map.PlaceOf(Vec2(left, top) + tile / 2.f);
            const float distance = DistanceToNearest(shore, middle);
            const float farthest = distance + (distance > shallows + across ? 0.01f : across);
            near.clear();
            for (const ShoreLine& line : shore)
                if (SquareTo(line, middle) <= farthest * farthest) near.push_back(line);
            for (int y = top; y < std::min(top + tile, map.Size.y); ++y)
                for (int x = left; x < std::min(left + tile, map.Size.x); ++x)
                    distances[map.IndexOf(x, y)] = DistanceToNearest(near, map.PlaceOf(Vec2(x, y) + 0.5f));
        }
    }
    return distances;
}

// How far it is from each point to the shore; on land less than 0.
std::vector<float> MapShore(const MapPoints& map, std::span<const Triangles> land) {
    const std::vector<ShoreLine> shore = FindShore(land);
    std::vector<float> distances = MapDistances(shore, map);
    for (int y = 0; y < map.Size.y; ++y) {
        const float height = map.PlaceOf(Vec2(0, y + 0.5f)).y;
        std::vector<ShoreLine> passing;
        for (const ShoreLine& line : shore)
            if ((line.From.y <= height) != (line.To.y <= height)) passing.push_back(line);
        for (int x = 0; x < map.Size.x; ++x)
            if (IsOnLand(passing, map.PlaceOf(Vec2(x, y) + 0.5f))) distances[map.IndexOf(x, y)] *= -1;
    }
    return distances;
}

// Points strewn over a square that repeats in all directions, one in each of its cells.
class StrewnPoints {
public:
    StrewnPoints(int cells, Random& random) : _cells(cells) {
        for (int i = 0; i < cells * cells; ++i)
            _points.emplace_back(random.Float(0.1f, 0.9f), random.Float(0.1f, 0.9f));
    }

    // Calls with the way from each point nearby, measured in cells. `place` is from 0 to 1.
    template <class Visit> void ForEachNear(Vec2 place, Visit visit) const {
        place *= _cells;
        const glm::ivec2 own(place);
        for (int y = own.y - 2; y <= own.y + 2; ++y)
            for (int x = own.x - 2; x <= own.x + 2; ++x)
                visit(place - Vec2(x, y) - _points[(y + _cells) % _cells * _cells + (x + _cells) % _cells]);
    }

private:
    int _cells;
    std::vector<Vec2> _points;
};

// Red: a net of soft veins, as the swell throws it on the ground. Green: sparks.
Picture DrawPattern() {
    constexpr int size = 256;
    constexpr float softness = 7;
    Random random(3);
    const StrewnPoints meshes(7, random), sparks(12, random);
    Picture picture({size, size});
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const Vec2 place = (Vec2(x, y) + 0.5f) / float(size);
            float nearness = 0, spark = 0;
            meshes.ForEachNear(place, [&](Vec2 way) {
                const float square = glm::dot(way, way);
                if (square < 3) nearness += std::exp(-softness * std::sqrt(square)); // the others count for nothing
            });
            sparks.ForEachNear(
                place, [&](Vec2 way) { spark = std::max(spark, 1 - 2.6f * std::abs(way.x) - 9 * std::abs(way.y)); });
            picture.At(x, y) = Color{-1.25f * std::log(nearness) / softness, spark, 0, 1}.ToBytes();
        }
    }
    return picture;
}

// The least and the greatest distance from the shore in a part of the map, whose corners are given from 0 to 1.
std::pair<float, float> DistancesIn(const MapPoints& map, const std::vector<float>& distances, Vec2 from, Vec2 to) {
    const glm::ivec2 first = glm::max(glm::ivec2(from * Vec2(map.Size)) - 1, 0);
    const glm::ivec2 last = glm::min(glm::ivec2(to * Vec2(map.Size)) + 1, map.Size - 1);
    float least = INFINITY, greatest = -INFINITY;
    for (int y = first.y; y <= last.y; ++y) {
        for (int x = first.x; x <= last.x; ++x) {
            least = std::min(least, distances[map.IndexOf(x, y)]);
            greatest = std::max(greatest, distances[map.IndexOf(x, y)]);
        }
    }
    return {least, greatest};
}

struct Surface {
    Triangles Open, Shallow;
};

// A corner for every unit of the ground: the swell moves them. Nothing lies below the land.
Surface MakeSurface(const MapPoints& map, const std::vector<float>& distances) {
    constexpr float dry = -0.4f, covered = 0.1f; // between these distances the shader lets the water fade out
    const glm::ivec2 cells(glm::ceil(map.To - map.From));
    Surface surface;
    for (int z = 0; z <= cells.y; ++z) {
        for (int x = 0; x <= cells.x; ++x) {
            const Vec2 part = Vec2(x, z) / Vec2(cells), place = glm::mix(map.From, map.To, part);
            const auto corner = static_cast<std::uint32_t>(surface.Open.Vertices.size()), above = corner + cells.x + 1;
            surface.Open.Vertices.push_back({{place.x, 0, place.y}, {0, 1, 0}, part});
            if (x == cells.x || z == cells.y) continue;
            const auto [least, greatest] = DistancesIn(map, distances, part, part + 1.f / Vec2(cells));
            if (greatest < dry) continue;
            auto& indices = (least > covered ? surface.Open : surface.Shallow).Indices;
            indices.insert(indices.end(), {corner, above, above + 1, corner, above + 1, corner + 1});
        }
    }
    surface.Shallow.Vertices = surface.Open.Vertices;
    return surface;
}

} // namespace

void Water::Describe(TypeRegistry& types) {
    BehaviourType<Water, Renderer>(types, "Engine.Water")
        .Field("_from", &Water::_from)
        .Field("_to", &Water::_to)
        .Field("_land", &Water::_land)
        .Optional()
        .Check(&Water::Check);
}

void Water::Check() const {
    const Vec2 size = _to - _from;
    if (!(size.x >= 1 && size.x <= LargestSize && size.y >= 1 && size.y <= LargestSize))
        throw FormatError(Text::Format("_to must lie 1 to {0} beyond _from, along x and z", LargestSize));
}

Box Water::Bounds() const { return Box{{_from.x, 0, _from.y}, {_to.x, 0, _to.y}}.In(Tm().ToWorldMatrix()); }

// In the water's own space.
std::vector<Triangles> Water::FindLand() const {
    std::vector<Triangles> land;
    if (!_land) return land;
    const glm::mat4 toOwn = glm::inverse(Tm().ToWorldMatrix());
    for (const Ref<MeshRenderer>& body : _land->FindBelow<MeshRenderer>()) {
        if (!body->Mesh()) continue;
        const glm::mat4 place = toOwn * body->Tm().ToWorldMatrix();
        Triangles& own = land.emplace_back(body->Mesh()->Mesh().Triangles());
        for (Vertex& vertex : own.Vertices) vertex.Position = Vec3(place * Vec4(vertex.Position, 1));
    }
    return land;
}

// The rest of the island still has to be loaded, so there is time.
void Water::OnStart() {
    if (Drawing::IsOn() && !_open) BeginSea();
}

void Water::BeginSea() {
    constexpr auto soon = std::launch::async | std::launch::deferred;
    static const auto pattern = std::async(soon, DrawPattern).share(); // all seas have the same
    const auto make = [map = MapPoints{_from, _to}, land = FindLand()] {
        std::vector<float> distances = MapShore(map, land);
        Surface surface = MakeSurface(map, distances);
        return Sea{std::move(surface.Open), std::move(surface.Shallow),
            std::make_shared<Texture>(map.Size, std::move(distances)),
            std::make_shared<Texture>(pattern.get(), Texture::Kind::Pattern)};
    };
    _sea = std::async(soon, make); // where no thread is to be had, the second try needs `make` whole: no move
}

void Water::Show(Style style) {
    if (!_open) {
        if (!_sea.valid()) BeginSea();
        Sea sea = _sea.get();
        _open.emplace(std::move(sea.Open));
        _shallow.emplace(std::move(sea.Shallow));
        Material& material = OwnMaterial();
        material.SetTexture("Shore", sea.Shore);
        material.SetTexture("Pattern", sea.Pattern);
        style.Surface = &material;
    }
    style.Shape = &*_shallow;
    _things.emplace_back().Show(style, Tm());
    style.Shape = &*_open;
    style.IsOpaque = true;
    _things.emplace_back().Show(style, Tm());
}

void Water::Put() {
    for (Drawable& thing : _things) thing.Put({glm::mat4x3(Tm().ToWorldMatrix())}, Bounds());
}

} // namespace Engine
