/*
 * Registers the data of the orders under fixed names: first the definitions that designers fill
 * in, then what is saved of a player's orders, then the components of the running game. The names
 * are texts of their own, apart from the C++ names, so renaming a type or member here does not
 * change what data is read or written under. DescribeOrders is the only function seen from
 * outside; the two helpers are split by kind of data.
 */
#include "data/definitions/references.h"
#include "ecs/components/describe_components.h"
#include "game/world/mission_definition.h"
#include "orders/floor.h"
#include "orders/logic/trade_orders_ecs_model.h"

namespace Client {

namespace {

// Goes from the inside out: customer, row of rewards, variant, and last the order that holds the
// variants.
void DescribeOrderDefinitions(TypeRegistry& types) {
    // The customer has a namespace of its own, so its name is written in full and not built from
    // the prefix below.
    types.Describe<CustomerDefinition>("Client.Buildings.Definitions.CustomerDefinition")
        .Base<IDbEntity>()
        .Member("Id", &CustomerDefinition::Id)
        .Member("IconName", &CustomerDefinition::IconName)
        .Member("BgName", &CustomerDefinition::BgName);

    const std::string space = "Client.TradeOrders.Definition.";
    using Row = TradeOrderVariantLevelsDefinition;
    // Size is not registered, so a row read through this description keeps the default, Small. Its
    // true size is that of the variant that holds it. Mark applies to the member before it:
    // MissionId must name a mission.
    types.Describe<Row>(space + "TradeOrderVariantLevelsDefinition")
        .Member("MissionId", &Row::MissionId)
        .Mark(ForeignKey{typeid(MissionDefinition)})
        .Member("RewardResourcesTypeFirst", &Row::RewardResourcesTypeFirst)
        .Member("MinRewardFirst", &Row::MinRewardFirst)
        .Member("MaxRewardFirst", &Row::MaxRewardFirst)
        .Member("RewardResourcesTypeSecond", &Row::RewardResourcesTypeSecond)
        .Member("MinRewardSecond", &Row::MinRewardSecond)
        .Member("MaxRewardSecond", &Row::MaxRewardSecond)
        .Member("AdditionalReward", &Row::AdditionalReward);
    // The rows of rewards are nested in the variant, so they need no reference to it and have no
    // Id.
    types.Describe<TradeOrderVariantDefinition>(space + "TradeOrderVariantDefinition")
        .Member("Size", &TradeOrderVariantDefinition::Size)
        .Member("Range", &TradeOrderVariantDefinition::Range)
        .Member("VariantProgressTitleTerm", &TradeOrderVariantDefinition::VariantProgressTitleTerm)
        .Member("AdditionalRewardChance", &TradeOrderVariantDefinition::AdditionalRewardChance)
        .Member("IncomeTime", &TradeOrderVariantDefinition::IncomeTime)
        .Member("MissionRewardVariants", &TradeOrderVariantDefinition::MissionRewardVariants);
    // This type is registered with an identifier besides its name. Leave both as they are when the
    // class is renamed or moved. The foreign key after CustomerVariants ties its ids to the
    // customers.
    types.Describe<TradeOrderDefinition>(space + "TradeOrderDefinition", "DA36E5F3-6F71-407D-90D8-6AA36377981A")
        .Base<IDbEntity>()
        .Member("Id", &TradeOrderDefinition::Id)
        .Member("OrderType", &TradeOrderDefinition::OrderType)
        .Member("CooldownSec", &TradeOrderDefinition::CooldownSec)
        .Member("Variants", &TradeOrderDefinition::Variants)
        .Member("CustomerVariants", &TradeOrderDefinition::CustomerVariants)
        .Mark(ForeignKey{typeid(CustomerDefinition)})
        .Member("SkipAdsPrice", &TradeOrderDefinition::SkipAdsPrice)
        .Member("SkipPrice", &TradeOrderDefinition::SkipPrice);
}

// A member that is left out here is not part of the description, so a new field of a saved order
// must be added to its list too.
void DescribeSavedOrders(TypeRegistry& types) {
    const std::string space = "Client.TradeOrders.Model.Storage.";
    // Its name lies under the models of the UI, unlike the prefix of the other saved types, so it
    // is written in full.
    types.Describe<GeneratedOrderStorageModel>("Client.TradeOrders.UI.Models.GeneratedOrderStorageModel")
        .Member("CustomerId", &GeneratedOrderStorageModel::CustomerId)
        .Member("Resources", &GeneratedOrderStorageModel::Resources)
        .Member("Rewards", &GeneratedOrderStorageModel::Rewards)
        .Member("ChestReward", &GeneratedOrderStorageModel::ChestReward);
    // This type lists its own members, so changes to them belong in its own Describe.
    SavedOrderVariant::Describe(types);
    types.Describe<TradeOrderStorage>(space + "TradeOrderStorage")
        .Member("Id", &TradeOrderStorage::Id)
        .Member("State", &TradeOrderStorage::State)
        .Member("TimerCurrent", &TradeOrderStorage::TimerCurrent)
        .Member("TimerMax", &TradeOrderStorage::TimerMax)
        .Member("RewardMultiplied", &TradeOrderStorage::RewardMultiplied)
        .Member("Resources", &TradeOrderStorage::Resources)
        .Member("GeneratedVariants", &TradeOrderStorage::GeneratedVariants)
        .Member("ChosenVariant", &TradeOrderStorage::ChosenVariant);
    // The segment that a mission saves: the orders and their queue together. Like the order's
    // definition it has an identifier besides its name, and that must stay the same for existing
    // saves.
    types.Describe<TradeOrdersStorage>(space + "TradeOrdersStorage", "EC74E494-56E1-4D65-8E10-F05009CCF3C4")
        .Base<IMissionStorageSegment>()
        .Member("Orders", &TradeOrdersStorage::Orders)
        .Member("OrdersQueue", &TradeOrdersStorage::OrdersQueue);
}

} // namespace

void DescribeOrders(TypeRegistry& types) {
    DescribeOrderDefinitions(types);
    DescribeSavedOrders(types);
    // The components share one prefix and are described in one call. A new component of the orders
    // has to join this list.
    DescribeComponents<CTradeOrder, COrderGeneratedVariants, COrderResourcesCount, CRequestOrderProcessReward,
        COrderFaultLogged, CTradeOrdersQueue, COrderTransitState, CChosenOrderVariant, COrderRewardMultiplied,
        CRequestOrderReward>(types, "Client.TradeOrders.Components", In::Game);
}

} // namespace Client
