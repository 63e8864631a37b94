#pragma once

#include "buildings/model/children.h"
#include "buildings/production/building_queries.h"
#include "quests/tasks/quest_task.h"

namespace Client {

// A quest about one slot. It bears the slot's name, and shows the look that its building has now.
template <class TTask> class SlotTask : public QuestTaskOf<TTask> {
public:
    using QuestTaskOf<TTask>::QuestTaskOf;

    const DbEntityId& SlotId() const { return this->_task.Id; }

    std::string GetTitleConcreteArg() const override { return GetSlotTitle(this->_configs, SlotId()); }
    bool NeedMaterial() const override { return Building().IsCarrier(); }
    std::string GetIcon() const override {
        const Entity& slot = Slot();
        const int level =
            Building().IsCarrier() ? slot.GetInt<CLevelTransporterUpgrade>() : slot.GetInt<CLevelIncome>();
        const VisualStepDefinition* look = FindStep(Building().VisualSteps, level);
        return look ? look->IconName : this->QuestType().Icon;
    }

protected:
    const Entity& Slot() const {
        if (const Entity* slot = GetSlot(this->_game, SlotId())) return *slot;
        throw KeyNotFoundError(Text::Format("No buildings with id {0}", SlotId()));
    }

private:
    const BuildingDefinition& Building() const { return *GetBuildingSlotDef(Slot())->Building(); }
};

} // namespace Client
