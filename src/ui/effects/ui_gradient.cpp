/*
 * Multiplies the colour of each vertex by a blend of four corner colours. A first pass finds the
 * bounds of the mesh, and a second turns each position into a share of them from 0 to 1.
 */
#include "ui/effects/ui_gradient.h"

#include "base/math/color_extensions.h"

#include <glm/common.hpp>

using namespace Engine;

namespace Vantor {

void UIGradient::ModifyMesh(std::vector<Vertex>& triangles) {
    if (triangles.empty()) return;
    Vec2 min(triangles[0].Position), max = min;
    for (const Vertex& vertex : triangles) {
        min = glm::min(min, Vec2(vertex.Position));
        max = glm::max(max, Vec2(vertex.Position));
    }
    // The tiny minimum avoids a division by zero: in a mesh without width each share.x becomes 0.
    const Vec2 size = glm::max(max - min, Vec2(1e-6f));

    for (Vertex& vertex : triangles) {
        const Vec2 share = (Vec2(vertex.Position) - min) / size;
        // A share.y of 0 is the least y, so the "top" colours weigh fully there and fade out
        // towards the greatest y.
        const Color lower = Mix(_topLeftColor, _topRightColor, share.x);
        const Color upper = Mix(_botLeftColor, _botRightColor, share.x);
        const Vec4 tinted = ToVector4(Color::FromBytes(vertex.Color)) * ToVector4(Mix(lower, upper, share.y));
        vertex.Color = Color{tinted.r, tinted.g, tinted.b, tinted.a}.ToBytes();
    }
}

} // namespace Vantor
