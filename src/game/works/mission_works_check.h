/*
 * Declares a checker that is built for one mission, run once and dropped. It keeps nothing but
 * references, so the configs, the carriers, the mission and the list of faults must all outlive
 * it. The list may already hold entries; new ones are added behind them.
 */
#pragma once

#include "data/definitions/db_context.h"
#include "game/world/mission_definition.h"

namespace Client {

struct PlayGameConfig;

// The part of CheckWorks that asks whether the slots of one mission fit together.
class MissionWorksCheck {
public:
    MissionWorksCheck(const IDbContext& configs, const PlayGameConfig& carriers, const MissionDefinition& mission,
        std::vector<std::string>& faults)
        : _configs(configs), _carriers(carriers), _mission(mission), _faults(faults) {}

    // Running it twice would list most faults twice.
    void Run();

private:
    using Slot = MissionSlotDefinition;

    // When this is false, Run stops before the other checks.
    bool CheckComplete();
    void CheckPlan();
    void CheckNumbers(const Slot& slot);
    void CheckLinks(const Slot& slot);
    void CheckSector(const Slot& slot);
    void CheckCarrier(const Slot& slot);
    void CheckGantry(const Slot& slot);
    void CheckProduction(const Slot& slot);
    void CheckWarehouse(const Slot& slot);

    const Slot* Find(const DbEntityId& slotId) const;
    std::vector<const Slot*> SlotsOf(BuildingType type) const;
    bool Require(bool holds, std::string_view fault);
    // Puts the slot's id in front of the text and passes it on to the overload above.
    bool Require(const Slot& slot, bool holds, std::string_view fault);

    const IDbContext& _configs;
    const PlayGameConfig& _carriers;
    const MissionDefinition& _mission;
    std::vector<std::string>& _faults;
};

} // namespace Client
