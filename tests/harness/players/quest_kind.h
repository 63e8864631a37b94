#pragma once

#include "base/text/type_name.h"
#include "game/quests/mission_task_definition.h"

// The kind of a quest, whatever its title says: "OpenTraps".
inline std::string KindOf(const Client::IQuestTaskDefinition& task) {
    const std::string record = Vantor::TypeName(typeid(task));
    return record.substr(0, record.rfind("TaskDefinition"));
}
