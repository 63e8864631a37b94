#pragma once

#include "bonuses/video/kinds/bonus_definition.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

enum class ManagerCardType;

// What takes part in a draw
struct BonusBaseData {
    explicit BonusBaseData(const BonusBaseDefinition& bonus) : Weight(bonus.Chance), Bonus(&bonus) {}

    float Weight;
    const BonusBaseDefinition* Bonus;
};
struct BuildingWeightData {
    static constexpr float WeightDefaultMultiplier = 10;

    std::vector<DbEntityId> SlotIds;
    float Weight = WeightDefaultMultiplier;
};
struct ManagerTypeWeightData {
    ManagerCardType CardType;
    int Weight = 0;
};
struct ManagerRewardData {
    DbEntityId ManagerId;
    int Quantity = 0;
};

// Why it does not, or with another weight
enum class ReasonNonAvailabilityBonusTypes {
    Level,
    LowBuildingLevel,
    FarmAreMissing,
    BuildingIsBoosted,
    ChestPurchased,
    AllManagerMaxLevel,
    IncorrectLocation
};
enum class ReasonChangesBonusFirstWeights {
    NoAndsPurchased,
    WarehouseCantPossibilityOfExportingResources,
    TransportCantPossibilityOfExportingResources,
    HasUpgradeBuildingQuest,
    HasEarnedSoftQuest
};
enum class ReasonTwoWeights { OneAutoManager, AllAutoManager, RandomManagers };

// Tells in the log how an offer came to be chosen, for whoever tunes the tables.
class VideoBonusLogger {
public:
    explicit VideoBonusLogger(const IDbContext& configs) : _configs(configs) {}

    // These gather lines, and PrintLog writes all that there are as one message.
    void AddNonAvailabilityBonusLog(ReasonNonAvailabilityBonusTypes reason, const DbEntityId& bonusId);
    void AddWeightsChangesBonusLog(
        ReasonChangesBonusFirstWeights reason, const DbEntityId& bonusId, float weightBefore, float weightAfter);
    void AddBuildingsWeight(const BuildingWeightData& buildings);
    void AddRandomsBuilding(const DbEntityId& slotId);
    void PrintLog();

    // These write at once; the first one with what has been gathered.
    void PrintAllAvailableBonusesWeight(const std::vector<BonusBaseData>& candidates);
    void LogCurrentBonus(const BonusBaseDefinition& bonus) const;
    void PrintManagersLogs(ReasonTwoWeights reason) const;

private:
    const DbEntityId& BuildingOf(const DbEntityId& slotId) const;

    const IDbContext& _configs;
    std::string _lines;
};

} // namespace Client
