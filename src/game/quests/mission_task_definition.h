#pragma once

#include "base/math/big_int.h"
#include "base/text/format.h"
#include "core/values/db_entity_id.h"
#include "economy/finance/rewards/reward.h"

namespace Client {

// How quests of one sort are presented.
struct QuestTypeDefinition : IDbEntity {
    std::string TitleTerm;               // its {0} is what the quest is about: a building, a manager, an amount
    std::string Icon;                    // sprite, unless the quest shows its building
    int Prior = 0;                       // a note
    bool CreateTitleDifferently = false; // the running quest makes the whole title
};

// What a quest asks of the player. The kinds are in quests/kinds.
struct IQuestTaskDefinition {
    virtual ~IQuestTaskDefinition() = default;

    DbEntityId QuestTypeId;
    const QuestTypeDefinition* QuestType = nullptr;
    bool IsRelative = false; // it counts from the moment the quest shows; not every kind has this choice

    virtual DbEntityId Subject() const { return {}; } // the slot, building or manager that it is about, if any

protected:
    IQuestTaskDefinition() = default;
};

// Those that count up to a number.
struct IQuestTaskWithTarget : IQuestTaskDefinition {
    BigInt TargetValue;

protected:
    IQuestTaskWithTarget() = default;
};

// One quest of one mission. Its id is the mission's and its number: "2-03".
struct MissionTaskDefinition : IDbEntity {
    DbEntityId MissionId;
    std::shared_ptr<const IQuestTaskDefinition> Task;
    RewardPtr Reward;
    std::optional<int> Score;

    // Null for a task that is simply done or not.
    const BigInt* FindTarget() const {
        const auto* counted = dynamic_cast<const IQuestTaskWithTarget*>(Task.get());
        return counted ? &counted->TargetValue : nullptr;
    }
};

// "[1-02 OpenTrapsTask]"
inline std::string ToText(const MissionTaskDefinition& quest) {
    const IQuestTaskDefinition* task = quest.Task.get();
    const std::string kind = task ? TypeName(typeid(*task)) : "";
    return Text::Format("[{0} {1}]", quest.Id, kind.substr(0, kind.rfind("Definition")));
}

} // namespace Client
