/*
 * Copies the triangles of all sources that have a mesh into a single one, which replaces the mesh
 * shown so far.
 */
#include "engine/dormant/mesh_combiner.h"

#include <glm/matrix.hpp>

namespace Engine {

void MeshCombiner::CombineMeshes() {
    // Leads from the world back into this object's space, so that each body appears where its
    // source stands.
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

} // namespace Engine
