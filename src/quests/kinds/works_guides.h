#pragma once

#include "data/definitions/db_context.h"
#include "ecs/entities/entity.h"
#include "game/missions/tutorial_object.h"
#include "guides/base_action.h"

// The ways through the works that quests lead the player. Each begins with a flight of the camera.
namespace Client {

float GuideFocusTime(const IDbContext& configs);

// To a building, with the island's arrow over it.
GuideActions GuideToPlot(const IDbContext& configs, const Entity& building);

// To a button in the window of a building or a sector. One that is closed has no window: then the island's arrow.
GuideActions GuideToButton(const IDbContext& configs, const Entity& building, TutorialObject button);

// Into the window of a carrier, by way of its first vehicle. One without vehicles is logged.
GuideActions GuideToVehicleButton(const IDbContext& configs, const Entity& carrier, TutorialObject button);

} // namespace Client
