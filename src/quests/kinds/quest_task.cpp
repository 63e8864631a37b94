/*
 * Runs the part that all quests share: finding the kind of a record, starting, counting and
 * completing. Start marks the quest as in process and calls the kind's OnStart, whose looks come
 * back through Observe, CountOne or Advance, or go straight to Complete. The numbers and the
 * status are read from and written to the model, while the controller is told of completion and
 * visible progress.
 */
#include "quests/kinds/quest_task.h"

#include "engine/scene/scenes.h"
#include "framework/text/localization_helper.h"
#include "framework/text/scientific_notation.h"
#include "quests/quests_controller.h"
#include "quests/quests_model.h"

namespace Client {

static const QuestKind& KindOf(const IQuestTaskDefinition& task) {
    // The lookup goes by the record's actual class, not by the interface. That class must have
    // been described through DescribeQuest before, which is what attaches the QuestKind.
    return *Engine::Scenes::Types().Find(typeid(task))->Get<QuestKind>();
}

std::unique_ptr<QuestTask> CreateQuestTask(const QuestSetting& setting, Container& mission) {
    return KindOf(*setting.Quest.Task).MakeTask(setting, mission);
}

std::string FindQuestFault(const IQuestTaskDefinition& task, const QuestIsland& island) {
    return KindOf(task).FindFault(task, island);
}

// The members are references, so the setting itself may go away, but what it refers to must
// outlive the task.
QuestTask::QuestTask(const QuestSetting& setting)
    : _game(setting.Game),
      _configs(setting.Configs),
      _finance(setting.Finance),
      _wallet(setting.Wallet),
      _quest(setting.Quest),
      _model(setting.Model),
      _controller(setting.Controller) {}

void QuestTask::Start() {
    if (_started || Status() == QuestTaskStatus::Completed || (QuestTaskDef().IsRelative && !_visible)) return;
    _started = true;
    // The status must be set before OnStart, because the first look may reach the target and
    // Complete acts only on a quest in process.
    _model.SetTaskStatus(Id(), QuestTaskStatus::Process);
    OnStart();
}

void QuestTask::Show() {
    // Set before Start, which would otherwise turn a relative quest away.
    _visible = true;
    Start();
}

void QuestTask::Watch(Group& group, const std::function<void()>& look) {
    // Subscribing before the look means that a Release set off by the look also clears this
    // subscription. The callback is copied, as it outlives the argument.
    Keep(group.OnEntityAdded.Subscribe([look](Entity&, AnyComponent) { look(); }));
    look();
}

// Counting

void QuestTask::Observe(const BigInt& value) {
    const BigInt rise = value - PreviousValue();
    SetPreviousValue(value);
    // A gain of 0 is passed on too, so that a stored count already at its target still completes.
    Advance(rise > 0 ? rise : 0);
}

void QuestTask::CountOne() {
    // Both numbers end up equal: from a count of 3, each becomes 4. This line must come first, as
    // Advance changes the current value that it reads.
    SetPreviousValue(CurrentValue() + 1);
    Advance(1);
}

// The progress is stored first. Whoever hears of the completion may save, and loading goes by the numbers.
void QuestTask::Advance(const BigInt& gain) {
    _model.SetTaskCurrentValue(Id(), CurrentValue() + gain);
    if (CurrentValue() >= TargetValue()) Complete();
    if (gain > 0 && _visible) _controller.OnVisibleTasksChange.Raise();
}

void QuestTask::Complete() {
    // Counting can go on past the target and call this again; the check lets only the first
    // completion through.
    if (Status() == QuestTaskStatus::Process) _controller.CompleteTask(Id());
}

void QuestTask::SetPreviousValue(BigInt value) { _model.SetTaskPreviousValue(Id(), std::move(value)); }

// How it stands

QuestTaskStatus QuestTask::Status() const { return _model.GetTaskStatus(Id()); }
const BigInt& QuestTask::PreviousValue() const { return _model.GetTaskPreviousValue(Id()); }
const BigInt& QuestTask::CurrentValue() const { return _model.GetTaskCurrentValue(Id()); }

BigInt QuestTask::TargetValue() const {
    const BigInt* target = _quest.FindTarget();
    return target ? *target : 1;
}

std::string QuestTask::GetTitleConcreteArg() const {
    const DbEntityId subject = QuestTaskDef().Subject();
    return subject.IsEmpty() ? "" : LocalizationHelper::GetTranslation(NameInTitleTerm(subject));
}

QuestLabel QuestTask::GetLabel() const {
    const BigInt goal = TargetValue();
    // A completed quest shows a full label whatever was counted: 130 of 100 becomes 100/100, and a
    // building quest that never counted shows 1/1. The comparison relies on the order of the
    // statuses.
    return LabelFor(Status() >= QuestTaskStatus::Completed ? goal : CurrentValue(), goal);
}

QuestLabel QuestTask::LabelFor(const BigInt& reached, const BigInt& goal) {
    using ScientificNotation::ToShortString;
    return {ToShortString(reached) + "/" + ToShortString(goal), static_cast<float>(Divide(reached, goal))};
}

} // namespace Client
