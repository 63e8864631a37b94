/*
 * Checks the data behind the orders and gathers the faults as text, going on after each so that
 * one run reports many. CheckOrders passes every order definition to CheckOrderKind, which tests
 * its shape, measures each variant against the one before it and looks up the rewards for every
 * mission. After that the kinds are compared with one another, and the global constants and the
 * customers' pictures are checked. The configs are only read; the results go to the caller's list.
 */
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/resources/resource_definition.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/global_consts_definition.h"
#include "orders/floor.h"
#include "orders/trade_order_definition.h"

#include <algorithm>
#include <map>

namespace Client {

namespace {

// The limits must differ: 5 to 6 passes, 5 to 5 does not. The test for an empty id comes first, so
// such an id is not looked up.
bool IsSoundDraw(const IDbContext& configs, const GameResourceId& resource, int min, int max) {
    return !resource.IsEmpty() && configs.TryGet<ResourceDefinition>(DbEntityId(resource.Id())) && 0 < min && min < max;
}

// Empty for a sound one.
std::string FaultOfOrderRewards(
    const IDbContext& configs, const TradeOrderVariantDefinition& variant, const DbEntityId& mission) {
    const TradeOrderVariantLevelsDefinition* row = variant.FindRewards(mission);
    // The checks below read the row, so a missing one has to end here. Only the first fault of a
    // row is returned.
    if (!row) return "Needs a reward row";
    if (!IsSoundDraw(configs, row->RewardResourcesTypeFirst, row->MinRewardFirst, row->MaxRewardFirst) ||
        !IsSoundDraw(configs, row->RewardResourcesTypeSecond, row->MinRewardSecond, row->MaxRewardSecond))
        return "Needs two resources, each with a minimum above 0 and a maximum above that,";
    // The cast gives null for a missing reward as well as for one of another class, so one test
    // covers both. With a chance of 0 the reward is not looked at.
    if (variant.AdditionalRewardChance > 0 && !dynamic_cast<const ChestReward*>(row->AdditionalReward.get()))
        return "Needs a chest as additionalReward";
    return "";
}

// Of the same reward, whatever is drawn for either.
bool PaysMore(const TradeOrderVariantDefinition& larger, const TradeOrderVariantDefinition& smaller) {
    // Sets the least of the larger against the most of the smaller: after 10 to 20, a row of 20 to
    // 30 passes and one of 19 to 30 fails. IncomeTime must be strictly greater.
    return larger.IncomeTime > smaller.IncomeTime &&
           std::ranges::all_of(larger.MissionRewardVariants, [&](const TradeOrderVariantLevelsDefinition& row) {
               const TradeOrderVariantLevelsDefinition* other = smaller.FindRewards(row.MissionId);
               // A mission for which the smaller variant has no row passes here;
               // FaultOfOrderRewards reports that gap when the smaller one is checked.
               return !other || (row.RewardResourcesTypeFirst == other->RewardResourcesTypeFirst &&
                                    row.MinRewardFirst >= other->MaxRewardFirst &&
                                    row.RewardResourcesTypeSecond == other->RewardResourcesTypeSecond &&
                                    row.MinRewardSecond >= other->MaxRewardSecond);
           });
}

void CheckOrderKind(const IDbContext& configs, const TradeOrderDefinition& order, std::vector<std::string>& faults) {
    const auto require = [&](bool holds, const std::string& fault) {
        if (!holds) faults.push_back(DescribeFault(order, {}, fault));
    };
    require(order.OrderType != TradeOrderType::Auto, "Nobody accepts an automatic order");
    // Read "not this kind, or the condition holds": orders of other kinds pass by the first half.
    require(order.OrderType != TradeOrderType::Manual || order.Variants.size() == 3, "Needs a variant of each size");
    require(order.OrderType != TradeOrderType::Special || order.Variants.size() == 1, "Needs exactly one variant");
    require(order.CustomerVariants.size() >= order.Variants.size(), "Needs a customer for each variant");
    require(order.OrderType != TradeOrderType::Manual ||
                std::ranges::count(order.Variants, 0, &TradeOrderVariantDefinition::AdditionalRewardChance) > 0,
        "Needs a variant that never has a chest, for those who watch no videos");

    const TradeOrderVariantDefinition* smaller = nullptr;
    for (int index = 0; const TradeOrderVariantDefinition& variant : order.Variants) {
        const std::string place = Text::Format("variants[{0}]", index);
        // The index moves on here, after place was built from it, so the later faults of this
        // variant must use place and not index.
        require(variant.Index() == index++, place + ": Variants must stand in the order of their sizes");
        // The first variant is measured against 0. Ranges of 0.3, 0.3 and 1 pass; 0.5 followed by
        // 0.4 is a fault of the second.
        require((smaller ? smaller->Range : 0) <= variant.Range && 0 < variant.Range && variant.Range <= 1,
            place + ": Ranges must be above 0, up to 1 at most, and never fall");
        require(variant.IncomeTime != 0, place + ": Needs an incomeTime");
        require(!smaller || PaysMore(variant, *smaller), place + ": Must pay more of each reward than the size before");
        // Must follow the comparisons above, or the variant would be measured against itself. A
        // faulty variant becomes the measure for the next one too.
        smaller = &variant;
        CheckTerm(order, place + ".variantProgressTitleTerm", variant.VariantProgressTitleTerm, faults);
        for (const MissionDefinition* mission : configs.All<MissionDefinition>()) {
            const std::string fault = FaultOfOrderRewards(configs, variant, mission->Id);
            require(fault.empty(), Text::Format("{0}: {1} for mission '{2}'", place, fault, mission->Id));
        }
    }
}

} // namespace

void CheckOrders(const IDbContext& configs, std::vector<std::string>& faults) {
    std::map<TradeOrderType, const TradeOrderDefinition*> kinds;
    for (const TradeOrderDefinition* order : configs.All<TradeOrderDefinition>()) {
        CheckOrderKind(configs, *order, faults);
        // emplace keeps the first row of a kind and returns false for a later one, so the
        // comparisons below use the first.
        if (!kinds.emplace(order->OrderType, order).second)
            faults.push_back(DescribeFault(*order, {}, "Never comes: an earlier row has its orderType"));
    }
    // For a kind without a row, operator[] puts in a null pointer, which the tests below rely on.
    // A missing special order is no fault, a missing manual one is.
    const TradeOrderDefinition* manual = kinds[TradeOrderType::Manual];
    const TradeOrderDefinition* special = kinds[TradeOrderType::Special];
    if (!manual) faults.push_back("TradeOrderDefinition: Needs a manual order");
    const auto* big = manual ? manual->FindVariant(TradeOrderSize::Big) : nullptr;
    const auto* single = special ? special->FindVariant(TradeOrderSize::Small) : nullptr;
    // Compared only if both variants exist. If the big one draws up to 50 of a reward, the special
    // one has to start at 50 or more.
    if (big && single && !PaysMore(*single, *big))
        faults.push_back(
            DescribeFault(*special, {}, "Costs a video, so it must pay more of each reward than a big manual one"));
    for (const GlobalConstsDefinition* consts : configs.All<GlobalConstsDefinition>()) {
        if (consts->MinResourcesForOrder < 1 || consts->DefaultCubeWeight <= 0) // or an empty warehouse would sell
            faults.push_back(DescribeFault(*consts, {}, "minResourcesForOrder and defaultCubeWeight must be above 0"));
    }

    for (const CustomerDefinition* customer : configs.All<CustomerDefinition>()) {
        CheckAsset(*customer, "iconName", Engine::Sprite::Folders, customer->IconName, faults);
        CheckAsset(*customer, "bgName", Engine::Sprite::Folders, customer->BgName, faults);
    }
}

} // namespace Client
