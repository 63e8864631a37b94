#pragma once

#include "buildings/model/building_components.h"
#include "data/definitions/db_context.h"
#include "game/quests/mission_task_definition.h"
#include "game/world/mission_definition.h"

#include <functional>
#include <optional>

namespace Client {

// Levels that managers learn for their cards.
struct Training {
    int Levels = 0;
    BigInt Cogs;
};

// The cards that take a manager from nothing to a level.
int CardsForLevel(const ManagerDefinition& manager, int level);

// A quest's island as the definitions have it. Each kind of quest asks here whether it can be done; a fault says why
// not, and is empty where it can. Of managers' cards there are those that quests are sure to pay: the given ones of
// this island, and all of the islands before it.
class QuestIsland {
public:
    using Quests = std::vector<const MissionTaskDefinition*>;
    QuestIsland(const MissionTaskDefinition& quest, const MissionDefinition& mission, const IDbContext& configs,
        const Quests& others)
        : _quest(quest), _mission(mission), _configs(configs), _others(others) {}

    // Of a slot, and of the number that it has to reach: levels, whose gates must open, or vehicles
    using SlotNumber = int MissionSlotDefinition::*;
    std::string FaultOfMachine(const DbEntityId& slotId) const;
    std::string FaultOfLevel(const DbEntityId& machineId, BuildingUpgradeType type) const; // income or time
    std::string FaultOfCarrier(const DbEntityId& slotId, SlotNumber most = nullptr) const;
    std::string FaultOfGoods(const DbEntityId& buildingId) const; // that a machine has to make

    // Of a count that has an end here: a number, or what all slots of a type have together
    std::string FaultOfCount(const BigInt& most) const;
    std::string FaultOfSum(BuildingType type, int (*numberIn)(const MissionSlotDefinition& slot)) const;
    std::string FaultOfAllMachines() const; // of their income levels together

    // Of a manager's levels
    std::string FaultOfManager(const DbEntityId& managerId) const;
    Training TrainingOfNewcomers() const; // all who are new here. The others may have nothing left to learn

    static int SureCards(const Quests& quests, const DbEntityId& managerId);

private:
    using SlotFilter = std::function<bool(const MissionSlotDefinition& slot)>;
    const MissionSlotDefinition* FindSlot(const SlotFilter& isWanted) const;
    std::string FaultOfSlot(
        const DbEntityId& slotId, bool isOfThatKind(const BuildingDefinition&), SlotNumber most) const;

    // The first level at which a machine stops for want of cards, and why it does
    struct ClosedGate {
        int Level;
        std::string Fault;
    };
    std::optional<ClosedGate> FindClosedGate(const MissionSlotDefinition& machine, BuildingUpgradeType type) const;

    std::vector<const MissionDefinition*> IslandsSoFar() const; // of the location, this one included
    int SureCardsSoFar(const DbEntityId& managerId) const;

    const MissionTaskDefinition& _quest;
    const MissionDefinition& _mission;
    const IDbContext& _configs;
    const Quests& _others;
};

} // namespace Client
