/*
 * Prepares the next event and settles the one that ends. Choosing first clears what is stored of
 * the previous location, then draws a new one, changes the skin and writes the new EventId last.
 * Starting fixes the end in CEventData, and finishing turns the progress into CEventRewards and
 * clears that end again. EventStateController reads both components to decide the state, so they
 * have to change together here.
 */
#include "game/events/lifecycle/event_controller.h"

#include "core/random_choice.h"
#include "data/definitions/db_context.h"
#include "ecs/contexts/system_context.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/events/event_components.h"
#include "game/events/rating_definition.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/core_model.h"

#include <algorithm>

namespace Client {

namespace {

// Of the locations or the skins.
template <class T> std::vector<DbEntityId> IdsForEvents(const IDbContext& configs) {
    std::vector<DbEntityId> ids;
    for (const T* record : configs.All<T>())
        if (record->LocationType == LocationType::Event) ids.push_back(record->Id);
    return ids;
}

} // namespace

EventController::EventController(GameContext& game, SystemContext& system, const IDbContext& configs, CoreModel& core,
    const IEventTimeService& times, MissionChangeController& change, LocationAdaptiveItemsService& items)
    : _game(game),
      _system(system),
      _configs(configs),
      _core(core),
      _times(times),
      _change(change),
      _items(items),
      _events(game.AllOf<CEvent>()) {}

// Choosing

void EventController::GenerateRandomEvent() {
    Entity* event = _events.First();
    if (!event) return;
    if (const auto* last = event->Get<CEventData>(); last && !last->EventId.IsEmpty()) {
        // Who has quit the game at the end of an event has never left its location, and still has its stars.
        _change.RemoveLocationDataFromStorage(last->EventId);
        _core.RemoveLocation(last->EventId);
    }

    const std::vector<DbEntityId> locations = IdsForEvents<LocationDefinition>(_configs);
    // Without a location for events, the skin and the EventId stay as they are.
    if (locations.empty()) return;
    const DbEntityId next = DrawLocation(locations);
    WearNextSkin(*event);
    event->Change<CEventData>()->EventId = next;
}

// Draws among the locations that are not in CGeneratedEvents and adds the result to that list.
// With A, B and C, of which A and C are played, only B can come. The draw after that finds no
// candidate, empties the list and takes one of all three, so B may follow itself. The caller makes
// sure that there is at least one location.
DbEntityId EventController::DrawLocation(const std::vector<DbEntityId>& all) {
    std::vector<DbEntityId> played = _game.GetValue<CGeneratedEvents>(), candidates = all;
    std::erase_if(candidates, [&](const DbEntityId& id) { return std::ranges::count(played, id) > 0; });
    if (candidates.empty()) {
        played.clear();
        candidates = all;
    }
    played.push_back(RandomItem(candidates));
    _game.Set<CGeneratedEvents>(played);
    return played.back();
}

// The first skin, but the second one after the first.
void EventController::WearNextSkin(Entity& event) {
    const std::vector<DbEntityId> skins = IdsForEvents<SkinDefinition>(_configs);
    // With skins A, B and C, A leads to B, while B and C lead back to A. If no skin is for events,
    // at() throws.
    const DbEntityId& next = skins.at(skins.size() > 1 && event.GetValue<CEventSkin>() == skins[0] ? 1 : 0);
    event.Set<CEventSkin>(next);
    _system.Set<CEventItemsVariationId>(_configs.Get<SkinDefinition>(next)->ItemsVariationId);
    _items.InitAllLocationAdaptiveData();
}

// Starting and finishing

void EventController::StartGeneratedEvent() {
    Entity* event = _events.First();
    if (!event) return;
    event->Set<CEventState>(EventState::EventStarted);
    // The end is stored as a fixed moment, against which later missions check whether the event
    // still runs. The timer is left alone, as entering EventNotRunning has already set it to the
    // end in the timetable.
    event->Change<CEventData>()->EndTime = _times.CalculateDateTimeEndEvent().Ticks();
}

void EventController::FinishEvent(Entity& event, bool needDeleteSave) {
    using enum EventState;
    // Cleared before the state is checked, so the start window counts as unseen even after an
    // event that the player never started.
    _game.SetFlag<CEventScreenWasShown>(false);
    const EventState state = event.GetValue<CEventState>(); // None: it has ended while the game was closed
    if (state != None && state != EventStarted && state != PlayInEvent) return;

    // An empty list sets no component, so the state does not become RewardNotReceived.
    if (const std::vector<RewardPtr> rewards = CollectRewards(); !rewards.empty()) event.Set<CEventRewards>(rewards);
    // If the end stayed, InitCurrentState would find Timeout again when it decides for the second
    // time.
    event.Change<CEventData>()->EndTime.reset();
    const DbEntityId locationId = event.GetExisting<CEventData>().EventId;
    if (needDeleteSave && !locationId.IsEmpty()) _change.RemoveLocationDataFromStorage(locationId);
}

std::vector<RewardPtr> EventController::CollectRewards() const {
    std::vector<RewardPtr> rewards;
    if (const MissionDefinition* reached = _core.GetCurrentEventMissionDefinition()) {
        // The mission reached is not completed yet, so its own reward is left out: at index 3, the
        // missions with lower indexes count.
        for (const MissionDefinition* mission : _configs.Get<LocationDefinition>(reached->LocationId)->Missions)
            if (mission->Index < reached->Index) rewards.push_back(mission->LocationReward);
    }
    if (const RatingDefinition* reached = _game.GetValue<CEventRatingCurrentDefinition>()) {
        // A better place has a lower index. Who has reached index 2 of 1 to 4 gets the rewards of
        // 2, 3 and 4.
        for (const RatingDefinition* place : _configs.All<RatingDefinition>())
            if (place->Index >= reached->Index) rewards.push_back(place->Reward);
    }
    // Missions and places may have no reward. Without this step a list of nothing but nulls would
    // count as rewards that wait.
    std::erase(rewards, nullptr);
    return rewards;
}

} // namespace Client
