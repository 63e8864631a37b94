/*
 * Collects entities from group events and hands them to a processor as one batch. Marks by entity
 * number keep an entity from being collected twice until Take clears them.
 */
#include "ecs/systems/monitor.h"

#include "base/log.h"

#include <utility>

namespace QEcs {

void Collector::Watch(Group& group, GroupEvent event) {
    const auto collect = [this](Entity& entity, AnyComponent) { Collect(entity); };
    if (event != GroupEvent::Removed) _subscriptions.push_back(group.OnEntityAdded.Subscribe(collect));
    if (event != GroupEvent::Added) _subscriptions.push_back(group.OnEntityRemoved.Subscribe(collect));
}

void Collector::Collect(Entity& entity) {
    if (entity._number >= std::ssize(_isCollected)) _isCollected.resize(entity._number + 1);
    if (_isCollected[entity._number]) return;
    _isCollected[entity._number] = true;
    _collected._entities.emplace_back(entity);
}

EntityBatch Collector::Take(EntityBatch used) {
    used._entities.clear();
    for (const Entity& entity : _collected) _isCollected[entity._number] = false;
    return std::exchange(_collected, std::move(used));
}

void Monitor::Execute() {
    try {
        // Taken before the work begins, so that what the processor causes lands in the next batch.
        EntityBatch batch = _collector.Take(std::move(_used));
        if (_filter) std::erase_if(batch._entities, [this](const EntityHold& entity) { return !_filter(*entity); });
        if (!batch.IsEmpty()) _processor(batch);
        batch._entities.clear();
        _used = std::move(batch);
    } catch (...) {
        // After a throw the batch is gone, and its entities are not tried again.
        Log::Exception("Monitor of " + _group.Name());
    }
}

} // namespace QEcs
