#include "buildings/managers/managers_card_chest_conditional.h"

#include "base/text/numbers.h"
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "core/collections.h"
#include "core/random_choice.h"
#include "data/definitions/db_context.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/contexts/system_context.h"
#include "framework/state/location_components.h"
#include "game/world/mission_definition.h"

#include <algorithm>
#include <cmath>

namespace Client {

namespace {

struct CardHand {
    DbEntityId Manager;
    int Missing = 0; // for the last level
    int Dealt = 0;

    int Room() const { return Missing - Dealt; }
};

// Those who have got any, in the order in which they first did. Each round shares what is left evenly among some who
// have room, and the last of them takes the rest.
std::vector<const CardHand*> DealCards(std::vector<CardHand>& hands, int cards, int managersWanted) {
    std::vector<const CardHand*> served;
    std::vector<CardHand*> open;
    for (CardHand& hand : hands) open.push_back(&hand);

    while (cards > 0 && !open.empty() && std::ssize(served) < managersWanted) {
        const int managersLeft = managersWanted - static_cast<int>(served.size());
        const std::vector<CardHand*> picked = RandomItems(open, std::min(managersLeft, cards));
        const int share = cards / static_cast<int>(picked.size());
        for (CardHand* hand : picked) {
            const int given = std::min(hand == picked.back() ? cards : share, hand->Room());
            if (hand->Dealt == 0) served.push_back(hand);
            hand->Dealt += given;
            cards -= given;
        }
        std::erase_if(open, [](const CardHand* hand) { return hand->Room() <= 0; });
    }
    return served;
}

// What makes up for a card that nobody can use: the most that one of this type costs any manager at present.
int CogsPerCard(GameContext& game, ManagerCardType type) {
    int most = 0;
    for (const Entity& manager : game.AllOf<CManager>()) {
        const ManagerDefinition& definition = *GetManagerDef(manager);
        if (definition.CardType != type) continue;
        const ManagerLevelDefinition* level = definition.GetLevel(manager.GetValue<CManagerLevel>(), false);
        most = std::max(most, level ? level->HardPricePerCard : 1);
    }
    return most;
}

} // namespace

std::vector<RewardPtr> ManagersCardChestConditional::GetRewards(const ChestConditionalCtx& ctx) const {
    int cards = ToInt(GetRandomAmount());
    if (cards < 1) return {};
    const int managersWanted = std::max(1, CountDifferentManagers.GetRandom());

    std::vector<CardHand> hands;
    for (const Entity* manager : ManagersInNeed(ctx))
        hands.push_back({GetManagerDef(*manager)->Id, MissingCards(*manager)});

    std::vector<RewardPtr> rewards;
    for (const CardHand* hand : DealCards(hands, cards, managersWanted)) {
        rewards.push_back(std::make_shared<ManagersCardReward>(hand->Manager, hand->Dealt));
        cards -= hand->Dealt;
    }
    if (const double cogs = static_cast<double>(cards) * CogsPerCard(ctx.GameContext, CardType); cogs > 0)
        rewards.push_back(GameResourceReward::Upgrade(cogs));
    return rewards;
}

// The lot may fall on those who need the fewest.
ChestMinimum ManagersCardChestConditional::GetMinimum(const ChestConditionalCtx& ctx) const {
    std::vector<const Entity*> managers = ManagersInNeed(ctx);
    if (managers.empty()) return {};
    std::ranges::sort(managers, {}, [](const Entity* manager) { return MissingCards(*manager); });

    const ChestMinimum drawn = ChestConditional::GetMinimum(ctx);
    if (MissingCards(*managers.front()) >= drawn.Sum) return drawn;

    managers.resize(std::clamp<std::size_t>(CountDifferentManagers.Min(), 1, managers.size()));
    const double share = std::floor(drawn.Sum / static_cast<double>(managers.size()));
    ChestMinimum sure{.HasRandom = true};
    for (const Entity* manager : managers) sure.Sum += std::min<double>(share, MissingCards(*manager));
    return sure;
}

std::vector<const Entity*> ManagersCardChestConditional::ManagersInNeed(const ChestConditionalCtx& ctx) const {
    std::vector<const Entity*> managers;
    for (const Entity& manager : ctx.GameContext.AllOf<CManager>())
        if (MissingCards(manager) > 0 && Admits(*GetManagerDef(manager), ctx)) managers.push_back(&manager);
    return managers;
}

bool ManagersCardChestConditional::Admits(const ManagerDefinition& manager, const ChestConditionalCtx& ctx) const {
    if (manager.CardType != CardType || manager.Status != ManagerStatus::Unlock) return false;
    if (!ForceDropManagers.empty() && IndexOf(ForceDropManagers, manager.SlotId) < 0) return false;
    if (UseManagersFromLevel.IsEmpty()) return true;

    const bool isCurrent = UseManagersFromLevel.Id() == CurrentMission;
    const auto* mission = ctx.GameConfigs.Get<MissionDefinition>(
        isCurrent ? ctx.SystemContext.GetValue<CCurrentMission>() : UseManagersFromLevel);
    return std::ranges::any_of(mission->Slots, [&](const MissionSlotDefinition& slot) {
        const auto first = std::ranges::find(slot.Managers(), CardType, &ManagerDefinition::CardType);
        return first != slot.Managers().end() && *first == &manager;
    });
}

} // namespace Client
