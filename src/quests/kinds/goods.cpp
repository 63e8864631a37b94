/*
 * Counts the finished production cycles of one kind of building as the progress of a quest. At the
 * start a relative quest takes the present output as its baseline; after that the task hands
 * Observe the whole sum anew, not an increment. Title and icon are built from the building's
 * definition, whereas the guide and the hint need the building itself in the game.
 */
#include "buildings/model/building_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "quests/kinds/quest_island.h"
#include "quests/kinds/quest_task.h"
#include "quests/kinds/works_guides.h"

namespace Client {

// The cycles that all buildings of one kind have finished. Its bar shows all of them, against the number at which it is
// completed: one that asks for 50 more after the first 100 begins at 100/150.
struct EarnedPerBuildingsTaskDefinition : IQuestTaskWithTarget {
    DbEntityId Id; // of the BuildingDefinition
    DbEntityId Subject() const override { return Id; }
};

struct EarnedPerBuildingTask : QuestTaskOf<EarnedPerBuildingsTaskDefinition> {
    EarnedPerBuildingTask(const QuestSetting& setting, const LocationAdaptiveItemsService& items)
        : QuestTaskOf(setting), _items(items) {}

    void OnStart() override {
        Group& producers = _game.AllOf<CBuildingProdType, CEarnedProduction>();
        // A previous value of 0 stands for a baseline not yet taken. One that is already there is
        // kept, since taking it again would lose the cycles made since.
        if (_task.IsRelative && PreviousValue() == 0) SetPreviousValue(Output(producers));
        Watch(producers, [this, &producers] { Observe(Output(producers)); });
    }
    BigInt Output(const Group& producers) const {
        BigInt cycles;
        for (const Entity& producer : producers) {
            // Producers are matched by the building's id and not by slot, so several of one kind
            // add up: two with 30 and 20 cycles give 50. Without a match the sum is 0.
            if (GetBuildingSlotDef(producer)->Building()->Id == _task.Id)
                cycles += producer.GetValue<CEarnedProduction>();
        }
        return cycles;
    }

    // {0} is the building, {1} the good and the number
    std::string GetTitle() const override {
        using LocalizationHelper::GetTranslation;
        const std::string term = _items.GetTerm(QuestType().TitleTerm, LocationItemsType::Current);
        return GetTranslation(term, GetTranslation(NameInTitleTerm(Building().Id)), GetTitleConcreteArg());
    }
    std::string GetTitleConcreteArg() const override {
        const std::string good = RichTag::Sprite(Building().ProdOutResource->DefaultIconTerm);
        return good + " " + ScientificNotation::ToShortString(_task.TargetValue);
    }
    std::string GetIcon() const override {
        const VisualStepDefinition* look = FindStep(Building().VisualSteps, 1);
        return look ? look->IconName : QuestType().Icon;
    }
    QuestLabel GetLabel() const override {
        // With a previous value of 120, a target of 50 and 20 of them counted, the end is 120 + 50
        // - 20 = 150 and the label shows 120/150. Once completed it shows the end on both sides,
        // so cycles beyond it do not appear.
        const BigInt end = PreviousValue() + TargetValue() - CurrentValue();
        return LabelFor(Status() >= QuestTaskStatus::Completed ? end : PreviousValue(), end);
    }
    // The result of the lookup is dereferenced at once, so the quest's id must be that of a
    // BuildingDefinition in the tables.
    const BuildingDefinition& Building() const { return *_configs.Get<BuildingDefinition>(_task.Id); }

    GuideActions HandleQuestViewClick() const override {
        const Entity* building = GetBuilding(_game, _task.Id);
        // Without such a building in the game there is no plot to lead to, and the list of actions
        // stays empty.
        return building ? GuideToPlot(_configs, *building) : GuideActions();
    }
    std::optional<QuestHint> Hint() const override { return GetBuilding(_game, _task.Id) ? AtPanel : NoHint; }

    static std::string FindFault(const Record& task, const QuestIsland& island) { return island.FaultOfGoods(task.Id); }

    const LocationAdaptiveItemsService& _items;
};

void DescribeGoodsQuest(TypeRegistry& types) {
    DescribeRelativeQuest<EarnedPerBuildingTask>(types, "9abeaa06-11e3-4234-93af-2d8649cf4601");
}

} // namespace Client
