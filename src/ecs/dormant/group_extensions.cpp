/*
 * Turns a group's events into a task that ends with the next update, or into one callback for
 * additions, updates and removals alike.
 */
#include "ecs/dormant/group_extensions.h"

#include "base/tasks/promise.h"

namespace QEcs {

Task<> WaitEntityUpdatedAsync(Group& group, CancellationToken token) { // groups live as long as their context
    const Promise<> updated;
    // Listening starts before the wait, so an update in between is not missed.
    const Subscription listening = group.OnEntityUpdated.Subscribe([updated](Entity&, AnyComponent) { updated.Set(); });
    co_await updated.Wait(token);
}

GroupEventListener SubscribeAll(Group& group, std::function<void()> onChanged) {
    const auto shared = std::make_shared<std::function<void()>>(std::move(onChanged)); // it may keep count
    // Each subscription copies this lambda, but the copies share one function and thus its state.
    const auto call = [shared](Entity&, AnyComponent) { (*shared)(); };
    return {group.OnEntityAdded.Subscribe(call), group.OnEntityUpdated.Subscribe(call),
        group.OnEntityRemoved.Subscribe(call)};
}

} // namespace QEcs
