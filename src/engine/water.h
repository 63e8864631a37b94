#pragma once

#include "engine/mesh.h"
#include "engine/shader.h"

#include <span>

namespace Engine {

// The sea: light over the shallows and deep blue far out, with a slow swell, glints of the sun, and foam along all that
// rises from it. Its surface lies at height 0.
class Water {
public:
    // Covers the ground between two corners, x and z. `land` is what stands in it or borders on it.
    Water(Vec2 from, Vec2 to, std::span<const Triangles> land);

    void Draw(const glm::mat4& world) const;

private:
    Asset<Shader> _shader;
    Texture _shore, _pattern;
    Mesh _surface;
};

} // namespace Engine
