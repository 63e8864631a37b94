/*
 * Carries the timed event from one mission to the next: Load builds a new entity from the saved
 * record, and Save reads its components back into a fresh record. The state is written but not
 * restored, so the entity starts with None until EventStateController decides. CEvent has to be on
 * the entity before the controller is asked for a location, since EventController finds the event
 * through that component.
 */
#include "game/events/game_event_ecs_model.h"

#include "base/log.h"
#include "data/definitions/db_context.h"
#include "game/events/event_components.h"
#include "game/events/event_services.h"
#include "game/events/rating_definition.h"
#include "game/world/skin_definition.h"

#include <algorithm>

namespace Client {

GameEventEcsModel::GameEventEcsModel(GameContext& game, IEventController& controller, const IDbContext& configs)
    : _game(game), _controller(controller), _configs(configs), _events(game.AllOf<CEvent>()) {}

bool GameEventEcsModel::Load(std::shared_ptr<EventStorage> saved) {
    // Without a record the defaults stand in: no location, no end and no rewards, so the rest
    // needs no branch for null.
    if (!saved) saved = std::make_shared<EventStorage>();

    Entity& event = _game.CreateEntity();
    event.Add<CEvent>();
    event.Set<CEventState>(EventState::None);
    event.Set<CGeneratedEvents>(saved->GeneratedEventsList);
    _game.SetFlag<CEventScreenWasShown>(saved->StartScreenWasShown);
    {
        const ComponentChange<CEventData> data = event.Change<CEventData>();
        data->EndTime = saved->EndTime;
        data->EventId = saved->EventId;
        // An empty id means that no location has been chosen yet, as with the default record.
        if (saved->EventId.IsEmpty()) _controller.GenerateRandomEvent();
    }
    LoadRating(saved->CurrRatingDefinitionId);
    if (!saved->EventRewards.empty()) event.Set<CEventRewards>(saved->EventRewards);
    event.Set<CEventSkin>(SkinOrDefault(saved->SkinId));
    return true;
}

void GameEventEcsModel::LoadRating(const DbEntityId& ratingId) {
    if (ratingId.IsEmpty()) return;
    if (const auto* place = _configs.TryGet<RatingDefinition>(ratingId))
        return _game.Set<CEventRatingCurrentDefinition>(place);
    Log::Warning("[GameEventEcsModel] The saved rating '{0}' is unknown", ratingId);
    _unknownRatingId = ratingId;
}

DbEntityId GameEventEcsModel::SkinOrDefault(const DbEntityId& skinId) const {
    const auto skins = _configs.All<SkinDefinition>();
    if (skins.TryFind(skinId)) return skinId;
    if (!skinId.IsEmpty()) Log::Warning("[GameEventEcsModel] The saved skin '{0}' is unknown", skinId);
    // An unknown or empty id falls back to the first skin for events, or else to the first skin of
    // all, so there must be at least one skin.
    const auto forEvents = std::ranges::find(skins, LocationType::Event, &SkinDefinition::LocationType);
    return (forEvents != skins.end() ? *forEvents : *skins.begin())->Id;
}

std::shared_ptr<EventStorage> GameEventEcsModel::Save() {
    const Entity* event = _events.First();
    if (!event) return nullptr;
    const RatingDefinition* place = _game.GetValue<CEventRatingCurrentDefinition>();
    // Once a place is reached, the remembered id is dropped. Otherwise it would return to the save
    // when the place is cleared later.
    if (place) _unknownRatingId = {};

    auto record = std::make_shared<EventStorage>();
    record->GeneratedEventsList = _game.GetValue<CGeneratedEvents>();
    record->EventRewards = _game.GetValue<CEventRewards>();
    record->CurrRatingDefinitionId = place ? place->Id : _unknownRatingId;
    record->CurrentState = event->GetValue<CEventState>();
    record->EndTime = event->GetExisting<CEventData>().EndTime;
    record->EventId = event->GetExisting<CEventData>().EventId;
    record->SkinId = _game.GetValue<CEventSkin>();
    record->StartScreenWasShown = _game.Has<CEventScreenWasShown>();
    return record;
}

} // namespace Client
