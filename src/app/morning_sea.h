#pragma once

#include "engine/water.h"

#include <vector>

namespace Client {

// The sea off Pebble Quay on a quiet morning: what there is to see before an island is loaded.
class MorningSea {
public:
    MorningSea() : MorningSea(Coast()) {}

    void Draw(glm::ivec2 screenSize) const;

private:
    explicit MorningSea(const std::vector<Engine::Triangles>& coast);
    static std::vector<Engine::Triangles> Coast();

    Engine::Water _water;
    Engine::Asset<Engine::Shader> _bodyShader;
    std::vector<Engine::Mesh> _coast;
};

} // namespace Client
