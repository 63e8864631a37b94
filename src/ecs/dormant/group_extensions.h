#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "ecs/entities/group.h"

// Hearing of a group outside of systems.
namespace QEcs {

// Until a component that the group names is changed on one of its members.
Task<> WaitEntityUpdatedAsync(Group& group, CancellationToken token = {});

// Calls a function for every event of a group, for as long as the answer lives.
struct [[nodiscard]] GroupEventListener {
    Subscription Added, Updated, Removed;
};
GroupEventListener SubscribeAll(Group& group, std::function<void()> onChanged);

} // namespace QEcs
