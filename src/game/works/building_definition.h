#pragma once

#include "base/math/big_int.h"
#include "game/works/production_resource_definition.h"
#include "game/works/upgrade_step.h"

namespace Client {

enum class BuildingType { Sector, Warehouse, Transport, Conveyor, Production, Trade };

enum class BuildingOutlineColorType { White, Green, Blue, Red, Gray };

// One look of a building. It goes by the income level; that of a carrier by the level of its vehicles.
struct VisualStepDefinition : UpgradeStep {
    std::string BodyName; // in the template
    std::string ViewTerm; // template
    std::string IconName, IconBgName;
    BuildingOutlineColorType IconOutlineColor = BuildingOutlineColorType::White;
};

// Gates: at `Level` the next upgrade waits until the slot's first manager is at `ConstraintValue`, whatever the type.
enum class IncomeUpgradeConstraintType { ManagerLvl, TimeUpgradeLvl };
struct IncomeStepDefinition : UpgradeStep {
    IncomeUpgradeConstraintType ConstraintType = IncomeUpgradeConstraintType::ManagerLvl;
    int ConstraintValue = 0;
};

enum class TimeUpgradeConstraintType { ManagerLvl, IncomeUpgradeLvl };
struct TimeStepDefinition : UpgradeStep {
    TimeUpgradeConstraintType ConstraintType = TimeUpgradeConstraintType::ManagerLvl;
    int ConstraintValue = 0;
};

// One vehicle of a carrier, or one trap of a sector.
struct TransportersCountStepDefinition {
    int Index = 0;          // sectors: how many traps are open with this one
    int DependentValue = 0; // sectors: how many skiffs work then
    BigInt PriceValue;      // coins
};

// What stands in a slot.
struct BuildingDefinition : IDbEntity {
    std::string NameTerm;
    std::string TransportTargetTerm; // its name as an end of a carrier's route
    BuildingType Type = BuildingType::Sector;
    std::vector<VisualStepDefinition> VisualSteps;

    // What it makes, or what the skiffs of a sector bring
    DbEntityId ProdResOutType;
    const ProductionResourceDefinition* ProdOutResource = nullptr;

    // Of those that produce
    std::vector<TimeStepDefinition> TimeConstraintSteps;
    std::vector<IncomeStepDefinition> IncomeConstraintSteps;

    // Of carriers and sectors
    std::vector<TransportersCountStepDefinition> TransportersCountSteps;
    std::string ChildTerm;                            // template of a vehicle, or of a trap
    float LoadTimePerUnit = 0, UnloadTimePerUnit = 0; // seconds of a vehicle or skiff for each unit of weight
    float CooldownSec = 0;                            // between two trips
    int GatheringPointsNum = 0;                       // a note; the count steps say how many traps there are

    bool IsCarrier() const { return Type == BuildingType::Transport || Type == BuildingType::Conveyor; }
};

inline std::string ToText(const BuildingDefinition& building) {
    return Text::Format("[BuildingDefinition #{0}]", building.Id);
}

} // namespace Client
