#include "ui/effects/ui_gradient.h"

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
    const Vec2 size = glm::max(max - min, Vec2(1e-6f));

    const auto channels = [](const Color& color) { return Vec4(color.R, color.G, color.B, color.A); };
    for (Vertex& vertex : triangles) {
        const Vec2 share = (Vec2(vertex.Position) - min) / size;
        const Vec4 lower = glm::mix(channels(_topLeftColor), channels(_topRightColor), share.x);
        const Vec4 upper = glm::mix(channels(_botLeftColor), channels(_botRightColor), share.x);
        const Vec4 tinted = channels(Color::FromBytes(vertex.Color)) * glm::mix(lower, upper, share.y);
        vertex.Color = Color{tinted.r, tinted.g, tinted.b, tinted.a}.ToBytes();
    }
}

} // namespace Vantor
