#pragma once

#include "base/math/color.h"
#include "base/math/vector.h"

namespace Engine {

// Draws wire shapes into the world, to see places and radii while something is being made. They lie over everything
// else and last for the frame: whoever wants to see one for longer draws it in every Update.
//
// Round shapes lie in the plane of two axes of length 1 and have so many sides, at least 3.
class Debug3D {
public:
    static void DrawLine(Vec3 from, Vec3 to, const Color& color);
    static void DrawPoint(Vec3 position, const Color& color, float size); // a cross of three lines

    static void DrawCircle(Vec3 center, Vec3 axisX, Vec3 axisY, float r, int sides, const Color& color);
    static void DrawCircleXZ(Vec2 center, float r, int sides, const Color& color); // on the ground
    static void DrawArc(Vec3 center, Vec3 axisX, Vec3 axisY, float r, float fromDegrees, float toDegrees, int sides,
        const Color& color);
    static void DrawArcXZ(Vec2 center, float r, float fromDegrees, float toDegrees, int sides, const Color& color);
    static void DrawCylinder(Vec3 center, Vec3 axisX, Vec3 axisZ, float r, float h, int sides, const Color& color);
};

} // namespace Engine
