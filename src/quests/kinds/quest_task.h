#pragma once

#include "base/services/container.h"
#include "buildings/model/building_components.h"
#include "core/types/types.h"
#include "ecs/contexts/game_context.h"
#include "quests/kinds/kinds.h"
#include "quests/quest.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceModel;
class FinanceProcessor;
class QuestIsland;
class QuestsController;
class QuestsModel;

// The term of what a title names: "baling press" in "Build the baling press". It has a text of its own, since many
// languages change a noun there.
inline std::string NameInTitleTerm(const DbEntityId& id) { return "Quest/Name/" + id.Id(); }

// What every task is made with. A kind that needs more names it after this in its constructor.
struct QuestSetting {
    const MissionTaskDefinition& Quest;
    QuestsModel& Model;
    QuestsController& Controller;
    GameContext& Game;
    const IDbContext& Configs;
    FinanceProcessor& Finance;
    FinanceModel& Wallet;
};

// A quest at work: it watches one number of the game, and every rise of that number is progress. A fall takes nothing
// back, so 10, 4, 9 is a progress of 5. The task keeps nothing itself; its numbers are in the QuestsModel.
class QuestTask : public IQuestTask {
public:
    explicit QuestTask(const QuestSetting& setting);

    // For the controller. Start does nothing for a quest that has started or is completed, and a relative one starts
    // only when it is shown. A task that completes counts on until it is released.
    void Start();
    void Show();
    void Release() { _watches.clear(); }

    const MissionTaskDefinition& Definition() const final { return _quest; }
    QuestTaskStatus Status() const final;
    bool Visible() const final { return _visible; }
    QuestLabel GetLabel() const override;
    std::string GetTitleConcreteArg() const override; // whatever the title names

protected:
    // Where a kind subscribes to what it watches, and takes its first look.
    virtual void OnStart() = 0;
    void Keep(Subscription watch) { _watches.push_back(std::move(watch)); }
    void Watch(Group& group, const std::function<void()>& look); // now, and whenever a member comes or changes

    // Counting. The first three complete the quest when it has reached its target.
    void Observe(const BigInt& value);
    void CountOne();
    void Advance(const BigInt& gain);
    void SetPreviousValue(BigInt value); // counts from there
    void Complete();

    static QuestLabel LabelFor(const BigInt& reached, const BigInt& goal);

    const BigInt& PreviousValue() const;
    const BigInt& CurrentValue() const;
    BigInt TargetValue() const; // 1 for a task without one

    GameContext& _game;
    const IDbContext& _configs;
    FinanceProcessor& _finance;
    FinanceModel& _wallet;

private:
    const MissionTaskDefinition& _quest;
    QuestsModel& _model;
    QuestsController& _controller;
    bool _visible = false;
    bool _started = false;
    std::vector<Subscription> _watches;
};

// The task for one class of record. Each kind derives from this, and says there all that the game has to know of it.
template <class TRecord> class QuestTaskOf : public QuestTask {
public:
    using Record = TRecord;
    explicit QuestTaskOf(const QuestSetting& setting)
        : QuestTask(setting), _task(dynamic_cast<const Record&>(*setting.Quest.Task)) {}

    // Why nobody could do such a quest on that island. The build asks; a kind that knows better has its own.
    static std::string FindFault(const Record&, const QuestIsland&) { return {}; }

protected:
    const Record& _task;
};

// What the game asks of a kind before one of its quests runs. The description of the record holds it.
struct QuestKind {
    std::unique_ptr<QuestTask> (*MakeTask)(const QuestSetting& setting, Container& mission);
    std::string (*FindFault)(const IQuestTaskDefinition& task, const QuestIsland& island);
};

std::unique_ptr<QuestTask> CreateQuestTask(const QuestSetting& setting, Container& mission);
std::string FindQuestFault(const IQuestTaskDefinition& task, const QuestIsland& island);

// Describes the record of a task, with what all of them have. Further members of its own follow.
template <class TTask>
TypeDescription<typename TTask::Record> DescribeQuest(TypeRegistry& types, std::string_view typeId = {}) {
    using Whole [[maybe_unused]] = TTask[1]; // or the compiler names what it lacks
    using Record = typename TTask::Record;
    QuestKind kind;
    kind.MakeTask = [](const QuestSetting& setting, Container& mission) -> std::unique_ptr<QuestTask> {
        return mission.Make<TTask>(setting);
    };
    kind.FindFault = [](const IQuestTaskDefinition& task, const QuestIsland& island) {
        return TTask::FindFault(dynamic_cast<const Record&>(task), island);
    };

    constexpr bool counts = std::derived_from<Record, IQuestTaskWithTarget>;
    auto record = types.Describe<Record>("Client.Quests.Definitions." + TypeName<Record>(), typeId);
    record.MarkType(kind).template Base<std::conditional_t<counts, IQuestTaskWithTarget, IQuestTaskDefinition>>();
    if constexpr (requires { &Record::Id; }) record.Member("Id", &Record::Id);
    return record;
}

// One that can count from the moment when it shows.
template <class TTask> void DescribeRelativeQuest(TypeRegistry& types, std::string_view typeId) {
    DescribeQuest<TTask>(types, typeId).Member("IsRelative", &TTask::Record::IsRelative);
}

} // namespace Client
