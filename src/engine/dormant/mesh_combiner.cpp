#include "engine/dormant/mesh_combiner.h"

#include <glm/matrix.hpp>

namespace Engine {

void MeshCombiner::CombineMeshes() {
    const glm::mat4 toOwnSpace = glm::inverse(Tm().ToWorldMatrix());
    Triangles whole;
    for (const Ref<MeshRenderer>& source : _sources) {
        if (source && source->Mesh())
            Append(whole, source->Mesh()->Mesh().Triangles(), toOwnSpace * source->Tm().ToWorldMatrix());
    }
    _things.clear(); // they show the old one
    _mesh.emplace(std::move(whole));
    Refresh();
}

Box MeshCombiner::Bounds() const { return _mesh ? _mesh->Bounds().In(Tm().ToWorldMatrix()) : Box(); }

void MeshCombiner::Show(Style style) {
    if (!_mesh) return;
    style.Shape = &*_mesh;
    _things.emplace_back().Show(style, Tm());
}

void MeshCombiner::Put() {
    if (!_things.empty()) _things[0].Put({.World = Tm().ToWorldMatrix()}, Bounds());
}

} // namespace Engine
