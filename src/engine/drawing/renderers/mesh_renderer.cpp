/*
 * Shows one body as a single drawable, which Show() makes with the mesh and, where wanted, the
 * bulk for its shade, and Put() moves along with the object.
 */
#include "engine/drawing/renderers/mesh_renderer.h"

#include "engine/scene/behaviour_type.h"

namespace Engine {

void MeshRenderer::Describe(TypeRegistry& types) {
    BehaviourType<MeshRenderer, Renderer>(types, "Engine.MeshRenderer")
        .Field("_mesh", &MeshRenderer::_mesh)
        .Field("_hasShade", &MeshRenderer::_hasShade);
}

void MeshRenderer::SetMesh(Asset<Body> mesh) {
    _mesh = std::move(mesh);
    Refresh();
}

Box MeshRenderer::Bounds() const { return _mesh ? _mesh->Mesh().Bounds().In(Tm().ToWorldMatrix()) : Box(); }

void MeshRenderer::Show(Style style) {
    if (!_mesh) return;
    style.Shape = &_mesh->Mesh();
    if (_hasShade && !_mesh->Bulk().IsEmpty()) style.Bulk = &_mesh->Bulk();
    _things.emplace_back().Show(style, Tm());
}

void MeshRenderer::Put() {
    // Without a mesh Show() makes nothing, so there may be no drawable to put.
    if (!_things.empty()) _things[0].Put({glm::mat4x3(Tm().ToWorldMatrix())}, Bounds());
}

} // namespace Engine
