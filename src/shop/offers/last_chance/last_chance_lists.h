#pragma once

#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"

namespace Client {

// Whether an offer will open by itself at the next good moment. One that is listed but may not come does not count, so
// that nobody waits for it for ever.
inline bool HasOffersWaiting(const GameContext& game, const GameTagsModel& tags) {
    const bool hasReminder = game.Has<CNotifyInFaceCanShow>() && !game.GetValue<CNotifyScreen>().empty();
    return tags.Has(GameTags::Visibility::Offers) && (hasReminder || !game.GetValue<CLastChanceToShow>().empty());
}

// The item has had its last chance in this location, and waits for it no longer.
inline void MarkLastChanceShown(GameContext& game, const BankItemDefinition* item) {
    game.Change<CLastChanceAll>()->Value.Set(item->Id, true);
    std::erase(game.Change<CLastChanceToShow>()->Value, item);
}

} // namespace Client
