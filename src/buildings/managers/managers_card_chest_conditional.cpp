#include "buildings/managers/managers_card_chest_conditional.h"

#include "base/text/numbers.h"
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "core/collections.h"
#include "core/random_choice.h"
#include "data/definitions/db_context.h"
#include "economy/chests/chest_definition.h"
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
    if (const double cogs = CogsForCards(ctx.GameContext, CardType, cards); cogs > 0)
        rewards.push_back(GameResourceReward::Upgrade(cogs));
    return rewards;
}

// The lot may fall on those who need the fewest, and the chests before this one may bring them as many as they can.
ChestMinimum ManagersCardChestConditional::GetMinimum(const ChestConditionalCtx& ctx) const {
    double before = 0;
    for (const ChestDefinition* chest : ctx.OpenedBefore) {
        for (const auto& rule : chest->Conditionals) {
            const auto* cards = dynamic_cast<const ManagersCardChestConditional*>(rule.get());
            if (cards && cards->CardType == CardType) cards->CollectMax(before);
        }
    }
    std::vector<double> rooms;
    for (const Entity* manager : ManagersInNeed(ctx)) rooms.push_back(std::max(0.0, MissingCards(*manager) - before));
    if (rooms.empty()) return {};
    std::ranges::sort(rooms);

    const ChestMinimum drawn = ChestConditional::GetMinimum(ctx);
    if (rooms.front() >= drawn.Sum) return drawn;

    rooms.resize(std::clamp<std::size_t>(CountDifferentManagers.Min(), 1, rooms.size()));
    const double share = std::floor(drawn.Sum / static_cast<double>(rooms.size()));
    ChestMinimum sure{.HasRandom = true};
    for (const double room : rooms) sure.Sum += std::min(share, room);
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
