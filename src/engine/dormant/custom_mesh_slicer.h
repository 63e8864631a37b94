#pragma once

#include "engine/dormant/made_mesh_renderer.h"
#include "engine/drawing/shapes/body.h"

namespace Engine {

// Shows a body that is longer than its file has it: cut at some places, its parts move outwards and the faces between
// them stretch, while the ends keep their form.
class CustomMeshSlicer : public MadeMeshRenderer {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;

    Asset<Body> _meshAsset;

    // Where to cut along each axis, as shares of the body's size, and how much to insert there. What is cut moves away
    // from the body's origin.
    std::vector<float> _xSlices{0.5f}, _ySlices{0.5f}, _zSlices{0.5f};
    std::vector<float> _xWidth{0}, _yWidth{0}, _zWidth{0};
};

} // namespace Engine
