#pragma once

#include "base/time/clock.h"
#include "ecs/entities/entity.h"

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

// In game time. It begins anew with the game.
struct CLoadingSince : ValueComponent<double> {};

// For so long that a better gantry would be felt.
inline bool IsLoadingLong(const Entity& order) {
    constexpr double tooLong = 30; // seconds
    const auto* since = order.Get<CLoadingSince>();
    return order.GetValue<CTradeOrderState>() == TradeOrderState::Collecting && since &&
           Clock::Time() - since->Value > tooLong;
}

} // namespace Client
