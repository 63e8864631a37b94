#pragma once

#include "engine/drawing/renderers/mesh_renderer.h"

#include <optional>

namespace Engine {

// Shows the bodies of several renderers as one mesh. Whoever uses it switches those off.
class MeshCombiner : public Renderer {
public:
    static void Describe(TypeRegistry& types);

    void CombineMeshes(); // as they stand at this moment; from then on they move with this object
    Box Bounds() const override;

private:
    void Show(Style style) override;
    void Put() override;

    std::vector<Ref<MeshRenderer>> _sources;

    std::optional<Engine::Mesh> _mesh;
};

} // namespace Engine
