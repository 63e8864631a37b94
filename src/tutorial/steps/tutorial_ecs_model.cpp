/*
 * Copies the list of passed tutorial steps between the game context and a save record that carries
 * the Id of the current location.
 */
#include "tutorial/steps/tutorial_ecs_model.h"

#include "ecs/contexts/game_context.h"
#include "game/saving/tutorial_components.h"
#include "game/world/core_model.h"
#include "game/world/location_definition.h"

namespace Client {

std::shared_ptr<TutorialStorage> TutorialEcsModel::Save() {
    auto record = std::make_shared<TutorialStorage>();
    record->SegmentId = _core.CurrentLocationDef()->Id;
    record->PassedSteps = _game.GetValue<CPassedTutorialSteps>();
    return record;
}

bool TutorialEcsModel::Load(std::shared_ptr<TutorialStorage> saved) {
    // A record of another location is refused before anything is written, so the game keeps its
    // list; a null record is accepted and empties it.
    if (saved && saved->SegmentId != _core.CurrentLocationDef()->Id) return false;
    _game.Set<CPassedTutorialSteps>(saved ? saved->PassedSteps : std::vector<int>());
    return true;
}

} // namespace Client
