#pragma once

#include "ecs/components/component.h"

// What the works know of trade orders: the ship comes in while one is on offer or has been accepted.
namespace Client {

enum class TradeOrderState {
    Cooldown,          // until its timer has run down
    WaitForResources,  // the warehouse has too little
    NotStarted,        // on offer
    Queued,            // accepted
    Collecting,        // the gantry is loading it
    RewardNotReceived, // delivered
    BlockedForAWhile   // another order is being served
};
struct CTradeOrderState : ValueComponent<TradeOrderState> {};

} // namespace Client
