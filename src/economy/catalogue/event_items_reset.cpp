/*
 * Makes marked items new again when the model announces that a location is being removed, by
 * clearing their records in the model and their last-chance flags.
 */
#include "economy/catalogue/event_items_reset.h"

#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/finance/finance_model.h"
#include "ecs/contexts/game_context.h"

namespace Client {

void EventItemsReset::Initialize() {
    // The callback holds this, so Dispose has to end the subscription before the object goes.
    _removing = _model.RemovingLocation.Subscribe([this] { Reset(); });
}

void EventItemsReset::Reset() {
    // A local copy; changes count only once Set writes it back, which is done just when a flag was
    // really removed.
    auto flags = _game.GetValue<CLastChanceAll>();
    for (const BankItemDefinition* item : _configs.All<BankItemDefinition>()) {
        if (!item->Has<ResetAfterEventViewFilter>()) continue;
        _model.ForgetItem(item->Id);
        if (flags.Remove(item->Id)) _game.Set<CLastChanceAll>(flags);
    }
}

} // namespace Client
