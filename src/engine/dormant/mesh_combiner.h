#pragma once

#include "engine/dormant/made_mesh_renderer.h"
#include "engine/drawing/renderers/mesh_renderer.h"

namespace Engine {

// Shows the bodies of several renderers as one mesh. Whoever uses it switches those off.
class MeshCombiner : public MadeMeshRenderer {
public:
    static void Describe(TypeRegistry& types);

    void CombineMeshes(); // as they stand at this moment; from then on they move with this object

private:
    std::vector<Ref<MeshRenderer>> _sources;
};

} // namespace Engine
