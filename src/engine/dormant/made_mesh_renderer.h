#pragma once

#include "engine/drawing/renderers/renderer.h"

#include <optional>

namespace Engine {

// Shows one mesh, which its class makes.
class MadeMeshRenderer : public Renderer {
public:
    Box Bounds() const override;

protected:
    std::optional<Engine::Mesh> _mesh;

private:
    void Show(Style style) override;
    void Put() override;
};

} // namespace Engine
