/*
 * Ranks the player by the share of the location's stars that they hold. The total is summed from
 * the scores of the quests, and after that each change of the Scores resource goes through Rate,
 * which sets the current place. When the event goes back to a state before its start, the total is
 * summed again and the place is cleared.
 */
#include "game/events/lifecycle/event_rating_system.h"

#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "game/events/event_components.h"
#include "game/events/rating_definition.h"
#include "game/quests/mission_task_definition.h"
#include "game/world/core_model.h"

#include <algorithm>

namespace Client {

EventRatingSystem::EventRatingSystem(
    GameContext& game, FinanceModel& amounts, const IDbContext& configs, const CoreModel& core)
    : _game(game), _amounts(amounts), _configs(configs), _core(core), _events(game.AllOf<CEvent, CEventState>()) {}

void EventRatingSystem::Initialize() {
    // In the campaign nothing is subscribed, and the place that was loaded or reached stays
    // untouched.
    if (_core.CurrentLocationDef()->LocationType == LocationType::Campaign) return;
    _stateChanged = _events.OnEntityAdded.Subscribe([this](Entity& event, AnyComponent changed) {
        if (changed.As<CEventState>()) OnStateChanged(event);
    });
    // The total comes before the subscription below, because Rate measures the scores against it.
    if (const Entity* event = _events.First()) SetTotalScores(*event);
    _scoresChanged = _amounts.AddResourceChanged(
        GameResourceId::Scores, [this](const GameResourceId&, const BigInt&, const BigInt& amount) {
            Rate(static_cast<float>(amount.ToDouble()));
        });
}

void EventRatingSystem::TearDown() {
    _stateChanged.End();
    _scoresChanged.End();
}

// A quest without a score adds nothing: scores of 3, none and 2 make a total of 5.
void EventRatingSystem::SetTotalScores(const Entity& event) {
    const auto* location = _configs.Get<LocationDefinition>(event.GetExisting<CEventData>().EventId);
    int total = 0;
    for (const MissionDefinition* mission : location->Missions)
        for (const MissionTaskDefinition* quest : mission->Quests) total += quest->Score.value_or(0);
    _game.Set<CEventRatingTotalScores>(total);
}

// Before an event nobody has a place.
void EventRatingSystem::OnStateChanged(const Entity& event) {
    using enum EventState;
    const EventState state = event.GetValue<CEventState>();
    if (state != None && state != EventNotAvailable && state != EventNotRunning) return;
    SetTotalScores(event);
    _game.Set<CEventRatingCurrentDefinition>(nullptr);
}

void EventRatingSystem::Rate(float scores) {
    const int total = _game.GetValue<CEventRatingTotalScores>();
    const RatingDefinition* reached = nullptr;
    for (const RatingDefinition* place : _configs.All<RatingDefinition>()) {
        // This also keeps the division below from a total of zero.
        if (total < 1) {
            reached = place; // where there is nothing to win, the last one
        } else if (place->TargetValue <= std::clamp(scores / static_cast<float>(total), 0.f, 1.f)) {
            reached = place;
            break;
        }
    }
    _game.Set<CEventRatingCurrentDefinition>(reached);
}

} // namespace Client
