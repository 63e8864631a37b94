#pragma once

#include "base/namespace.h"

namespace Client {

// The quests of the mission that is played, as sailing on knows them.
class IMissionQuests {
public:
    virtual ~IMissionQuests() = default;

    // Quests stay behind, but not what they owe: those that are completed are collected.
    virtual void PayBeforeSailing() = 0;
};

} // namespace Client
