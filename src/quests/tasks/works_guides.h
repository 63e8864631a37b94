#pragma once

#include "data/definitions/db_context.h"
#include "ecs/entities/entity.h"
#include "game/missions/tutorial_object.h"
#include "guides/base_action.h"

// The ways that quests lead the player through the works. Each begins with a flight of the camera.
namespace Client {

float GuideFocusTime(const IDbContext& configs);

// To a building, with the island's arrow over it.
GuideActions GuideToPlot(const IDbContext& configs, const Entity& building);

// Into the window of a building or a sector, and to a button there. A building that is closed has no window: then to
// its plot.
GuideActions GuideToButton(const IDbContext& configs, const Entity& building, TutorialObject button);

// Into the window of a carrier, by way of its first vehicle. One without vehicles is logged.
GuideActions GuideToVehicleButton(const IDbContext& configs, const Entity& carrier, TutorialObject button);

} // namespace Client
