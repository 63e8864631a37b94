#pragma once

#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "ecs/contexts/game_context.h"

namespace Client {

// The item has had its last chance in this location, and waits for it no longer.
inline void MarkLastChanceShown(GameContext& game, const BankItemDefinition* item) {
    game.Change<CLastChanceAll>()->Value.Set(item->Id, true);
    std::erase(game.Change<CLastChanceToShow>()->Value, item);
}

} // namespace Client
