#pragma once

#include "base/tasks/task.h"

namespace Vantor {

// An IUIMediator that has to be told what to show.
template <class Args> class IUIMediatorOf {
public:
    virtual ~IUIMediatorOf() = default;
    virtual Task<> ShowAsync(Args args) = 0;
    virtual Task<> HideAsync() = 0;
};

} // namespace Vantor
