#include "engine/drawing/shapes/solid.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <map>
#include <ranges>

namespace Engine {

namespace {

constexpr float Nothing = 1e-4f; // points that are nearer than this are the same
constexpr float Narrow = 0.025f; // a smaller bevel would not be seen

// Adds what lies between corners that go round clockwise. Where the border turns inwards it is cut up fittingly.
void AddPolygon(Triangles& body, std::vector<std::uint32_t> corners, Vec3 normal) {
    const auto at = [&](std::size_t i) { return body.Vertices[corners[i % corners.size()]].Position; };
    const auto turn = [&](Vec3 a, Vec3 b, Vec3 c) { return glm::dot(glm::cross(b - a, c - a), normal); };
    const auto turnsOut = [&](std::size_t i) { return turn(at(i), at(i + 1), at(i + 2)) > 0; };
    const auto isFree = [&](std::size_t i) { // of other corners
        for (std::size_t other = i + 3; other < i + corners.size(); ++other) {
            const Vec3 a = at(i), b = at(i + 1), c = at(i + 2), p = at(other);
            if (turn(a, b, p) > 0 && turn(b, c, p) > 0 && turn(c, a, p) > 0) return false;
        }
        return true;
    };
    while (corners.size() > 2) {
        const auto all = std::views::iota(std::size_t(0), corners.size());
        auto cut = std::ranges::find_if(all, [&](std::size_t i) { return turnsOut(i) && isFree(i); });
        if (cut == all.end()) cut = std::ranges::find_if(all, turnsOut); // the border crosses itself
        if (cut == all.end()) return;                                    // what is left has no area
        for (std::size_t i = *cut; i < *cut + 3; ++i) body.Indices.push_back(corners[i % corners.size()]);
        corners.erase(corners.begin() + static_cast<std::ptrdiff_t>((*cut + 1) % corners.size()));
    }
}

class Solid {
public:
    Solid(const std::vector<Ring>& rings, float bevel, float sharp);

    void AddTo(Triangles& body);

private:
    struct Face {
        std::vector<int> Corners; // clockwise, seen from outside
        Color Paint;
        Vec3 Normal;
        std::uint32_t FirstVertex = 0;
    };
    struct Side { // of a face: from one of its corners to the next
        std::size_t Face, Corner;
        bool operator==(const Side&) const = default;
    };

    int FindPoint(Vec3 place);
    void AddFace(const std::vector<int>& points, const Color& paint);

    Side Next(Side side) const { return {side.Face, (side.Corner + 1) % _faces[side.Face].Corners.size()}; }
    Side Last(Side side) const {
        return {side.Face, (side.Corner ? side.Corner : _faces[side.Face].Corners.size()) - 1};
    }
    int PointOf(Side side) const { return _faces[side.Face].Corners[side.Corner]; }
    std::uint32_t VertexOf(Side side) const { return _faces[side.Face].FirstVertex + std::uint32_t(side.Corner); }
    Vec3 Inwards(Side side) const;
    const Side* Beyond(Side side) const; // the same edge, seen from the face behind it
    std::vector<Side> Around(Side first) const;
    float WidthFrom(Side side) const;
    bool IsSharp(Side side) const;
    float FittingBevel() const;
    bool IsCut(Side side) const { return _bevel > 0 && IsSharp(side); }
    Vec3 NormalAt(Side side) const;
    Vec3 PlaceOf(Side side) const;
    void CloseEdge(Triangles& body, Side side) const;
    void CloseCorner(Triangles& body, Side first) const;

    const float _softness, _sharp; // the bevel that is wanted; the cosine below which an edge is cut
    float _bevel = 0;
    std::vector<Vec3> _points;
    std::vector<Face> _faces;
    std::map<std::pair<int, int>, Side> _sides; // by the points where they begin and end
};

Solid::Solid(const std::vector<Ring>& rings, float bevel, float sharp)
    : _softness(bevel), _sharp(std::cos(glm::radians(sharp))) {
    std::vector<int> below, points;
    for (std::size_t i = 0; i < rings.size(); ++i) {
        points.clear();
        for (const Vec3& point : rings[i].Points) points.push_back(FindPoint(point));
        if (i == 0) AddFace({points.rbegin(), points.rend()}, rings[i].Above);
        for (std::size_t k = 0; k < below.size(); ++k) {
            const std::size_t next = (k + 1) % below.size();
            AddFace({below[k], below[next], points[next], points[k]}, rings[i - 1].Above);
        }
        std::swap(below, points);
    }
    AddFace(below, rings.back().Above);
    _bevel = FittingBevel();
}

int Solid::FindPoint(Vec3 place) {
    const auto known = std::ranges::find_if(_points, [&](Vec3 point) { return glm::distance(point, place) < Nothing; });
    if (known != _points.end()) return static_cast<int>(known - _points.begin());
    _points.push_back(place);
    return static_cast<int>(_points.size()) - 1;
}

void Solid::AddFace(const std::vector<int>& points, const Color& paint) {
    Face face{.Corners = {}, .Paint = paint, .Normal = {}};
    std::ranges::unique_copy(points, std::back_inserter(face.Corners));
    if (face.Corners.front() == face.Corners.back()) face.Corners.pop_back();
    const std::size_t count = face.Corners.size();
    if (count < 3) return;
    const Vec3 start = _points[face.Corners[0]];
    for (std::size_t i = 1; i + 1 < count; ++i)
        face.Normal += glm::cross(_points[face.Corners[i]] - start, _points[face.Corners[i + 1]] - start);
    if (glm::length(face.Normal) < Nothing * Nothing) return; // a line
    face.Normal = glm::normalize(face.Normal);
    for (std::size_t i = 0; i < count; ++i)
        _sides[{face.Corners[i], face.Corners[(i + 1) % count]}] = {_faces.size(), i};
    _faces.push_back(std::move(face));
}

Vec3 Solid::Inwards(Side side) const {
    const Vec3 along = _points[PointOf(Next(side))] - _points[PointOf(side)];
    return glm::normalize(glm::cross(_faces[side.Face].Normal, along));
}

const Solid::Side* Solid::Beyond(Side side) const {
    const auto found = _sides.find({PointOf(Next(side)), PointOf(side)});
    return found == _sides.end() ? nullptr : &found->second;
}

float Solid::WidthFrom(Side side) const {
    float width = 0;
    for (const int point : _faces[side.Face].Corners)
        width = std::max(width, glm::dot(_points[point] - _points[PointOf(side)], Inwards(side)));
    return width;
}

bool Solid::IsSharp(Side side) const {
    const Side* other = Beyond(side);
    return other && glm::dot(_faces[side.Face].Normal, _faces[other->Face].Normal) < _sharp;
}

// At most a third of the narrowest face; all edges are cut alike, or their corners would not meet.
float Solid::FittingBevel() const {
    float bevel = _softness;
    for (const auto& [ends, side] : _sides) {
        if (IsSharp(side)) bevel = std::min(bevel, 0.3f * WidthFrom(side));
    }
    return bevel < Narrow ? 0 : bevel;
}

// The sides of all faces that begin at the same point, each followed by that of the face beyond it.
std::vector<Solid::Side> Solid::Around(Side first) const {
    std::vector<Side> sides{first};
    while (const Side* other = Beyond(sides.back())) {
        const Side next = Next(*other);
        if (next == first || sides.size() == _faces.size()) break;
        sides.push_back(next);
    }
    return sides;
}

// Where an edge is not cut, the faces bend towards each other a little instead: they stay facets, but soft ones.
Vec3 Solid::NormalAt(Side side) const {
    const Vec3 own = _faces[side.Face].Normal;
    if (_softness <= 0) return own;
    const std::vector<Side> around = Around(side);
    Vec3 all = own;
    std::size_t last = 0, first = around.size();
    while (last + 1 < first && !IsCut(around[last])) all += _faces[around[++last].Face].Normal;
    while (first - 1 > last && !IsCut(around[first - 1])) all += _faces[around[--first].Face].Normal;
    return glm::normalize(own + glm::normalize(all));
}

// Where the corner at which a side begins ends up.
Vec3 Solid::PlaceOf(Side side) const {
    const Vec3 one = Inwards(Last(side)), other = Inwards(side);
    const float byOne = IsCut(Last(side)) ? _bevel : 0, byOther = IsCut(side) ? _bevel : 0;
    const float likeness = glm::dot(one, other), rest = 1 - likeness * likeness;
    const Vec3 shift = rest < 0.01f
                           ? one * std::max(byOne, byOther)
                           : ((byOne - likeness * byOther) * one + (byOther - likeness * byOne) * other) / rest;
    return _points[PointOf(side)] + shift;
}

// The faces keep their planes and shrink. What closes the gaps between them uses their corners, so that the light turns
// from one face to the other.
void Solid::AddTo(Triangles& body) {
    for (std::size_t i = 0; i < _faces.size(); ++i) {
        Face& face = _faces[i];
        face.FirstVertex = static_cast<std::uint32_t>(body.Vertices.size());
        std::vector<std::uint32_t> corners;
        for (std::size_t k = 0; k < face.Corners.size(); ++k) {
            corners.push_back(VertexOf({i, k}));
            body.Vertices.push_back({PlaceOf({i, k}), NormalAt({i, k}), {}, face.Paint.ToBytes()});
        }
        AddPolygon(body, corners, face.Normal);
    }
    if (_softness <= 0) return;
    std::vector<bool> isClosed(_points.size());
    for (const auto& [ends, side] : _sides) {
        if (ends.first < ends.second) CloseEdge(body, side);
        if (!isClosed[ends.first]) CloseCorner(body, side);
        isClosed[ends.first] = true;
    }
}

void Solid::CloseEdge(Triangles& body, Side side) const {
    const Side* other = Beyond(side);
    if (!other) return;
    AddPolygon(body, {VertexOf(Next(side)), VertexOf(side), VertexOf(Next(*other)), VertexOf(*other)},
        _faces[side.Face].Normal + _faces[other->Face].Normal);
}

void Solid::CloseCorner(Triangles& body, Side first) const {
    std::vector<std::uint32_t> corners;
    Vec3 normal;
    for (const Side& side : Around(first)) {
        corners.insert(corners.begin(), VertexOf(side));
        normal += _faces[side.Face].Normal;
    }
    AddPolygon(body, corners, normal);
}

} // namespace

void AddSolid(Triangles& body, const std::vector<Ring>& rings, float bevel, float sharp) {
    Solid(rings, bevel, sharp).AddTo(body);
}

} // namespace Engine
