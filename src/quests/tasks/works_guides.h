#pragma once

#include "data/definitions/db_context.h"
#include "ecs/entities/entity.h"
#include "game/missions/tutorial_object.h"
#include "guides/base_action.h"

// The ways that quests lead the player. Those through the works begin with a flight of the camera.
namespace Client {

struct StepPlace;

float GuideFocusTime(const IDbContext& configs);

// To a building, with the island's arrow over it. One that is not for sale yet leads to what has to be built before it.
GuideActions GuideToPlot(const IDbContext& configs, const Entity& building);

// Into the window of a building or a sector; the second also to a button there. A building that is closed has no
// window: then to its plot.
GuideActions GuideToWindow(const IDbContext& configs, const Entity& building);
GuideActions GuideToButton(const IDbContext& configs, const Entity& building, TutorialObject button);

// Into the window of a carrier, by way of its first vehicle. One without vehicles is logged.
GuideActions GuideToVehicleButton(const IDbContext& configs, const Entity& carrier, TutorialObject button);

GuideActions GuideToManagersList();

// To the button that sells a step, on the building's or the manager's window.
GuideActions GuideToStep(const IDbContext& configs, const StepPlace& place);

} // namespace Client
