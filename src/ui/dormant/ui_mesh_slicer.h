#pragma once

#include "ui/effects/ui_mesh_effect.h"

namespace Vantor {

// Cuts the simple Image on its object along a straight line, and keeps what lies to the right of that when one looks
// along it. Sliced, tiled and filled images stay whole.
class UIMeshSlicer : public UIMeshEffect {
public:
    static void Describe(TypeRegistry& types);

    // A point of the line in the image's own space, and its direction: degrees from the x axis, against the clock.
    void SetSliceLocal(Vec2 position, float degrees);

    void ModifyMesh(std::vector<Engine::Vertex>& triangles) override;

private:
    Vec2 _sliceLocalPosition;
    float _sliceLocalAngle = 90;
    bool _invert = false; // keeps the other side

    std::vector<Engine::Vertex> _kept; // here for its memory
};

} // namespace Vantor
