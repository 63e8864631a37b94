#pragma once

#include "engine/drawing/renderers/mesh_renderer.h"

#include <vector>

namespace Client {

// Two colours that lie flat on the ground at one height, one on the other: now this one is seen, now that one.
struct Flicker {
    const Engine::SceneObject *One, *Other;
    Vec2 Place; // in the space of the island, x and z
};
std::vector<Flicker> FindFlicker(
    const std::vector<Engine::Ref<Engine::MeshRenderer>>& bodies, const Engine::Transform& island);

} // namespace Client
