/*
 * Makes the chest classes known to a type registry: the definition, the reward that refers to it,
 * and the rules that a definition holds. DescribeChests goes through them in turn, and
 * DescribeChestRule does what the concrete rules have in common.
 */
#include "data/definitions/references.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "economy/floor.h"

namespace Client {

namespace {

// Builds the name from TypeName and sets ChestConditional as the base. The description is returned
// so that the caller can add members that only one rule has, as is done for
// RewardChestConditional.
template <class T> TypeDescription<T> DescribeChestRule(TypeRegistry& types, std::string_view typeId) {
    const std::string name = "Vantor.Client.Chests.Definitions.Conditionals." + TypeName<T>();
    return types.Describe<T>(name, typeId).template Base<ChestConditional>();
}

} // namespace

void DescribeChests(TypeRegistry& types) {
    // The dot at the end matters, since class names are appended directly.
    const std::string space = "Vantor.Client.Chests.Definitions.";
    types.Describe<ChestDefinition>(space + "ChestDefinition", "0b4b1149-13b1-4c26-9b3c-cdb67c9dafc4")
        .Base<IDbEntity>()
        .Member("Id", &ChestDefinition::Id)
        .Member("TitleTerm", &ChestDefinition::TitleTerm)
        .Member("ViewId", &ChestDefinition::ViewId)
        .Member("IconId", &ChestDefinition::IconId)
        .Member("Conditionals", &ChestDefinition::Conditionals);
    // The mark ties ChestId to ChestDefinition, so the key is known to name a chest and not just
    // to be some id.
    types.Describe<ChestReward>(space + "ChestReward", "2f17b1fc-0e8c-4604-ae60-abe0f56748fc")
        .Base<IReward>()
        .Member("ChestId", &ChestReward::ChestId)
        .Mark(ForeignKey{typeid(ChestDefinition)});

    // Mode and the two values are described once, here on the base, and the rules below refer to
    // it. It gets no id, unlike the concrete classes.
    types.Describe<ChestConditional>(space + "ChestConditional")
        .Member("Mode", &ChestConditional::Mode)
        .Member("Value1", &ChestConditional::Value1)
        .Member("Value2", &ChestConditional::Value2);
    DescribeChestRule<SoftCurrencyChestConditional>(types, "49afe1e2-5fac-4f15-a6e1-c64ff9cf3771");
    DescribeChestRule<HardCurrencyChestConditional>(types, "8bc99ec2-ac3d-425f-84ea-2a4d7c899c2d");
    DescribeChestRule<UpgradeCurrencyChestConditional>(types, "a29ff762-dbb0-4923-ac12-5b7d0d4d9a3e");
    DescribeChestRule<IncomeTimeChestConditional>(types, "4836d2bb-cc7e-45d8-a440-8ac93b7f81d5");
    DescribeChestRule<RewardChestConditional>(types, "e5eb53a4-9068-4f43-8899-7bea95655f29")
        .Member("Reward", &RewardChestConditional::Reward);
}

} // namespace Client
