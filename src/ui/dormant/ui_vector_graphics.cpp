/*
 * Turns upright rectangles into vertices and indices for the canvas. Build sets the texture and
 * hands the corners to the derived class's DoRenderVertices, which can call AddQuad as often as it
 * likes, since each call appends to the mesh.
 */
#include "ui/dormant/ui_vector_graphics.h"

using namespace Engine;

namespace Vantor {

void UIVectorGraphics::Build(GraphicMesh& mesh) {
    const auto corners = Rect().LocalCorners();
    mesh.Picture = _texture;
    DoRenderVertices(mesh, corners[1], corners[3]);
}

void UIVectorGraphics::AddQuad(Triangles& mesh, Vec2 lt, Vec2 rb, Vec2 uvLT, Vec2 uvRB, Vantor::Color color) {
    AddQuad(mesh, lt, rb, uvLT, uvRB, color, color, color, color);
}

void UIVectorGraphics::AddQuad(Triangles& mesh, Vec2 lt, Vec2 rb, Vec2 uvLT, Vec2 uvRB, Vantor::Color cLT,
    Vantor::Color cRT, Vantor::Color cLB, Vantor::Color cRB) {
    // Taken before the vertices go in, so that the indices point at this quad and not at earlier
    // ones.
    const auto first = static_cast<std::uint32_t>(mesh.Vertices.size());
    mesh.Vertices.push_back({{lt.x, lt.y, 0}, {}, {uvLT.x, uvLT.y}, cLT.ToBytes()});
    mesh.Vertices.push_back({{rb.x, lt.y, 0}, {}, {uvRB.x, uvLT.y}, cRT.ToBytes()});
    // The right bottom corner comes third, although its colour is the last parameter.
    mesh.Vertices.push_back({{rb.x, rb.y, 0}, {}, {uvRB.x, uvRB.y}, cRB.ToBytes()});
    mesh.Vertices.push_back({{lt.x, rb.y, 0}, {}, {uvLT.x, uvRB.y}, cLB.ToBytes()});
    // Both triangles run counterclockwise when y points up. In a mesh that held 4 vertices the
    // indices are 4, 6, 5 and 7, 6, 4.
    mesh.Indices.insert(mesh.Indices.end(), {first, first + 2, first + 1, first + 3, first + 2, first});
}

} // namespace Vantor
