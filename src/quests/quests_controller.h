#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/tasks/task.h"
#include "economy/finance/rewards/reward_view_options.h"
#include "game/missions/mission_quests.h"
#include "quests/quest.h"

namespace QEcs {
class GameContext;
}
namespace Vantor {
class Container;
class GameTagsModel;
class IDbContext;
} // namespace Vantor

namespace Client {

class CoreModel;
class FinanceModel;
class FinanceProcessor;
class QuestsModel;
class QuestTask;

// The quests of the loaded mission. The first three that are not finished show; when the player collects one, it pays
// and the next moves up. Most of them count while they are still out of sight.
class QuestsController : public IMissionQuests, public IDisposable {
public:
    QuestsController(Container& services, const IDbContext& configs, QuestsModel& model, const CoreModel& core,
        QEcs::GameContext& game, FinanceProcessor& finance, FinanceModel& wallet, GameTagsModel& tags);
    ~QuestsController() override;

    // Once, when the works stand. Before that there are no quests.
    void Start();
    void Dispose() override;

    // Those that are not finished, in the mission's order
    std::vector<IQuestTask*> AllTasks() const;
    std::vector<IQuestTask*> GetVisibleTasks() const;

    // The one on the main screen. When it is gone the first visible one takes its place; the last of all stays, as a
    // finished one. Null in a mission that has none left.
    IQuestTask* GetFollowedTask();
    void SetFollowedTask(IQuestTask* task);

    // A quest has appeared (Inactive) or begun to count (Process), each once in its life; is completed; is finished.
    Event<IQuestTask&, QuestTaskStatus> QuestChangeStatus;
    Event<> OnVisibleTasksChange; // anything that the screens show of the quests

    // For tasks that have reached their target.
    void CompleteTask(const DbEntityId& id);

    // Collects a quest: it is paid and finished when this returns, and the reward's notices go on by themselves. An id
    // that is not among AllTasks throws KeyNotFoundError. When its reward cannot be worked out, nothing has changed.
    Task<> FinishTaskAsync(DbEntityId id, RewardViewOptions options = {});
    void FinishAllTasks(); // done or not, and without notices
    void PayBeforeSailing() override;

    // The finished quests, against those that the mission asks for
    struct MissionProgress {
        std::string Text; // "3/8"
        int Finished = 0, Total = 0;
    };
    MissionProgress GetProgressLabel() const;
    bool MissionCompleted() const { return _missionCompleted; }

    // How many show at a time. It can only grow, up to three; another number is logged as an error.
    int MaxVisibleQuestsNum() const;
    void SetMaxVisibleQuestsNum(int number);

private:
    QuestTask* FindTask(const DbEntityId& id) const;
    void AnnounceStep(QuestTask& task);
    void ShowNextTasks();
    void UpdateVisibleTasks();
    void UpdateFollowedTask();
    Task<> Finish(QuestTask& task, RewardViewOptions options); // the task is that of the reward's notices
    Task<> FinishAllTasksAsync();

    Container& _services;
    const IDbContext& _configs;
    QuestsModel& _model;
    const CoreModel& _core;
    QEcs::GameContext& _game;
    FinanceProcessor& _finance;
    FinanceModel& _wallet;
    GameTagsModel& _tags;

    std::vector<std::unique_ptr<QuestTask>> _tasks; // all that were made; screens may still hold a finished one
    std::vector<QuestTask*> _questsAll;             // those that are not finished
    IQuestTask* _followedQuest = nullptr;
    int _questsToNextLevel = 0;
    bool _missionCompleted = false;
};

} // namespace Client
