/*
 * Moves the finished vertices of a label so that its letters follow a spline. ModifyMesh takes the
 * letters one by one, and CalcLocalY gives it the spline's height at a place. While the label has
 * no size in the world the mesh stays straight, and LateUpdate asks for a new one once it has.
 */
#include "ui/dormant/ui_curved_label.h"

#include "engine/canvas/graphics/label.h"
#include "framework/helpers/game_object_extensions.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <span>

using namespace Engine;

namespace Vantor {

void UICurvedLabel::OnEnable() { GetExistingComponent<Label>(Object())->SetVerticesDirty(); }

void UICurvedLabel::LateUpdate() {
    if (_waitsForSize && HasSize()) SetVerticesDirty();
}

// The first column of the matrix is the local x axis in the world, so its length is the scale
// along x.
bool UICurvedLabel::HasSize() const { return glm::length(Vec3(Tm().ToWorldMatrix()[0])) > 1e-3f; }

void UICurvedLabel::ModifyMesh(std::vector<Vertex>& triangles) {
    _waitsForSize = !HasSize();
    if (!_spline || _waitsForSize) return;
    _spline->Refresh(); // it has moved with the window

    // Two triangles of three corners each.
    constexpr std::size_t cornersOfLetter = 6;
    const std::vector<float> baselines = GetExistingComponent<Label>(Object())->Baselines();
    // The smaller count wins, so neither list is read past its end.
    for (std::size_t i = 0; i < std::min(baselines.size(), triangles.size() / cornersOfLetter); ++i) {
        const auto letter = std::span(triangles).subspan(i * cornersOfLetter, cornersOfLetter);
        const auto [left, right] = std::ranges::minmax(letter, {}, [](const Vertex& v) { return v.Position.x; });
        // The point that the letter turns about: the middle of its width, on its baseline.
        const Vec2 foot((left.Position.x + right.Position.x) / 2, baselines[i]);

        constexpr float step = 10;
        const float height = CalcLocalY(foot.x);
        // The slope is taken over 10 units to the right. If the spline rises by 10 there, along is
        // about (0.71, 0.71) and up (-0.71, 0.71), so the letter leans by 45 degrees.
        const Vec2 along = glm::normalize(Vec2(step, CalcLocalY(foot.x + step) - height)), up(-along.y, along.x);
        for (Vertex& corner : letter) {
            const Vec2 own = Vec2(corner.Position) - foot;
            corner.Position = Vec3(foot + Vec2(0, height) + along * own.x + up * own.y, corner.Position.z);
        }
    }
}

// Takes the spline's point nearest to (localX, 0) in the world, which on a steep spline need not
// lie straight above it.
float UICurvedLabel::CalcLocalY(float localX) const {
    return Tm().ToLocal(_spline->Nearest(Tm().ToWorld({localX, 0, 0})).Point).y;
}

} // namespace Vantor
