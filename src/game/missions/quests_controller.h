#pragma once

#include "base/namespace.h"

namespace Client {

// What sailing on wants of the quests, a service of the mission.
class IQuestsController {
public:
    virtual ~IQuestsController() = default;

    // Quests stay behind, but not what they owe: those that are completed are collected.
    virtual void PayBeforeSailing() = 0;
};

} // namespace Client
