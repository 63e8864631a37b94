/*
 * Gathers income that has been priced but not yet paid, and carries it through a save. Add sums
 * the absences choice by choice, while Save and Load copy those sums out and back for the current
 * mission.
 */
#include "bonuses/offline/offline_income_model.h"

#include "game/world/core_model.h"
#include "game/world/mission_definition.h"

namespace Client {

void OfflineIncomeModel::Add(const OfflineIncome& income) {
    for (const auto& [type, reward] : income.Rewards) _unpaid.Rewards[type] += reward;
    _unpaid.CountedOfflineTimeSec += income.CountedOfflineTimeSec;
    _unpaid.TotalOfflineTimeSec += income.TotalOfflineTimeSec;
}

std::shared_ptr<OfflineIncomeStorage> OfflineIncomeModel::Save() {
    auto record = std::make_shared<OfflineIncomeStorage>();
    record->SegmentId = _core.CurrentMissionDef()->Id;
    // Only a choice's seconds and total coins are written. The split by building is not, so a
    // loaded reward comes back without it.
    for (const auto& [type, reward] : _unpaid.Rewards)
        record->Choices.push_back({type, reward.InitialTime, reward.CalculatedInfo.SoftIncome});
    record->CountedSec = _unpaid.CountedOfflineTimeSec;
    record->TotalSec = _unpaid.TotalOfflineTimeSec;
    return record;
}

bool OfflineIncomeModel::Load(std::shared_ptr<OfflineIncomeStorage> saved) {
    // A record of another mission is refused before _unpaid is touched. No record at all counts as
    // loaded and leaves nothing unpaid.
    if (saved && saved->SegmentId != _core.CurrentMissionDef()->Id) return false;
    _unpaid = {};
    if (!saved) return true;
    for (const OfflineIncomeStorage::Choice& choice : saved->Choices)
        _unpaid.Rewards[choice.Type] = {choice.Seconds, {choice.Coins}};
    _unpaid.CountedOfflineTimeSec = saved->CountedSec;
    _unpaid.TotalOfflineTimeSec = saved->TotalSec;
    return true;
}

} // namespace Client
