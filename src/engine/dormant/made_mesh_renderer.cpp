/*
 * Draws the mesh that a subclass leaves in _mesh; while there is none it shows nothing and its box
 * is empty.
 */
#include "engine/dormant/made_mesh_renderer.h"

namespace Engine {

Box MadeMeshRenderer::Bounds() const { return _mesh ? _mesh->Bounds().In(Tm().ToWorldMatrix()) : Box(); }

void MadeMeshRenderer::Show(Style style) {
    if (!_mesh) return;
    // Points into _mesh, so what is shown must go before that is replaced.
    style.Shape = &*_mesh;
    _things.emplace_back().Show(style, Tm());
}

void MadeMeshRenderer::Put() {
    if (!_things.empty()) _things[0].Put({.World = Tm().ToWorldMatrix()}, Bounds());
}

} // namespace Engine
