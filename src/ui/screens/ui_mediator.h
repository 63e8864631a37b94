#pragma once

#include "base/tasks/task.h"

namespace Vantor {

// Drives a panel that is no screen and never stands on the stack, such as the player's money. A screen shows and hides
// it together with itself.
class IUIMediator {
public:
    virtual ~IUIMediator() = default;
    virtual Task<> ShowAsync() = 0;
    virtual Task<> HideAsync() = 0;
};

} // namespace Vantor
