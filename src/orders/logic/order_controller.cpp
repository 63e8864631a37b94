/*
 * Draws offers at random from a list of units. GenerateOrders and GenerateFakeOrders differ only
 * in where that list comes from, and both end in Generate, which calls DrawRewards and TakeShare
 * once for each variant. The offers are returned and not stored: the order itself changes only
 * when a fault is reported on it.
 */
#include "orders/logic/order_controller.h"

#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"
#include "core/collections.h"
#include "core/random_choice.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/state/location_components.h"
#include "game/world/settings/global_consts_definition.h"
#include "orders/logic/order_queries.h"

namespace Client {

OrderVariants OrderController::GenerateOrders(Entity& order, const Entity& warehouse) const {
    return Generate(order, GetStock(warehouse));
}

OrderVariants OrderController::GenerateFakeOrders(Entity& order) const {
    const int count = _configs.Unique<GlobalConstsDefinition>()->MinResourcesForOrder;
    return Generate(order, Units(count, _configs.Get<ProductionResourceDefinition>(DbEntityId("Shredded"))));
}

OrderVariants OrderController::Generate(Entity& order, const Units& stock) const {
    const TradeOrderDefinition& kind = *order.GetValue<CTradeOrder>();
    std::vector<DbEntityId> customers = kind.CustomerVariants;
    Shuffle(customers);

    OrderVariants variants;
    float rangeBefore = 0;
    for (const TradeOrderVariantDefinition& variant : kind.Variants) {
        GeneratedOrderModel offer = DrawRewards(order, variant);
        // Ranges of 0.3, 0.6 and 1 give shares from 0 to 0.3, 0.3 to 0.6 and 0.6 to 1. The pair
        // refers to rangeBefore itself, so that may change only after the draw.
        const auto [least, most] = std::minmax(rangeBefore, variant.Range);
        offer.ResourceDefinitions = TakeShare(stock, Random::Global().Float(least, most));
        // The count of variants made so far walks through the shuffled list. A kind with fewer
        // customers than variants throws here.
        offer.CustomerId = customers.at(variants.Count());
        variants.Set(variant.Size, std::move(offer));
        rangeBefore = variant.Range;
    }
    return variants;
}

// Two out of coins and the island's two resources, and with luck a chest. A special order always pays coins. Where the
// island has no row, coins alone keep the goods moving.
GeneratedOrderModel OrderController::DrawRewards(Entity& order, const TradeOrderVariantDefinition& variant) const {
    GeneratedOrderModel offer;
    offer.Rewards = {GameResourceReward::Soft(_game.GetValue<CSummaryIncomePerSecIgnoreBonus>() * variant.IncomeTime)};

    const DbEntityId& mission = _system.GetValue<CCurrentMission>();
    const TradeOrderVariantLevelsDefinition* row = variant.FindRewards(mission);
    if (!row) {
        ReportOrderFault(order, Text::Format("TradeOrderLevelVariant for {0} not found", mission));
        return offer;
    }
    offer.Rewards.push_back(row->GetRewardFirst());
    offer.Rewards.push_back(row->GetRewardSecond());
    const int firstToDrop = GetOrderType(order) == TradeOrderType::Special ? 1 : 0;
    // Coins are at 0 and the resources at 1 and 2. The index drawn is the one that goes, so
    // starting at 1 keeps the coins of a special order.
    offer.Rewards.erase(offer.Rewards.begin() + Random::Global().Int(firstToDrop, 3));

    // The draw is from 1 to 100: a chance of 30 passes on 1 to 30, and a chance of 0 never does.
    if (Random::Global().Int(1, 101) > variant.AdditionalRewardChance) return offer;
    offer.RewardHasChest = row->AdditionalReward != nullptr;
    if (offer.RewardHasChest)
        offer.Rewards.push_back(row->AdditionalReward);
    else
        ReportOrderFault(order, Text::Format("Additional reward in null but AdditionalRewardChance != 0 && = {0}",
                                    variant.AdditionalRewardChance));
    return offer;
}

Units OrderController::TakeShare(const Units& stock, float share) {
    if (stock.empty()) return {};
    Units sorted = stock;
    StableSort(sorted, &ProductionResourceDefinition::Weight, std::greater());
    auto wanted = static_cast<int>(share * static_cast<float>(CalcTotalWeight(stock)));
    // Keeps the result from being empty, even for a share of 0. Past this test at least the
    // lightest unit fits.
    if (wanted <= sorted.back()->Weight) return {sorted.back()};

    Units goods;
    for (const ProductionResourceDefinition* unit : sorted) {
        // Weights 5, 3 and 2 with a share of 0.75 want 7: 5 is taken, 3 no longer fits in the 2
        // that are left, and 2 does.
        if (unit->Weight > wanted) continue;
        goods.push_back(unit);
        wanted -= unit->Weight;
    }
    return goods;
}

} // namespace Client
