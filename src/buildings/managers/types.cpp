/*
 * Describes to the type registry the managers' prices, rewards, chest rule, shop filter and save
 * records. Each gets a name as text, and its members are given as pairs of a name and a pointer to
 * the field. These texts stand apart from the C++ names, so renaming a field in the code leaves
 * the described name as it was.
 */
#include "buildings/floor.h"
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/managers_card_chest_conditional.h"
#include "buildings/managers/managers_ecs_model.h"
#include "data/definitions/references.h"
#include "game/works/slot_params_definition.h"

namespace Client {

void DescribeManagers(TypeRegistry& types) {
    const std::string space = "Client.Managers.Definitions.";
    // One key serves the three ids that refer to a manager: that of the price, of the card reward
    // and of the level reward.
    const ForeignKey manager{typeid(ManagerDefinition)};
    types.Describe<ManagersCardPrice>(space + "ManagersCardPrice", "#UJkBO2LQLU2Q96HJJMGcVg==")
        .Base<IPrice>()
        .Member("Id", &ManagersCardPrice::Id)
        .Mark(manager)
        .Member("Amount", &ManagersCardPrice::Amount);
    // LevelThen and CardsThen are left out, since they are filled in only when the cards are
    // given.
    types.Describe<ManagersCardReward>(space + "ManagersCardReward", "#lLGKhCnxEUuh6NNZWMQvtg==")
        .Base<IReward>()
        .Member("Id", &ManagersCardReward::Id)
        .Mark(manager)
        .Member("Amount", &ManagersCardReward::Amount);
    // There is no id to mark, as the manager has yet to be chosen.
    types.Describe<ManagersCardAmountReward>(space + "ManagersCardAmountReward", "#mzcZrMvJ90CwbjPzt0/Kdw==")
        .Base<IReward>()
        .Member("Amount", &ManagersCardAmountReward::Amount);
    types.Describe<ManagersLevelReward>(space + "ManagersLevelReward", "#d5PzaiwVZEyiIS/hzMfOKw==")
        .Base<IReward>()
        .Member("Id", &ManagersLevelReward::Id)
        .Mark(manager)
        .Member("LvlCount", &ManagersLevelReward::LvlCount);

    using ChestRule = ManagersCardChestConditional;
    // ForceDropManagers holds ids of slots despite its name, hence the key to
    // SlotParamsDefinition. UseManagersFromLevel has no key: it may also hold the word for the
    // current mission, and FaultOfCardRule checks it instead.
    types.Describe<ChestRule>(space + "ManagersCardChestConditional", "#dzupVXFY20+wJYUMOAb5ng==")
        .Base<ChestConditional>()
        .Member("CountDifferentManagers", &ChestRule::CountDifferentManagers)
        .Member("ForceDropManagers", &ChestRule::ForceDropManagers)
        .Mark(ForeignKey{typeid(SlotParamsDefinition)})
        .Member("UseManagersFromLevel", &ChestRule::UseManagersFromLevel)
        .Member("CardType", &ChestRule::CardType);
    types.Describe<ManagerCardTypeViewFilter>(space + "ManagerCardTypeViewFilter", "#Ap2hdJre7Ea9uenWxzA/NQ==")
        .Base<IViewFilter>()
        .Member("CardType", &ManagerCardTypeViewFilter::CardType);

    // A field added to the struct needs a Member line here as well, or the registry does not learn
    // of it.
    types.Describe<ManagerStorage>("Client.Managers.Model.Storage.ManagerStorage")
        .Member("Id", &ManagerStorage::Id)
        .Member("Level", &ManagerStorage::Level)
        .Member("CardCount", &ManagerStorage::CardCount)
        .Member("IsNew", &ManagerStorage::IsNew);
    // SegmentId, which Load compares with the location, is a member of the base and so is not
    // listed here.
    types.Describe<ManagersStorage>("Client.Managers.Model.Storage.ManagersStorage", "#3omKiRR8kUWocvZCikfANw==")
        .Base<ILocationStorageSegment>()
        .Member("Managers", &ManagersStorage::Managers);
}

} // namespace Client
