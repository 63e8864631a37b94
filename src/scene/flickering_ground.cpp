/*
 * Searches the ground of an island for pairs of triangles that differ in colour, overlap, and lie
 * at nearly one height. Each mesh is first reduced to its flat, upward triangles in the space of
 * the island. These are sorted by height, so that each is compared only with its close neighbours
 * above.
 */
#include "scene/flickering_ground.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <array>
#include <ranges>

namespace Client {

using namespace Engine;

namespace {

constexpr float Layer = 0.0005f; // what is farther apart in height is told apart

// A triangle of the ground, as it lies on the island.
struct Facet {
    std::array<Vec2, 3> Corners;
    float Height;
    std::array<std::uint8_t, 4> Color;
    const SceneObject* Of;
};

// What lies flat between the grass and the paving.
std::vector<Facet> FacetsOf(const MeshRenderer& body, const Transform& island) {
    // Heights in the space of the island; a triangle that reaches outside this band is left out
    // whole.
    constexpr float lowest = -0.01f, highest = 0.1f;
    const Triangles& all = body.Mesh()->Mesh().Triangles();
    std::vector<Facet> facets;
    for (std::size_t i = 0; i < all.Indices.size(); i += 3) {
        std::array<Vec3, 3> corners;
        for (int k = 0; k < 3; ++k)
            corners[k] = island.ToLocal(body.Tm().ToWorld(all.Vertices[all.Indices[i + k]].Position));
        const auto [low, high] = std::ranges::minmax({corners[0].y, corners[1].y, corners[2].y});
        // The winding of the corners decides this: the normal must point up, so undersides and
        // upright faces drop out.
        const bool facesUp = glm::cross(corners[1] - corners[0], corners[2] - corners[0]).y > 0;
        // The last limit on height rejects slopes: corners that differ by more than one layer do
        // not lie flat.
        if (low < lowest || high > highest || high - low > Layer || !facesUp) continue;
        const auto onGround = [](Vec3 corner) { return Vec2(corner.x, corner.z); };
        // The first corner's colour stands for the whole triangle.
        facets.push_back({{onGround(corners[0]), onGround(corners[1]), onGround(corners[2])}, low,
            all.Vertices[all.Indices[i]].Color, &body.Object()});
    }
    return facets;
}

// Two triangles are apart if a line along a side of either separates them, so the sides of both
// have to be tried.
bool Overlap(const Facet& one, const Facet& other) {
    constexpr float seam = 0.02f;
    const auto isBetween = [](const Facet& a, const Facet& b) { // a side of the first keeps them apart
        for (int i = 0; i < 3; ++i) {
            const Vec2 side = a.Corners[(i + 1) % 3] - a.Corners[i];
            const float length = glm::length(side);
            // A side this short gives no dependable direction, and one of length zero would divide
            // by zero below.
            if (length < seam) continue;
            const Vec2 across = Vec2(-side.y, side.x) / length;
            const auto reach = [&](Vec2 corner) { return glm::dot(corner - a.Corners[i], across); };
            const auto [fromA, toA] = std::ranges::minmax(a.Corners | std::views::transform(reach));
            const auto [fromB, toB] = std::ranges::minmax(b.Corners | std::views::transform(reach));
            // Neighbours that share an edge or overlap by a sliver count as apart. Reaches of 0 to
            // 1 and 0.99 to 2 share 0.01, less than the seam.
            if (std::min(toA, toB) - std::max(fromA, fromB) < seam) return true;
        }
        return false;
    };
    return !isBetween(one, other) && !isBetween(other, one);
}

} // namespace

std::vector<Flicker> FindFlicker(const std::vector<Ref<MeshRenderer>>& bodies, const Transform& island) {
    std::vector<Facet> ground;
    for (const Ref<MeshRenderer>& body : bodies) {
        if (!body->Mesh()) continue;
        const std::vector<Facet> facets = FacetsOf(*body, island);
        ground.insert(ground.end(), facets.begin(), facets.end());
    }
    std::ranges::sort(ground, {}, &Facet::Height);
    std::vector<Flicker> found;
    for (auto one = ground.begin(); one != ground.end(); ++one) {
        // Needs the sort above: the first neighbour too high ends the search. From 0.0100, one at
        // 0.0104 is compared and one at 0.0106 stops it. Each pair of triangles is reported by
        // itself, so two objects can turn up repeatedly.
        for (auto other = one + 1; other != ground.end() && other->Height - one->Height < Layer; ++other)
            if (one->Color != other->Color && Overlap(*one, *other))
                found.push_back({one->Of, other->Of, one->Corners[0]});
    }
    return found;
}

} // namespace Client
