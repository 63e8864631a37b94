#pragma once

#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/shapes/body.h"

namespace Engine {

// Shows a body.
class MeshRenderer : public Renderer {
public:
    static void Describe(TypeRegistry& types);

    const Asset<Body>& Mesh() const { return _mesh; }
    void SetMesh(Asset<Body> mesh);
    Box Bounds() const override;

private:
    void Show(Style style) override;
    void Put() override;

    Asset<Body> _mesh;
    bool _hasShade = true; // on the ground where it stands
};

} // namespace Engine
