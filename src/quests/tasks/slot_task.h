/*
 * Gives quests about a single slot their title, icon and access to the building. The slot is
 * looked up in the game at each call, so the icon keeps up with the level, while the title needs
 * only the id.
 */
#pragma once

#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "framework/text/localization_helper.h"
#include "quests/tasks/quest_task.h"

namespace Client {

// A quest about one slot. Its title names the slot, and its icon is the look that the building has now.
template <class TTask> class SlotTask : public QuestTaskOf<TTask> {
public:
    using QuestTaskOf<TTask>::QuestTaskOf;

    const DbEntityId& SlotId() const { return this->_task.Id; }
    static DbEntityId NamedInTitle(const TTask& task) { return task.Id; }

    std::string GetTitleConcreteArg() const override {
        return LocalizationHelper::GetTranslation(NameInTitleTerm(SlotId()));
    }
    bool NeedMaterial() const override { return Building().IsCarrier(); }
    std::string GetIcon() const override {
        const Entity& slot = Slot();
        // Carriers change their look with the level of their vehicles, other buildings with their
        // income level.
        const int level =
            Building().IsCarrier() ? slot.GetValue<CLevelTransporterUpgrade>() : slot.GetValue<CLevelIncome>();
        const VisualStepDefinition* look = FindStep(Building().VisualSteps, level);
        // Without a visual step for this level the icon of the quest's type stands in.
        return look ? look->IconName : this->QuestType().Icon;
    }

protected:
    // Never gives null: a slot that is not in the game throws, and with it all that relies on
    // Building().
    const Entity& Slot() const {
        if (const Entity* slot = GetSlot(this->_game, SlotId())) return *slot;
        throw KeyNotFoundError(Text::Format("No buildings with id {0}", SlotId()));
    }

private:
    const BuildingDefinition& Building() const { return *GetBuildingSlotDef(Slot())->Building(); }
};

} // namespace Client
