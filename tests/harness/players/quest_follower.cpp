#include "harness/players/quest_follower.h"

#include "buildings/model/production_components.h"

using namespace Client;

namespace {

constexpr double Late = 60;         // seconds
constexpr double WorthSaving = 120; // seconds of income, for a building

} // namespace

void QuestFollower::ActOnIsland() {
    const bool isOrderWaiting = IsOrderWaiting(_game, TradeOrderType::Manual);
    if (!isOrderWaiting) _noOrderAt = Clock::Real();
    if (!isOrderWaiting || Clock::Real() - _noOrderAt >= Late)
        Player::ActOnIsland();
    else if (!Tap("_finishButton"))
        GoShopping();
}

std::optional<Buyer::Purchase> QuestFollower::NextPurchase(const std::string& atHand) const {
    const double income = _game.Mission().GetValue<CSummaryIncomePerSec>();
    const BigInt withinReach = _game.Coins() + BigInt(std::llround(income * WorthSaving));
    for (const Buyer::Purchase& it : Buyer().OnSale())
        if (it.What == "opening" && it.Coins <= withinReach) return it;
    return Player::NextPurchase(atHand);
}

bool QuestFollower::ThinksOf(const Buyer::Purchase& purchase) const {
    return purchase.RaisesIncome() || IsAskedFor(purchase);
}
