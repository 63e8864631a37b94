#pragma once

#include "base/event.h"
#include "data/save/player_profile_model.h"
#include "quests/quest_storage.h"

namespace Client {

class CoreModel;

// How far each quest of the loaded mission has come. An id that the mission does not have is logged as an error; it
// reads as a finished quest without progress, and writing to it does nothing.
class QuestsModel : public PlayerProfileModel<QuestStorage, LifeTime::AfterSceneLoaded> {
public:
    explicit QuestsModel(const CoreModel& core) : _core(core) {}

    const std::vector<QuestItemStorage>& GetTasks() const { return _quests; } // in the mission's order
    int FinishedTasksCount() const;
    int CompletedTasksCount() const; // the finished ones among them

    QuestTaskStatus GetTaskStatus(const DbEntityId& id) const { return Read(id).Status; }
    void SetTaskStatus(const DbEntityId& id, QuestTaskStatus status);
    Event<const DbEntityId&> QuestCompleted, QuestFinished; // whenever that status is set

    // The numbers of its task
    const BigInt& GetTaskPreviousValue(const DbEntityId& id) const { return Read(id).PreviousValue; }
    const BigInt& GetTaskCurrentValue(const DbEntityId& id) const { return Read(id).CurrentValue; }
    void SetTaskPreviousValue(const DbEntityId& id, BigInt value);
    void SetTaskCurrentValue(const DbEntityId& id, BigInt value);

    // What has been announced of it
    bool GetTaskProcessed(const DbEntityId& id) const { return Read(id).Processed; }
    bool GetTaskShown(const DbEntityId& id) const { return Read(id).Shown; }
    void SetTaskProcessed(const DbEntityId& id);
    void SetTaskShown(const DbEntityId& id);

    // How many show at a time: after loading, the most there can be. It is changed through the QuestsController.
    int MaxVisibleTaskCount = 0;

    // Loading goes by the definitions as they are now: quests may have come or gone, and targets moved.
    std::shared_ptr<QuestStorage> Save() override;
    bool Load(std::shared_ptr<QuestStorage> saved) override;

private:
    const QuestItemStorage* Find(const DbEntityId& id) const;
    QuestItemStorage* Find(const DbEntityId& id);
    const QuestItemStorage& Read(const DbEntityId& id) const;

    const CoreModel& _core;
    std::vector<QuestItemStorage> _quests;
};

} // namespace Client
