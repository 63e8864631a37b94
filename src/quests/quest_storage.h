#pragma once

#include "base/math/big_int.h"
#include "data/save/profile_storage.h"

namespace Client {

enum class QuestTaskStatus {
    Inactive,  // not counting yet
    Process,   // counting
    Completed, // its reward waits
    Finished   // collected, for good
};

struct QuestItemStorage {
    DbEntityId Id;
    BigInt PreviousValue = {}; // what the quest saw last of the number that it watches
    BigInt CurrentValue = {};  // its progress
    QuestTaskStatus Status = QuestTaskStatus::Inactive;
    bool Processed = false; // it has been announced that it counts
    bool Shown = false;     // it has been announced that it is there
};

struct QuestStorage : IMissionStorageSegment {
    std::vector<QuestItemStorage> QuestItemsList; // in the mission's order
    int MaxVisibleTaskCount = 0;
};

} // namespace Client
