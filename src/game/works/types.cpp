/*
 * Tells the type registry how the records of the works are built: for each a name as text, its
 * stored members, and the pointers that are computed from them. DescribeWorks runs the three
 * groups one after the other on the same registry, the only state they share. A mark stands right
 * after the member it concerns: KeyValue on a computed pointer names the member with its key,
 * ForeignKey on an id names the type of record that the id belongs to. All names are literals, so
 * renaming a C++ type or field leaves them as they are, and a new field has to be added here by
 * hand.
 */
#include "data/definitions/references.h"
#include "game/floor.h"
#include "game/works/building_levels_reward.h"
#include "game/works/mission_slot_definition.h"
#include "game/world/location_definition.h"

namespace Client {

namespace {

// The prefix in `space` belongs to the registered names alone; the C++ types themselves live
// directly in Client, so the two need not agree.
void DescribeBuildingRecords(TypeRegistry& types) {
    const std::string space = "Client.Buildings.Definitions.";
    // Naming IDbEntity as the base does not replace listing Id: the records here that have this
    // base list their Id as well, and a new one should do the same.
    types.Describe<ProductionResourceDefinition>(space + "ProductionResourceDefinition", "#GpPY0bZVTUee2edIpkWvxQ==")
        .Base<IDbEntity>()
        .Member("Id", &ProductionResourceDefinition::Id)
        .Member("Weight", &ProductionResourceDefinition::Weight)
        .Member("DefaultIcon", &ProductionResourceDefinition::DefaultIcon)
        .Member("DefaultIconTerm", &ProductionResourceDefinition::DefaultIconTerm)
        .Member("PrefabTerm", &ProductionResourceDefinition::PrefabTerm)
        .Member("ResNameTerm", &ProductionResourceDefinition::ResNameTerm);

    types.Describe<VisualStepDefinition>(space + "VisualStepDefinition")
        .Member("Level", &VisualStepDefinition::Level)
        .Member("BodyName", &VisualStepDefinition::BodyName)
        .Member("ViewTerm", &VisualStepDefinition::ViewTerm)
        .Member("IconName", &VisualStepDefinition::IconName)
        .Member("IconBgName", &VisualStepDefinition::IconBgName)
        .Member("IconOutlineColor", &VisualStepDefinition::IconOutlineColor);
    // Time steps and income steps have the same three members but are separate types, so a member
    // that is added to one has to be added to the other too.
    types.Describe<TimeStepDefinition>(space + "TimeStepDefinition")
        .Member("Level", &TimeStepDefinition::Level)
        .Member("ConstraintType", &TimeStepDefinition::ConstraintType)
        .Member("ConstraintValue", &TimeStepDefinition::ConstraintValue);
    types.Describe<IncomeStepDefinition>(space + "IncomeStepDefinition")
        .Member("Level", &IncomeStepDefinition::Level)
        .Member("ConstraintType", &IncomeStepDefinition::ConstraintType)
        .Member("ConstraintValue", &IncomeStepDefinition::ConstraintValue);
    // Unlike the other steps, this one goes by an Index and not by a Level, so it is not an entry
    // for a search by level such as FindStep.
    types.Describe<TransportersCountStepDefinition>(space + "TransportersCountStepDefinition")
        .Member("Index", &TransportersCountStepDefinition::Index)
        .Member("DependentValue", &TransportersCountStepDefinition::DependentValue)
        .Member("PriceValue", &TransportersCountStepDefinition::PriceValue);
    // ProdOutResource is not stored: its mark pairs it with ProdResOutType, the member that says
    // which resource is meant. If that member is renamed here, the text in the mark has to change
    // with it.
    types.Describe<BuildingDefinition>(space + "BuildingDefinition", "#SH6fq/olWUeoXraofzq6Mw==")
        .Base<IDbEntity>()
        .Member("Id", &BuildingDefinition::Id)
        .Member("NameTerm", &BuildingDefinition::NameTerm)
        .Member("TransportTargetTerm", &BuildingDefinition::TransportTargetTerm)
        .Member("Type", &BuildingDefinition::Type)
        .Member("ProdResOutType", &BuildingDefinition::ProdResOutType)
        .Member("LoadTimePerUnit", &BuildingDefinition::LoadTimePerUnit)
        .Member("UnloadTimePerUnit", &BuildingDefinition::UnloadTimePerUnit)
        .Member("CooldownSec", &BuildingDefinition::CooldownSec)
        .Member("GatheringPointsNum", &BuildingDefinition::GatheringPointsNum)
        .Member("ChildTerm", &BuildingDefinition::ChildTerm)
        .Member("VisualSteps", &BuildingDefinition::VisualSteps)
        .Member("TimeConstraintSteps", &BuildingDefinition::TimeConstraintSteps)
        .Member("IncomeConstraintSteps", &BuildingDefinition::IncomeConstraintSteps)
        .Member("TransportersCountSteps", &BuildingDefinition::TransportersCountSteps)
        .Computed("ProdOutResource", &BuildingDefinition::ProdOutResource)
        .Mark(KeyValue{"ProdResOutType"});
    // A reward is no IDbEntity. Its Id is not its own but that of the building it is for, which is
    // why it carries a foreign key.
    types.Describe<BuildingLevelsReward>(space + "BuildingLevelsReward", "#JSHfLF3HbUKYq7XqBfRxNg==")
        .Base<IReward>()
        .Member("Id", &BuildingLevelsReward::Id)
        .Mark(ForeignKey{typeid(BuildingDefinition)})
        .Member("Amount", &BuildingLevelsReward::Amount);
}

// Slots come in two halves: SlotParamsDefinition is what all missions share, MissionSlotDefinition
// is what one mission makes of it, with its own multiplier and initial values.
void DescribeSlotRecords(TypeRegistry& types) {
    const std::string space = "Client.Buildings.Definitions.";
    // The Id is that of a slot, not of a building. The mark needs only the typeid, so it can name
    // SlotParamsDefinition although that is described after it.
    types.Describe<StorageRef>("Client.Definitions.Missions.Types.StorageRef")
        .Member("Id", &StorageRef::Id)
        .Mark(ForeignKey{typeid(SlotParamsDefinition)})
        .Member("StorageIdx", &StorageRef::StorageIdx);
    // The two computed members find their targets in opposite ways. Building follows the key in
    // BuildingId. Managers has no key on this side, because the link is kept by the managers, each
    // with its SlotId; hence a table reference in place of a KeyValue.
    types.Describe<SlotParamsDefinition>(space + "SlotParamsDefinition", "#Hi6IWT2n2ke3ty2iJ0KnoA==")
        .Base<IDbEntity>()
        .Member("Id", &SlotParamsDefinition::Id)
        .Member("BuildingId", &SlotParamsDefinition::BuildingId)
        .Member("OpenedAtStart", &SlotParamsDefinition::OpenedAtStart)
        .Member("StorageMaxCapacity", &SlotParamsDefinition::StorageMaxCapacity)
        .Member("StorageCount", &SlotParamsDefinition::StorageCount)
        .Member("StartPriceAutoManager", &SlotParamsDefinition::StartPriceAutoManager)
        .Member("Sources", &SlotParamsDefinition::Sources)
        .Computed("Building", &SlotParamsDefinition::Building)
        .Mark(KeyValue{"BuildingId"})
        .Computed("Managers", &SlotParamsDefinition::Managers)
        .Mark(TableReference());

    // PriceToOpen is a PricePtr and can thus be a price of different kinds, while the two upgrade
    // prices are plain numbers. Slots reach this record through InitialValueId.
    types.Describe<SlotInitialValuesDefinition>(space + "SlotInitialValuesDefinition")
        .Base<IDbEntity>()
        .Member("Id", &SlotInitialValuesDefinition::Id)
        .Member("PriceToOpen", &SlotInitialValuesDefinition::PriceToOpen)
        .Member("StartValue", &SlotInitialValuesDefinition::StartValue)
        .Member("UpgradeFactor", &SlotInitialValuesDefinition::UpgradeFactor)
        .Member("FirstUpgradePrice", &SlotInitialValuesDefinition::FirstUpgradePrice)
        .Member("PriceUpgradeMult", &SlotInitialValuesDefinition::PriceUpgradeMult)
        .Member("StartProdTime", &SlotInitialValuesDefinition::StartProdTime)
        .Member("ProdTimeDecrFactor", &SlotInitialValuesDefinition::ProdTimeDecrFactor)
        .Member("FirstTimeUpgradePrice", &SlotInitialValuesDefinition::FirstTimeUpgradePrice)
        .Member("TimeUpgradePriceMultiplier", &SlotInitialValuesDefinition::TimeUpgradePriceMultiplier);
    // Level is inherited from UpgradeStep but listed directly, without a base. The steps have to
    // ascend by it, since the last one reached holds: with steps at 1, 10 and 25, FindStep gives
    // the step of 10 at level 12, and null at level 0.
    types.Describe<BuildingStepDefinition>(space + "BuildingStepDefinition")
        .Member("Level", &BuildingStepDefinition::Level)
        .Member("Value", &BuildingStepDefinition::Value);
    types.Describe<SlotMultiplierDefinition>(space + "SlotMultiplierDefinition")
        .Base<IDbEntity>()
        .Member("Id", &SlotMultiplierDefinition::Id)
        .Member("Steps", &SlotMultiplierDefinition::Steps);

    // It has no Id of its own; SlotId says which slot it is about. Each of the three computed
    // pointers is paired with the id member named in its mark, so a pointer and its id have to be
    // kept together when either changes.
    types.Describe<MissionSlotDefinition>("Client.Definitions.Missions.MissionSlotDefinition")
        .Member("SlotId", &MissionSlotDefinition::SlotId)
        .Member("MultiplierId", &MissionSlotDefinition::MultiplierId)
        .Member("InitialValueId", &MissionSlotDefinition::InitialValueId)
        .Member("MaxUpgradedIncomeLevel", &MissionSlotDefinition::MaxUpgradedIncomeLevel)
        .Member("MaxUpgradedTimeLevel", &MissionSlotDefinition::MaxUpgradedTimeLevel)
        .Member("RequireAutoManagerLevel", &MissionSlotDefinition::RequireAutoManagerLevel)
        .Member("AutomationType", &MissionSlotDefinition::AutomationType)
        .Member("LevelMultiplier", &MissionSlotDefinition::LevelMultiplier)
        .Member("SlotInfoIcon", &MissionSlotDefinition::SlotInfoIcon)
        .Member("SlotInfoTitle", &MissionSlotDefinition::SlotInfoTitle)
        .Computed("Params", &MissionSlotDefinition::Params)
        .Mark(KeyValue{"SlotId"})
        .Computed("Multiplier", &MissionSlotDefinition::Multiplier)
        .Mark(KeyValue{"MultiplierId"})
        .Computed("InitialValue", &MissionSlotDefinition::InitialValue)
        .Mark(KeyValue{"InitialValueId"});
}

void DescribeManagerRecords(TypeRegistry& types) {
    // A level is a plain value without an Id, so no key can point to it, unlike the manager below.
    types.Describe<ManagerLevelDefinition>("Client.Managers.Definitions.ManagerLevelDefinition")
        .Member("Multiplier", &ManagerLevelDefinition::Multiplier)
        .Member("RequiredCards", &ManagerLevelDefinition::RequiredCards)
        .Member("Price", &ManagerLevelDefinition::Price)
        .Member("HardPricePerCard", &ManagerLevelDefinition::HardPricePerCard);
    // SlotId has both kinds of link: as a foreign key it must name a slot, and as a key value it
    // leads to the computed Slot. LocationId has only the first, so no pointer to the location
    // comes with it. The typeid needs the complete LocationDefinition, hence the include of its
    // header.
    types.Describe<ManagerDefinition>("Client.Managers.Definitions.ManagerDefinition", "#9+6WJSiVRUuiI+Sh70Y4GA==")
        .Base<IDbEntity>()
        .Member("Id", &ManagerDefinition::Id)
        .Member("LocationId", &ManagerDefinition::LocationId)
        .Mark(ForeignKey{typeid(LocationDefinition)})
        .Member("SlotId", &ManagerDefinition::SlotId)
        .Mark(ForeignKey{typeid(SlotParamsDefinition)})
        .Computed("Slot", &ManagerDefinition::Slot)
        .Mark(KeyValue{"SlotId"})
        .Member("CardType", &ManagerDefinition::CardType)
        .Member("Status", &ManagerDefinition::Status)
        .Member("CardColorType", &ManagerDefinition::CardColorType)
        .Member("PrefabName", &ManagerDefinition::PrefabName)
        .Member("IconName", &ManagerDefinition::IconName)
        .Member("Levels", &ManagerDefinition::Levels)
        .Member("NameTerm", &ManagerDefinition::NameTerm);
}

} // namespace

// The one entry point; the three functions above are local to this file, so a further group of
// records has to be called from here to be registered.
void DescribeWorks(TypeRegistry& types) {
    DescribeBuildingRecords(types);
    DescribeSlotRecords(types);
    DescribeManagerRecords(types);
}

} // namespace Client
