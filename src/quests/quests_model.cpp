/*
 * Keeps the saved state of the mission's quests: status, progress and what has been announced.
 * Load rebuilds the list from the mission's definitions and fills in what the record knows by id,
 * and Save copies it out again. In between, the setters and getters go through Find, which logs an
 * unknown id, and only SetTaskStatus raises events.
 */
#include "quests/quests_model.h"

#include "base/log.h"
#include "game/quests/mission_task_definition.h"
#include "game/world/core_model.h"
#include "game/world/settings/client_config.h"

#include <algorithm>

namespace Client {

namespace {

// A target may have been moved since.
void HoldAgainstTarget(QuestItemStorage& quest, const BigInt* target) {
    using enum QuestTaskStatus;
    // With a progress of 7, a target lowered from 10 to 5 turns Process into Completed; with 10, a
    // target raised to 20 turns Completed back into Process. Inactive and Finished quests keep
    // their status. No event is raised.
    if (target && (quest.Status == Process || quest.Status == Completed))
        quest.Status = quest.CurrentValue >= *target ? Completed : Process;
}

} // namespace

int QuestsModel::FinishedTasksCount() const {
    return static_cast<int>(std::ranges::count(_quests, QuestTaskStatus::Finished, &QuestItemStorage::Status));
}

int QuestsModel::CompletedTasksCount() const {
    const auto waiting = std::ranges::count(_quests, QuestTaskStatus::Completed, &QuestItemStorage::Status);
    return static_cast<int>(waiting) + FinishedTasksCount();
}

void QuestsModel::SetTaskStatus(const DbEntityId& id, QuestTaskStatus status) {
    QuestItemStorage* quest = Find(id);
    if (!quest) return;
    // Stored before the events, so listeners that read the model see the new status.
    quest->Status = status;
    if (status == QuestTaskStatus::Completed) QuestCompleted.Raise(id);
    if (status == QuestTaskStatus::Finished) QuestFinished.Raise(id);
}

void QuestsModel::SetTaskPreviousValue(const DbEntityId& id, BigInt value) {
    if (QuestItemStorage* quest = Find(id)) quest->PreviousValue = std::move(value);
}

void QuestsModel::SetTaskCurrentValue(const DbEntityId& id, BigInt value) {
    if (QuestItemStorage* quest = Find(id)) quest->CurrentValue = std::move(value);
}

void QuestsModel::SetTaskProcessed(const DbEntityId& id) {
    if (QuestItemStorage* quest = Find(id)) quest->Processed = true;
}

void QuestsModel::SetTaskShown(const DbEntityId& id) {
    if (QuestItemStorage* quest = Find(id)) quest->Shown = true;
}

std::shared_ptr<QuestStorage> QuestsModel::Save() {
    auto record = std::make_shared<QuestStorage>();
    // Load compares this id to tell whether the record belongs to the current mission.
    record->SegmentId = _core.CurrentMissionDef()->Id;
    record->QuestItemsList = _quests;
    record->MaxVisibleTaskCount = MaxVisibleTaskCount;
    return record;
}

bool QuestsModel::Load(std::shared_ptr<QuestStorage> saved) {
    const MissionDefinition& mission = *_core.CurrentMissionDef();
    // The record of another mission is refused before the present quests are touched.
    if (saved && saved->SegmentId != mission.Id) return false;
    // Without a record each quest starts as Inactive with no progress.
    if (!saved) saved = std::make_shared<QuestStorage>();

    _quests.clear();
    for (const MissionTaskDefinition* definition : mission.Quests) {
        const auto stored = std::ranges::find(saved->QuestItemsList, definition->Id, &QuestItemStorage::Id);
        // Only ids that the mission still has are looked up, so records of removed quests drop out
        // here.
        _quests.push_back(stored != saved->QuestItemsList.end() ? *stored : QuestItemStorage{.Id = definition->Id});
        HoldAgainstTarget(_quests.back(), definition->FindTarget());
    }
    MaxVisibleTaskCount = PlayGameConfig::MaxVisibleQuestsTotal;
    return true;
}

const QuestItemStorage* QuestsModel::Find(const DbEntityId& id) const {
    if (const auto quest = std::ranges::find(_quests, id, &QuestItemStorage::Id); quest != _quests.end())
        return &*quest;
    Log::Error("There is no quest with ID: {0}", id);
    return nullptr;
}

QuestItemStorage* QuestsModel::Find(const DbEntityId& id) {
    // The cast is allowed because this object is not const here.
    return const_cast<QuestItemStorage*>(std::as_const(*this).Find(id));
}

const QuestItemStorage& QuestsModel::Read(const DbEntityId& id) const {
    // Static, because Read hands out a reference that must outlive the call.
    static const QuestItemStorage unknown{.Id = {}, .Status = QuestTaskStatus::Finished};
    const QuestItemStorage* quest = Find(id);
    return quest ? *quest : unknown;
}

} // namespace Client
