#pragma once

#include "ui/effects/ui_mesh_effect.h"

namespace Vantor {

// Tints the graphic on its object with four colours that run into each other from its corners.
//
// Mind the names, which count from the far side: the "top" colours lie along the lower edge. Left and right are as they
// say in files, and the other way round in code.
class UIGradient : public UIMeshEffect {
public:
    static void Describe(TypeRegistry& types);

    Color TopLeft() const { return _topRightColor; }
    Color TopRight() const { return _topLeftColor; }
    Color BottomLeft() const { return _botRightColor; }
    Color BottomRight() const { return _botLeftColor; }
    void SetTopLeft(Color color) { Set(_topRightColor, color); }
    void SetTopRight(Color color) { Set(_topLeftColor, color); }
    void SetBottomLeft(Color color) { Set(_botRightColor, color); }
    void SetBottomRight(Color color) { Set(_botLeftColor, color); }

    // What has no width takes the left colours, what has no height the lower ones.
    void ModifyMesh(std::vector<Engine::Vertex>& triangles) override;

private:
    void Set(Color& own, Color color) {
        own = color;
        SetVerticesDirty();
    }

    Color _topLeftColor{0, 0, 0, 1}, _topRightColor{1, 1, 1, 1};
    Color _botLeftColor{0, 0, 0, 1}, _botRightColor{1, 1, 1, 1};
};

} // namespace Vantor
