/*
 * Cuts an image's mesh along a straight line and keeps one side. SetSliceLocal moves the line and
 * marks the mesh dirty; ModifyMesh then sorts each triangle by how many corners are kept, and
 * gathers the result in _kept. Images of a type other than Simple pass unchanged.
 */
#include "ui/dormant/ui_mesh_slicer.h"

#include "engine/canvas/graphics/image.h"
#include "framework/helpers/game_object_extensions.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <array>
#include <cmath>

using namespace Engine;

namespace Vantor {

void UIMeshSlicer::SetSliceLocal(Vec2 position, float degrees) {
    if (glm::distance(position, _sliceLocalPosition) < 1e-5f && degrees == _sliceLocalAngle) return;
    _sliceLocalPosition = position;
    _sliceLocalAngle = degrees;
    SetVerticesDirty();
}

void UIMeshSlicer::ModifyMesh(std::vector<Vertex>& triangles) {
    if (GetExistingComponent<Image>(Object())->Type() != Image::Types::Simple) return;
    // The normal of the line, towards the kept side. At angle 0 it points down, so the lower part
    // stays; with _invert it points up.
    const float angle = glm::radians(_sliceLocalAngle + (_invert ? 90.f : -90.f));
    const Vec2 inwards(std::cos(angle), std::sin(angle));

    const auto depthOf = [&](const Vertex& corner) {
        return glm::dot(Vec2(corner.Position) - _sliceLocalPosition, inwards);
    };
    // A corner exactly on the line is kept.
    const auto isKept = [&](const Vertex& corner) { return depthOf(corner) >= 0; };
    const auto crossing = [&](const Vertex& kept, const Vertex& lost) {
        // With depths 3 and -1 the crossing lies 3 / (3 + 1) = 0.75 of the way to the lost corner.
        // The divisor is above zero, because a kept depth is at least 0 and a lost one below it.
        return Between(kept, lost, depthOf(kept) / (depthOf(kept) - depthOf(lost)));
    };

    _kept.clear();
    for (std::size_t first = 0; first + 2 < triangles.size(); first += 3) {
        std::array corners{triangles[first], triangles[first + 1], triangles[first + 2]};
        // References into the array, so after a rotation they name the corners in their new order.
        const auto& [a, b, c] = corners;
        // With no corner kept, no case applies and the triangle is dropped.
        switch (std::ranges::count_if(corners, isKept)) {
        case 3: _kept.insert(_kept.end(), {a, b, c}); break;
        case 2:
            // Rotating, unlike swapping, keeps the winding. What remains has four corners and
            // becomes two triangles.
            std::ranges::rotate(corners, std::ranges::find_if_not(corners, isKept)); // a is the lost one
            _kept.insert(_kept.end(), {b, crossing(b, a), crossing(c, a), c, b, crossing(c, a)});
            break;
        case 1:
            std::ranges::rotate(corners, std::ranges::find_if(corners, isKept)); // a is the kept one
            _kept.insert(_kept.end(), {a, crossing(a, b), crossing(a, c)});
            break;
        }
    }
    // The old vertices land in _kept, whose memory serves the next call.
    triangles.swap(_kept);
}

} // namespace Vantor
