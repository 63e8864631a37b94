#pragma once

#include "buildings/model/building_components.h"
#include "ecs/contexts/game_context.h"
#include "quests/quest.h"
#include "quests/tasks/task_definitions.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceModel;
class FinanceProcessor;
class QuestIsland;
class QuestsController;
class QuestsModel;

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

// The task for one class of definition.
template <class TTask> class QuestTaskOf : public QuestTask {
public:
    using DefinitionType = TTask;
    explicit QuestTaskOf(const QuestSetting& setting)
        : QuestTask(setting), _task(dynamic_cast<const TTask&>(*setting.Quest.Task)) {}

    // What the build asks. A kind that knows better has its own.
    static std::string FindFault(const TTask&, const QuestIsland&) { return {}; } // why nobody could do it there
    static DbEntityId NamedInTitle(const TTask&) { return {}; }                   // a slot or a manager

protected:
    const TTask& _task;
};

} // namespace Client
