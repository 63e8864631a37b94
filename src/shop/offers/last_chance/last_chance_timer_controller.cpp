/*
 * Picks this mission's offers with a last chance once, in Initialize, and from then on Tick moves
 * those that become due into CLastChanceToShow. TakesPart chooses by location type and mission
 * number, which Tick does not ask again. IsDue looks at what can change: the time left, the flag
 * in CLastChanceAll and the payment group.
 */
#include "shop/offers/last_chance/last_chance_timer_controller.h"

#include "core/collections.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/filters/place_filters.h"
#include "economy/catalogue/filters/player_filters.h"
#include "economy/catalogue/filters/timed_filters.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/system_context.h"
#include "game/world/core_model.h"

namespace Client {

void LastChanceTimerController::Initialize() {
    for (const BankItemDefinition* item : _configs.All<BankItemDefinition>()) {
        if (!TakesPart(*item)) continue;
        _allLastChanceDef.push_back(item);
        // One that is over already is not watched; LastChanceSystem finds it through IsDue when it
        // builds its list.
        if (_bank.GetRemainTimeSec(item) > 0) _watched.push_back(item);
    }
}

void LastChanceTimerController::Tick() {
    std::erase_if(_watched, [this](const BankItemDefinition* item) {
        // An item that is over but meant for another payment group stays watched, and is asked
        // about again at the next tick.
        if (!IsDue(item)) return false;
        AddOnce(_game.Change<CLastChanceToShow>()->Value, item);
        return true;
    });
}

bool LastChanceTimerController::IsDue(const BankItemDefinition* item) const {
    return _bank.GetRemainTimeSec(item) <= 0 && !_game.GetValue<CLastChanceAll>().Get(item->Id) &&
           IsForPaymentGroup(*item);
}

bool LastChanceTimerController::TakesPart(const BankItemDefinition& item) const {
    const auto* location = item.Get<LocationTypeViewFilter>();
    if (!item.Has<HasLastChanceViewFilter>() || !location) return false;
    if (location->LocationType != _core.CurrentLocationDef()->LocationType) return false;

    // With 20 campaign missions, Index 22 gives number 23 and numberInEvent 3. An
    // OnLevelViewFilter matches with 23 or 3, while a FromLevelViewFilter is held against 23
    // alone.
    const int number = _core.CurrentMissionDef()->Index + 1; // an event's missions count on from the campaign's
    const int numberInEvent = number - _system.GetValue<CCampaignMissionCount>();
    const auto* on = item.Get<OnLevelViewFilter>();
    const auto* from = item.Get<FromLevelViewFilter>();
    return (on && (on->MissionNumber == number || on->MissionNumber == numberInEvent)) ||
           (from && from->MissionNumber <= number);
}

bool LastChanceTimerController::IsForPaymentGroup(const BankItemDefinition& item) const {
    const auto* filter = item.Get<UserPaymentGroupViewFilter>();
    return !filter || filter->PaymentGroup == GetPaymentGroup(_system);
}

} // namespace Client
