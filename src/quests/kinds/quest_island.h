#pragma once

#include "data/definitions/db_context.h"
#include "game/quests/mission_task_definition.h"
#include "game/world/mission_definition.h"

#include <functional>

namespace Client {

// Levels that managers learn for their cards.
struct Training {
    int Levels = 0;
    BigInt Cogs;
};

// A quest's island as the definitions have it. Each kind of quest asks here whether it can be done; a fault says why
// not, and is empty where it can.
class QuestIsland {
public:
    QuestIsland(const MissionTaskDefinition& quest, const MissionDefinition& mission, const IDbContext& configs)
        : _quest(quest), _mission(mission), _configs(configs) {}

    // Of a slot, and of the number that it has to reach: levels or vehicles, if they have an end
    using SlotNumber = int MissionSlotDefinition::*;
    std::string FaultOfMachine(const DbEntityId& slotId, SlotNumber most = nullptr) const;
    std::string FaultOfCarrier(const DbEntityId& slotId, SlotNumber most = nullptr) const;
    std::string FaultOfGoods(const DbEntityId& buildingId) const; // that a machine has to make

    // Of a count that has an end here: a number, or what all slots of a type have together
    std::string FaultOfCount(const BigInt& most) const;
    std::string FaultOfSum(BuildingType type, int (*numberIn)(const MissionSlotDefinition& slot)) const;

    // Of a manager's levels. Cards count that quests are sure to bring, this one apart.
    std::string FaultOfManager(const DbEntityId& managerId) const;
    Training TrainingOfNewcomers() const; // all who are new here. The others may have nothing left to learn

    static int SureCards(const std::vector<const MissionTaskDefinition*>& quests, const DbEntityId& managerId);

private:
    using SlotFilter = std::function<bool(const MissionSlotDefinition& slot)>;
    const MissionSlotDefinition* FindSlot(const SlotFilter& isWanted) const;
    std::string FaultOfSlot(
        const DbEntityId& slotId, bool isOfThatKind(const BuildingDefinition&), SlotNumber most) const;

    std::vector<const MissionDefinition*> IslandsSoFar() const; // of the location, this one included

    const MissionTaskDefinition& _quest;
    const MissionDefinition& _mission;
    const IDbContext& _configs;
};

} // namespace Client
