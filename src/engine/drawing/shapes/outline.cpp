/*
 * Keeps the edges of the added rectangles as lines with an inner side, and tests boxes or cuts
 * triangles against them in x and y. Holds gives a quick answer for a whole box, while Cut does
 * the exact work for each triangle. Both go through all edges in turn, since a point must be
 * inside every one.
 */
#include "engine/drawing/shapes/outline.h"

#include <algorithm>

namespace Engine {

// Above 0 on the inner side
static float Side(const Vec3& edge, Vec2 point) { return edge.x * point.x + edge.y * point.y + edge.z; }

void Outline::Add(const std::array<Vec3, 4>& corners) {
    const Vec2 middle((corners[0] + corners[2]) * 0.5f);
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vec2 from(corners[i]), way = Vec2(corners[(i + 1) % corners.size()]) - from;
        // Side gives 0 on this line. The sign is chosen by the middle, so corners may go round
        // either way. For an edge from (0, 0) to (2, 0) with the middle at (1, 1), Side first
        // gives -2, so the edge is turned over.
        const Vec3 edge(way.y, -way.x, way.x * from.y - way.y * from.x);
        _edges.push_back(Side(edge, middle) < 0 ? -edge : edge);
    }
}

Outline::Part Outline::Holds(const Box& box) const {
    const Vec2 corners[] = {
        {box.Min.x, box.Min.y}, {box.Min.x, box.Max.y}, {box.Max.x, box.Max.y}, {box.Max.x, box.Min.y}};
    Part part = Part::All;
    for (const Vec3& edge : _edges) {
        const auto inside = std::ranges::count_if(corners, [&](Vec2 corner) { return Side(edge, corner) >= 0; });
        // None is certain, but a box beyond a corner of the outline may still count as Some.
        if (inside == 0) return Part::None;
        if (inside < 4) part = Part::Some;
    }
    return part;
}

// Takes off each triangle what lies beyond one edge after the other. The rest may have more corners than three.
Triangles Outline::Cut(const Triangles& triangles) const {
    Triangles cut;
    std::vector<Vertex> shape, rest;
    for (std::size_t i = 0; i < triangles.Indices.size(); i += 3) {
        shape.clear();
        for (std::size_t k = i; k < i + 3; ++k) shape.push_back(triangles.Vertices[triangles.Indices[k]]);
        for (const Vec3& edge : _edges) {
            rest.clear();
            for (std::size_t k = 0; k < shape.size(); ++k) {
                const Vertex &a = shape[k], &b = shape[(k + 1) % shape.size()];
                const float sideOfA = Side(edge, Vec2(a.Position)), sideOfB = Side(edge, Vec2(b.Position));
                if (sideOfA >= 0) rest.push_back(a);
                // With sides 3 and -1 the cut lies at 3 / 4 of the way. The signs differ here, so
                // the divisor is never 0.
                if ((sideOfA >= 0) != (sideOfB >= 0)) rest.push_back(Between(a, b, sideOfA / (sideOfA - sideOfB)));
            }
            std::swap(shape, rest);
        }
        const auto first = static_cast<std::uint32_t>(cut.Vertices.size());
        cut.Vertices.insert(cut.Vertices.end(), shape.begin(), shape.end());
        // Cutting a triangle by straight lines leaves it convex, so a fan from its first corner
        // fills it: five corners make three triangles. With nothing left, none is added.
        for (std::uint32_t k = 2; k < shape.size(); ++k)
            cut.Indices.insert(cut.Indices.end(), {first, first + k - 1, first + k});
    }
    return cut;
}

} // namespace Engine
