#pragma once

#include "bonuses/video/channels/video_bonus_logger.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

enum class ManagerCardType;

// What takes part in a draw, besides bonuses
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

enum class ReasonChangesBonusFirstWeights {
    NoAndsPurchased,
    WarehouseCantPossibilityOfExportingResources,
    TransportCantPossibilityOfExportingResources,
    HasUpgradeBuildingQuest,
    HasEarnedSoftQuest
};
enum class ReasonTwoWeights { OneAutoManager, AllAutoManager, RandomManagers };

// Also tells of draws among buildings and managers, and of weights that change. The game's draws know neither.
class DetailedBonusLogger : public VideoBonusLogger {
public:
    explicit DetailedBonusLogger(const IDbContext& configs) : _configs(configs) {}

    // These gather lines
    void AddWeightsChangesBonusLog(
        ReasonChangesBonusFirstWeights reason, const DbEntityId& bonusId, float weightBefore, float weightAfter);
    void AddBuildingsWeight(const BuildingWeightData& buildings);
    void AddRandomsBuilding(const DbEntityId& slotId);

    void PrintManagersLogs(ReasonTwoWeights reason) const; // writes at once

private:
    const DbEntityId& BuildingOf(const DbEntityId& slotId) const;

    const IDbContext& _configs;
};

} // namespace Client
