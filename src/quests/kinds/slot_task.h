/*
 * Gives quests about a single slot their shared record and base class. The record's Id leads to
 * the live slot entity, and from there to the building's definition, which decides on icon and
 * material.
 */
#pragma once

#include "buildings/model/building_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "quests/kinds/quest_task.h"

namespace Client {

struct ISlotTaskDefinition : IQuestTaskWithTarget {
    DbEntityId Id; // of the slot
    DbEntityId Subject() const override { return Id; }

protected:
    // Protected, so that only records derived from this one can be created.
    ISlotTaskDefinition() = default;
};

// A quest about one slot. Its title names the slot, and its icon is the look that the building has now.
template <class TRecord> class SlotTask : public QuestTaskOf<TRecord> {
public:
    using QuestTaskOf<TRecord>::QuestTaskOf;

    const DbEntityId& SlotId() const { return this->_task.Id; }

    bool NeedMaterial() const override { return Building().IsCarrier(); }
    std::string GetIcon() const override {
        const Entity& slot = Slot();
        // Carriers and other buildings keep their level in different components, so the kind must
        // be known before either is read.
        const int level =
            Building().IsCarrier() ? slot.GetValue<CLevelTransporterUpgrade>() : slot.GetValue<CLevelIncome>();
        const VisualStepDefinition* look = FindStep(Building().VisualSteps, level);
        // Without a visual step for this level, the icon of the quest's type is used.
        return look ? look->IconName : this->QuestType().Icon;
    }

protected:
    // Looked up afresh on each call. A missing slot throws, which also reaches callers of GetIcon
    // and NeedMaterial.
    const Entity& Slot() const {
        if (const Entity* slot = GetSlot(this->_game, SlotId())) return *slot;
        throw KeyNotFoundError(Text::Format("No buildings with id {0}", SlotId()));
    }

private:
    const BuildingDefinition& Building() const { return *GetBuildingSlotDef(Slot())->Building(); }
};

} // namespace Client
