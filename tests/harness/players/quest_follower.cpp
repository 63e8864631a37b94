/*
 * Narrows what a player buys and puts off when they see to orders. NextPurchase looks first for
 * something worth saving for and otherwise leaves the choice to Player, while ThinksOf sets aside
 * what neither raises income nor is asked for by a quest. Subclasses shift the outcome by
 * overriding SavesFor or ThinksOf.
 */
#include "harness/players/quest_follower.h"

#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "core/random_choice.h"

using namespace Client;

namespace {

constexpr double Late = 60;         // seconds
constexpr double WorthSaving = 120; // seconds of income

const std::vector<std::string> Machines = {"Shredder_01", "Press_01", "Melting_01", "Foundry_01"}; // on all islands

} // namespace

void QuestFollower::ActOnIsland() {
    const bool isOrderWaiting = IsOrderWaiting(_game, TradeOrderType::Manual);
    // Moves along while there is no order. If the last move without one was at 100 s, the order is
    // passed by until 160 s.
    if (!isOrderWaiting) _noOrderAt = Clock::Real();
    if (!isOrderWaiting || Clock::Real() - _noOrderAt >= Late)
        Player::ActOnIsland();
    else if (!Tap("_finishButton"))
        GoShopping();
}

std::optional<Buyer::Purchase> QuestFollower::NextPurchase(const std::string& atHand) const {
    const double income = _game.Mission().GetValue<CSummaryIncomePerSec>();
    // With 500 coins and 10 a second, anything up to 500 + 1200 = 1700 is returned, even before it
    // can be paid, so they save for it.
    const BigInt withinReach = _game.Coins() + BigInt(std::llround(income * WorthSaving));
    for (const Buyer::Purchase& it : Buyer().OnSale())
        if (SavesFor(it) && it.Coins <= withinReach) return it;
    return Player::NextPurchase(atHand);
}

bool QuestFollower::ThinksOf(const Buyer::Purchase& purchase) const {
    return purchase.RaisesIncome() || IsAskedFor(_game, purchase);
}

OverlookingPlayer::OverlookingPlayer(RealGame& game) : QuestFollower(game), _overlooked(Vantor::RandomItem(Machines)) {}

bool OverlookingPlayer::ThinksOf(const Buyer::Purchase& purchase) const {
    const bool isOverlooked =
        purchase.What == "time level" ||
        (purchase.What == "level" && GetBuildingSlotDef(*purchase.Building)->SlotId.Id() == _overlooked);
    return isOverlooked ? IsAskedFor(_game, purchase) : QuestFollower::ThinksOf(purchase);
}
