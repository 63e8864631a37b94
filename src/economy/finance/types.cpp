/*
 * Tells a TypeRegistry how the finance records are built: the name of each, its base, and its
 * members as pairs of a string and a member pointer. DescribeFinance is the entry; it runs the
 * four static functions, one for each group, and adds the update action itself. The strings stand
 * apart from the C++ names, so renaming a class or a field leaves them as they were.
 */
#include "economy/finance/finance_storage.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/resources/resource_definition.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance/rewards/take_reward_update_action.h"
#include "economy/floor.h"

namespace Client {

static void DescribeResources(TypeRegistry& types) {
    // This prefix is not the C++ namespace, which is Client. The first name comes out as
    // Vantor.Client.Finance.Definitions.ResourceDefinition.
    const std::string space = "Vantor.Client.Finance.Definitions.";
    types.Describe<ResourceDefinition>(space + "ResourceDefinition", "b097d194-4c60-47a6-8447-92008bbb1bb0")
        .Base<IDbEntity>()
        .Member("Id", &ResourceDefinition::Id)
        .Member("HasNotice", &ResourceDefinition::HasNotice)
        .Member("StorageType", &ResourceDefinition::StorageType)
        .Member("ViewVariants", &ResourceDefinition::ViewVariants);
    types.Describe<ResourceVariantDefinition>(space + "ResourceVariantDefinition")
        .Member("VariationId", &ResourceVariantDefinition::VariationId)
        .Member("DefaultViewId", &ResourceVariantDefinition::DefaultViewId)
        .Member("ImageForNotEnoughWindow", &ResourceVariantDefinition::ImageForNotEnoughWindow)
        .Member("Term", &ResourceVariantDefinition::Term)
        .Member("Symbol", &ResourceVariantDefinition::Symbol)
        .Member("CurrencyViewId", &ResourceVariantDefinition::CurrencyViewId);
}

static void DescribeFinanceStorage(TypeRegistry& types) {
    const std::string space = "Vantor.Client.Finance.Model.Storage.";
    // Each pair of key and value types makes a C++ type of its own, so each is described
    // separately.
    KeyValueItem<GameResourceId, BigInt>::Describe(types);
    KeyValueItem<DbEntityId, std::int64_t>::Describe(types);
    KeyValueItem<DbEntityId, int>::Describe(types);
    types.Describe<LocationResourcesStorage>(space + "LocationResourcesStorage")
        .Member("LocationId", &LocationResourcesStorage::LocationId)
        .Member("Resources", &LocationResourcesStorage::Resources);
    types.Describe<PlayerFinanceStorage>(space + "PlayerFinanceStorage", "c537ba47-565c-4f37-9e78-4c897a25833b")
        .Base<IProfileStorageSegment>()
        .Member("GlobalResources", &PlayerFinanceStorage::GlobalResources)
        .Member("LocationResources", &PlayerFinanceStorage::LocationResources)
        .Member("PurchaseTime", &PlayerFinanceStorage::PurchaseTime)
        .Member("DisplayTime", &PlayerFinanceStorage::DisplayTime)
        .Member("PurchaseCount", &PlayerFinanceStorage::PurchaseCount)
        .Member("HasRecordedInAppPurchase", &PlayerFinanceStorage::HasRecordedInAppPurchase);
}

// The interfaces come first and have neither a second string nor members. The concrete prices name
// them through Base, so IResourcePrice links both resource prices to IPrice.
static void DescribePrices(TypeRegistry& types) {
    const std::string space = "Vantor.Client.Finance.Definitions.Price.";
    types.Describe<IPrice>(space + "IPrice");
    types.Describe<IResourcePrice>(space + "IResourcePrice").Base<IPrice>();
    types.Describe<FreePrice>(space + "FreePrice", "1bd59123-d71c-4d3a-ba28-ee27feb5c5da").Base<IPrice>();
    types.Describe<GameResourcePrice>(space + "GameResourcePrice", "4936f73e-51c6-4293-bf76-81f9f91b76d6")
        .Base<IResourcePrice>()
        .Member("Id", &GameResourcePrice::Id)
        .Member("Amount", &GameResourcePrice::Amount);
    types.Describe<GameResourceBigPrice>(space + "GameResourceBigPrice", "119b6945-2222-4a7d-8ada-2658342bbb15")
        .Base<IResourcePrice>()
        .Member("Id", &GameResourceBigPrice::Id)
        .Member("Amount", &GameResourceBigPrice::Amount);
}

// Base forms the chain that FaultOfRewardLook relies on when it asks whether a type is an IReward.
// A kind described without it would be passed over there.
static void DescribeRewards(TypeRegistry& types) {
    const std::string space = "Vantor.Client.Finance.Definitions.Reward.";
    types.Describe<IReward>("Vantor.Client.Finance.Definitions.Contracts.IReward")
        .Member("ViewId", &IReward::ViewId)
        .Member("AnalyticsId", &IReward::AnalyticsId)
        .Member("ViewVfx", &IReward::ViewVfx);
    types.Describe<IResourceReward>(space + "IResourceReward").Base<IReward>();
    types.Describe<EmptyReward>(space + "EmptyReward", "1cff700e-ab36-4afb-bf99-b35067b52aa6").Base<IReward>();
    // Id is declared in IResourceReward, yet it is listed by each concrete kind and not by that
    // base, so a new kind has to list it as well. IMultiplicable is not described: Multiply finds
    // it with dynamic_cast.
    types.Describe<GameResourceReward>(space + "GameResourceReward", "2380acb3-46b8-40f3-bb97-53b6ad3bc3a4")
        .Base<IResourceReward>()
        .Member("Id", &GameResourceReward::Id)
        .Member("Amount", &GameResourceReward::Amount);
    // The member names are the same as above, but Amount is a BigInt here and a double there.
    types.Describe<GameResourceBigReward>(space + "GameResourceBigReward", "32dadf77-9482-4675-b292-8ff92eddb281")
        .Base<IResourceReward>()
        .Member("Id", &GameResourceBigReward::Id)
        .Member("Amount", &GameResourceBigReward::Amount);
    types.Describe<IdleTimeReward>(space + "IdleTimeReward", "6a6319d2-a298-4cf2-827c-86ea8571d52b")
        .Base<IReward>()
        .Member("TimeSec", &IdleTimeReward::TimeSec);
    // The elements are RewardPtr, so a pack can hold different kinds of reward, another pack among
    // them.
    types.Describe<PackReward>(space + "PackReward", "25e96f08-e72b-46c5-b2c4-e3251dec7c3f")
        .Base<IReward>()
        .Member("Rewards", &PackReward::Rewards);
}

void DescribeFinance(TypeRegistry& types) {
    DescribeResources(types);
    DescribeFinanceStorage(types);
    DescribePrices(types);
    DescribeRewards(types);
    // The C++ base is UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded>, but the plain
    // IUpdateActionDefinition is named here, so the moment at which the action runs is not listed.
    types
        .Describe<TakeRewardUpdateActionDef>(
            "Vantor.Client.UpdateActions.Definitions.Actions.TakeRewardUpdateActionDef",
            "9654ab99-d515-46de-abac-d221093f69fc")
        .Base<IUpdateActionDefinition>()
        .Member("Reward", &TakeRewardUpdateActionDef::Reward);
}

} // namespace Client
