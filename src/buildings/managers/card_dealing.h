#pragma once

#include "core/values/range.h"
#include "economy/finance/rewards/reward.h"
#include "ecs/contexts/game_context.h"
#include "game/works/manager_definition.h"

#include <vector>

// How cards are shared among managers, and how few a chest may hold for that.
namespace Client {

// Shares cards among the first of these managers, as many of them as are wanted. Nobody gets more than they can still
// use: what is left over comes as cogs, for each card the most that one of that type costs any manager at present.
std::vector<RewardPtr> CardsOrCogs(
    GameContext& game, ManagerCardType type, int cards, const std::vector<const Entity*>& managers, int managersWanted);

// What is left to chance when a chest deals cards.
struct CardLot {
    Range Cards;
    Range Managers;               // how many are wanted
    std::vector<int> Takers = {}; // who may be among them
};

// The fewest and the most that the last of these lots deals, however they all fall. `usable` has the cards that each
// manager can still use at first; takers are positions in it.
Range CardsOfLast(const std::vector<CardLot>& lots, const std::vector<int>& usable);

} // namespace Client
