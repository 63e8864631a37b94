#pragma once

#include "ecs/scene_binding.h"

// What the works learn from their scene, once, while the views of a building are bound.
namespace Client {

// Puts the traps and skiffs of a sector into the scene, as copies of these templates, and binds them. The sector's own
// views are linked by now; false, and logged, when none of them has its places.
bool PopulateSector(
    Entity& sector, const Engine::SceneObject& trap, const Engine::SceneObject& skiff, VisualEcsBinder& binder);

// Tells a building and its children, whose views are all linked by now, where they stand and stop and on which paths
// they go. A vehicle that was saved on its way keeps that position, and its view is put there.
void TakePlaces(Entity& building);

} // namespace Client
