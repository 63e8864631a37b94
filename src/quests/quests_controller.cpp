/*
 * Runs the quests of the loaded mission from the saved record to their payment. Start makes a task
 * for each quest that is not finished, and the first of them are shown up to the limit. A task
 * that reaches its target comes back through CompleteTask, and collecting goes through Finish,
 * which pays, marks and removes it. The status itself lives in the QuestsModel, so it is always
 * written there before the event that tells of it. Tasks are owned by _tasks until the controller
 * goes, while _questsAll shrinks.
 */
#include "quests/quests_controller.h"

#include "base/log.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/settings/client_config.h"
#include "quests/kinds/quest_task.h"
#include "quests/quest_reward.h"
#include "quests/quests_model.h"

#include <algorithm>

namespace Client {

namespace {

// A quest can be completed while it is still out of sight. It does not count for the badge until
// it shows.
bool CanBeCollected(const QuestTask* task) { return task->Visible() && task->Status() == QuestTaskStatus::Completed; }

} // namespace

QuestsController::QuestsController(Container& services, const IDbContext& configs, QuestsModel& model,
    const CoreModel& core, QEcs::GameContext& game, FinanceProcessor& finance, FinanceModel& wallet,
    GameTagsModel& tags)
    : _services(services),
      _configs(configs),
      _model(model),
      _core(core),
      _game(game),
      _finance(finance),
      _wallet(wallet),
      _tags(tags) {}

QuestsController::~QuestsController() = default;

void QuestsController::Start() {
    const MissionDefinition& mission = *_core.CurrentMissionDef();
    _questsToNextLevel = mission.QuestsToNextLevel;
    _missionCompleted = _model.FinishedTasksCount() >= _questsToNextLevel;

    for (const QuestItemStorage& saved : _model.GetTasks()) {
        // A finished quest gets no task at all, so _questsAll starts with open ones only.
        if (saved.Status == QuestTaskStatus::Finished) continue;
        const auto& quest = *_configs.Get<MissionTaskDefinition>(saved.Id);
        QuestTask& task = *_tasks.emplace_back(
            CreateQuestTask({quest, _model, *this, _game, _configs, _finance, _wallet}, _services));
        _questsAll.push_back(&task);
        // The task is in _questsAll before it starts, so a CompleteTask that comes out of Start
        // finds it.
        task.Start();
        AnnounceStep(task);
    }
    ShowNextTasks();
    OnVisibleTasksChange.Raise();
}

void QuestsController::Dispose() {
    // The list is emptied first, so whatever asks for quests during a Release finds none.
    for (QuestTask* task : std::exchange(_questsAll, {})) task->Release();
}

// What shows

std::vector<IQuestTask*> QuestsController::AllTasks() const { return {_questsAll.begin(), _questsAll.end()}; }

std::vector<IQuestTask*> QuestsController::GetVisibleTasks() const {
    std::vector<IQuestTask*> tasks = AllTasks();
    std::erase_if(tasks, std::not_fn(&IQuestTask::Visible));
    return tasks;
}

// This getter can raise OnVisibleTasksChange, when the followed quest has to be replaced.
IQuestTask* QuestsController::GetFollowedTask() {
    UpdateFollowedTask();
    return _followedQuest;
}

void QuestsController::SetFollowedTask(IQuestTask* task) {
    _followedQuest = task;
    OnVisibleTasksChange.Raise();
}

void QuestsController::UpdateFollowedTask() {
    const auto isFollowed = [this](const QuestTask* task) { return task == _followedQuest && task->Visible(); };
    const auto first = std::ranges::find_if(_questsAll, &QuestTask::Visible);
    // SetFollowedTask stores the quest before it raises the event, so a listener that calls
    // GetFollowedTask finds a visible one and does not start the round again.
    if (first != _questsAll.end() && std::ranges::none_of(_questsAll, isFollowed)) SetFollowedTask(*first);
}

int QuestsController::MaxVisibleQuestsNum() const {
    return std::min(_model.MaxVisibleTaskCount, PlayGameConfig::MaxVisibleQuestsTotal);
}

void QuestsController::SetMaxVisibleQuestsNum(int number) {
    if (number > PlayGameConfig::MaxVisibleQuestsTotal)
        return Log::Error("Visible quests num can not be more than {0}", PlayGameConfig::MaxVisibleQuestsTotal);
    // The present number passes both checks and simply refreshes what shows.
    if (number < MaxVisibleQuestsNum()) return Log::Error("Visible quests num can not be less than it was");
    _model.MaxVisibleTaskCount = number;
    UpdateVisibleTasks();
}

void QuestsController::UpdateVisibleTasks() {
    // If the only visible quest was just collected, nothing can be followed at this point. The
    // next one shows a line later, and the following GetFollowedTask picks it.
    UpdateFollowedTask();
    ShowNextTasks();
    OnVisibleTasksChange.Raise();
}

// Those that show are always the first of the list. Listeners may shorten it meanwhile.
void QuestsController::ShowNextTasks() {
    for (int i = 0; i < MaxVisibleQuestsNum() && i < std::ssize(_questsAll); ++i) {
        QuestTask& task = *_questsAll[i];
        if (task.Visible()) continue;
        task.Show();
        AnnounceStep(task);
    }
    // Worked out afresh from the whole list, so the badge also goes out once the last waiting
    // reward is collected.
    _tags.Set(GameTags::BadgeQuestCompleted, std::ranges::any_of(_questsAll, CanBeCollected));
}

// The flags are saved with the quest, so a step announced in an earlier session is not announced
// again. Completed and Finished pass through silently, for CompleteTask and Finish raise those
// themselves.
void QuestsController::AnnounceStep(QuestTask& task) {
    const QuestTaskStatus status = task.Status();
    if (status == QuestTaskStatus::Process && !_model.GetTaskProcessed(task.Id())) {
        _model.SetTaskProcessed(task.Id());
        QuestChangeStatus.Raise(task, status);
    } else if (status == QuestTaskStatus::Inactive && !_model.GetTaskShown(task.Id())) {
        QuestChangeStatus.Raise(task, status);
        _model.SetTaskShown(task.Id());
    }
}

// Completing and collecting

void QuestsController::CompleteTask(const DbEntityId& id) {
    QuestTask* task = FindTask(id);
    if (!task) return Log::Error("There is no quest with ID: {0}", id);
    _model.SetTaskStatus(id, QuestTaskStatus::Completed);
    QuestChangeStatus.Raise(*task, QuestTaskStatus::Completed);
    // For a hidden quest the badge waits until ShowNextTasks brings it into view.
    if (task->Visible()) _tags.Set(GameTags::BadgeQuestCompleted, true);
    OnVisibleTasksChange.Raise();
}

Task<> QuestsController::FinishTaskAsync(DbEntityId id, RewardViewOptions options) {
    QuestTask* task = FindTask(id);
    if (!task) throw KeyNotFoundError(Text::Format("There is no quest with ID: {0}", id));
    Finish(*task, std::move(options)).Forget();
    UpdateVisibleTasks();
    co_return;
}

void QuestsController::FinishAllTasks() { FinishAllTasksAsync().Forget(); }

// Each Finish takes the front quest off the list, which ends the loop. The screens are refreshed
// once at the end, so no later quest is shown on the way. The mission counts as completed here,
// whatever number it asks for.
Task<> QuestsController::FinishAllTasksAsync() {
    while (!_questsAll.empty()) co_await Finish(*_questsAll.front(), {.NotifyEnabled = false});
    _missionCompleted = true;
    UpdateVisibleTasks();
}

// From the last one on, or each would make the next one show, and that would be announced.
void QuestsController::PayBeforeSailing() {
    // The loop walks a copy, because FinishTaskAsync erases from _questsAll. The pointers stay
    // good, since _tasks owns the quests.
    for (QuestTask* task : std::vector(_questsAll.rbegin(), _questsAll.rend()))
        if (task->Status() == QuestTaskStatus::Completed)
            FinishTaskAsync(task->Id(), {.NotifyEnabled = false}).Forget();
}

// This is no coroutine: paying and finishing are done when it returns, and only the notices are
// left to wait for.
Task<> QuestsController::Finish(QuestTask& task, RewardViewOptions options) {
    // Comes first because it can throw, and up to here nothing has been paid or marked.
    const RewardPtr reward = RewardOfQuest(task.Definition(), _configs, _game);

    const TagHold notSaving(_tags, GameTags::DisableSaving); // no save must find a quest paid and not yet finished
    task.Release();
    Task<> notices = _finance.ProcessAsync(reward, false, std::move(options));
    _model.SetTaskStatus(task.Id(), QuestTaskStatus::Finished);
    QuestChangeStatus.Raise(task, QuestTaskStatus::Finished);
    // The status is already set, so this quest counts: with 8 asked for and 7 finished before, the
    // mission is completed now.
    if (_model.FinishedTasksCount() >= _questsToNextLevel) _missionCompleted = true;

    const RewardPtr score = std::make_shared<GameResourceReward>(GameResourceId::Scores, task.Score());
    _finance.ProcessAsync(score).Forget();
    // Until here listeners still see the quest in AllTasks as a finished one, and FindTask refuses
    // it, so it cannot be collected twice. The object stays in _tasks, which keeps the references
    // of screens valid.
    std::erase(_questsAll, &task);
    return notices;
}

QuestsController::MissionProgress QuestsController::GetProgressLabel() const {
    const int finished = _model.FinishedTasksCount();
    // The first number is not capped: 9 finished with 8 asked for reads "9/8".
    return {Text::Format("{0}/{1}", finished, _questsToNextLevel), finished, _questsToNextLevel};
}

// Not one that is being finished just now.
QuestTask* QuestsController::FindTask(const DbEntityId& id) const {
    const auto task = std::ranges::find(_questsAll, id, &QuestTask::Id);
    return task != _questsAll.end() && (*task)->Status() != QuestTaskStatus::Finished ? *task : nullptr;
}

} // namespace Client
