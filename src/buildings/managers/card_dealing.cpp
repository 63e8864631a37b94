/*
 * Deals manager cards so that nobody gets more than they can use, and works out how a dealing can
 * end. ShareCards holds the sharing rule, used by CardsOrCogs for a real deal and by
 * ForEachOutcome for a trial, so a change to it reaches both. CardsOfLast feeds lot after lot
 * through ForEachOutcome, keeping the distinct states, to find the range of the last lot.
 */
#include "buildings/managers/card_dealing.h"

#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "core/collections.h"
#include "economy/finance/rewards/basic_rewards.h"

#include <algorithm>
#include <set>
#include <span>

namespace Client {

namespace {

// What each gets, by what they can use. Each round shares the cards evenly among the first who have room, and the last
// of them takes the rest.
std::vector<int> ShareCards(const std::vector<int>& usable, int cards, int managersWanted) {
    // With usable {5, 1}, 5 cards and 3 wanted, the first round gives 2 and 1; one manager is
    // still wanted, so a second round gives the first the remaining 2, making {4, 1}.
    std::vector<int> shares(usable.size());
    int served = 0;
    while (cards > 0 && served < managersWanted) {
        std::vector<std::size_t> picked;
        // No more are picked than there are cards, so the share is at least 1 and each round makes
        // progress.
        for (std::size_t i = 0; i < usable.size() && std::ssize(picked) < std::min(cards, managersWanted - served); ++i)
            if (shares[i] < usable[i]) picked.push_back(i);
        if (picked.empty()) break;

        const int share = cards / static_cast<int>(picked.size());
        for (const std::size_t i : picked) {
            const int given = std::min(i == picked.back() ? cards : share, usable[i] - shares[i]);
            if (shares[i] == 0) ++served;
            shares[i] += given;
            cards -= given;
        }
    }
    return shares;
}

double CogsForCards(GameContext& game, ManagerCardType type, int cards) {
    int most = 0;
    // Looks at all managers of the type, not just those the cards were meant for. One without a
    // level definition counts as 1 a card; with no manager of the type the price is 0, and
    // CardsOrCogs adds no cogs.
    for (const Entity& manager : game.AllOf<CManager>()) {
        const ManagerDefinition& definition = *GetManagerDef(manager);
        if (definition.CardType != type) continue;
        const ManagerLevelDefinition* level = definition.GetLevel(manager.GetValue<CManagerLevel>(), false);
        most = std::max(most, level ? level->HardPricePerCard : 1);
    }
    return static_cast<double>(cards) * most;
}

// For each way in which the lot may share so many cards, calls `visit` with what everybody can still use then, and how
// many were dealt.
void ForEachOutcome(const std::vector<int>& usable, const CardLot& lot, int cards, const auto& visit) {
    // The walk through the orders starts from the one given, so Takers must be ascending or some
    // outcomes are passed over.
    std::vector<int> takers = lot.Takers;
    std::erase_if(takers, [&](int taker) { return usable[taker] == 0; });
    for (int wanted = lot.Managers.Min(); wanted <= lot.Managers.Max(); ++wanted) {
        const auto others = takers.begin() + std::min(wanted, static_cast<int>(takers.size()));
        // Runs once even without takers, and then reports 0 dealt.
        do {
            const auto room = SelectToArray(std::span(takers.begin(), others), [&](int i) { return usable[i]; });
            std::vector<int> left = usable;
            int dealt = 0;
            for (int i = 0; const int share : ShareCards(room, cards, wanted)) {
                left[takers[i++]] -= share;
                dealt += share;
            }
            visit(std::move(left), dealt);
            // Reversing the tail jumps to the next choice up front: with takers {0, 1, 2} and 1
            // wanted, each leads once, in 3 visits and not 6.
            std::reverse(others, takers.end()); // whose order makes no difference
        } while (std::ranges::next_permutation(takers).found);
    }
}

} // namespace

std::vector<RewardPtr> CardsOrCogs(GameContext& game, ManagerCardType type, int cards,
    const std::vector<const Entity*>& managers, int managersWanted) {
    const auto usable = SelectToArray(managers, [](const Entity* manager) { return MissingCards(*manager); });
    const std::vector<int> shares = ShareCards(usable, cards, managersWanted);
    std::vector<RewardPtr> rewards;
    for (std::size_t i = 0; i < shares.size(); ++i) {
        if (shares[i] > 0)
            rewards.push_back(std::make_shared<ManagersCardReward>(GetManagerDef(*managers[i])->Id, shares[i]));
        cards -= shares[i];
    }
    if (const double cogs = CogsForCards(game, type, cards); cogs > 0)
        rewards.push_back(GameResourceReward::Upgrade(cogs));
    return rewards;
}

Range CardsOfLast(const std::vector<CardLot>& lots, const std::vector<int>& usable) {
    // There must be at least one lot, since the last is set apart below.
    int toCome = 0;
    for (const CardLot& lot : lots) toCome += lot.Cards.Max();
    std::set<std::vector<int>> states;
    const auto add = [&](std::vector<int> state) {
        for (int& cards : state) cards = std::min(cards, toCome); // more makes no difference, only more states
        states.insert(std::move(state));
    };
    add(usable);
    for (const CardLot& lot : std::span(lots).first(lots.size() - 1)) {
        // Lowered before the new states are added, for a tighter cap: with lots of at most 3 and 5
        // cards it falls from 8 to 5, and room for 6 or for 7 becomes the same state.
        toCome -= lot.Cards.Max();
        const auto before = std::exchange(states, {});
        for (const std::vector<int>& state : before)
            for (int cards = lot.Cards.Min(); cards <= lot.Cards.Max(); ++cards)
                ForEachOutcome(state, lot, cards, [&](std::vector<int> left, int) { add(std::move(left)); });
    }

    const CardLot& last = lots.back();
    int fewest = last.Cards.Min(), most = 0;
    for (const std::vector<int>& state : states) {
        ForEachOutcome(
            state, last, last.Cards.Min(), [&](const auto&, int dealt) { fewest = std::min(fewest, dealt); });
        ForEachOutcome(state, last, last.Cards.Max(), [&](const auto&, int dealt) { most = std::max(most, dealt); });
    }
    return {fewest, most};
}

} // namespace Client
