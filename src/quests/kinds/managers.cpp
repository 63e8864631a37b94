#include "buildings/managers/manager_queries.h"
#include "guides/actions/screen_actions.h"
#include "quests/kinds/quest_island.h"
#include "quests/kinds/quest_task.h"
#include "screens/managers/list/managers_list_screen.h"

// The levels of managers. Both kinds lead to their list.
namespace Client {

static GuideActions GuideToManagersList() { return {std::make_shared<ShowViewAction>(typeid(ManagersListScreen))}; }

// One manager's levels above the first. Hiring counts as well, for one who is not hired when the quest starts.
struct UpgradeManagerTaskDefinition : IQuestTaskWithTarget {
    DbEntityId ManagerId;
    DbEntityId Subject() const override { return ManagerId; }
};

struct UpgradeManagerTask : QuestTaskOf<UpgradeManagerTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        Watch(_game.AllOf<CManager, CManagerLevel>(), [this] {
            if (const Entity* manager = GetManager(_game, _task.ManagerId))
                Observe(manager->GetValue<CManagerLevel>() - 1);
        });
    }

    GuideActions HandleQuestViewClick() const override { return GuideToManagersList(); }
    std::optional<QuestHint> Hint() const override { return NoHint; }

    static std::string FindFault(const Record& task, const QuestIsland& island) {
        return island.FaultOfManager(task.ManagerId);
    }
};

// The levels that all managers gain while it runs, hiring included. Those that they had before do not count.
struct UpgradeAllManagersTaskDefinition : IQuestTaskWithTarget {};
struct UpgradeAllManagersTask : QuestTaskOf<UpgradeAllManagersTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        Group& managers = _game.AllOf<CManager, CManagerLevel>();
        SetPreviousValue(SumOfLevels(managers));
        Watch(managers, [this, &managers] { Observe(SumOfLevels(managers)); });
    }
    static int SumOfLevels(const Group& managers) {
        int sum = 0;
        for (const Entity& manager : managers) sum += manager.GetValue<CManagerLevel>();
        return sum;
    }

    GuideActions HandleQuestViewClick() const override { return GuideToManagersList(); }
    std::optional<QuestHint> Hint() const override { return AtPanel; }

    static std::string FindFault(const Record& task, const QuestIsland& island) {
        const int most = island.TrainingOfNewcomers().Levels;
        if (task.TargetValue <= most) return "";
        return Text::Format("The other quests' cards bring new managers {0} levels", most);
    }
};

void DescribeManagerQuests(TypeRegistry& types) {
    DescribeQuest<UpgradeManagerTask>(types, "b41fb7ff-4682-4d61-a7b2-6429376a4381")
        .Member("ManagerId", &UpgradeManagerTaskDefinition::ManagerId);
    DescribeQuest<UpgradeAllManagersTask>(types, "2fc0c34b-e519-4658-b77f-04fc44ddd642");
}

} // namespace Client
