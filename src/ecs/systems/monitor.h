#pragma once

#include "ecs/entities/group.h"

#include <concepts>
#include <functional>

namespace QEcs {

enum class GroupEvent { Added, Removed, AddedOrRemoved };

// Entities that something has happened to, each once, in the order in which it first happened. Some may be destroyed by
// now, but none has come back as another one.
class EntityBatch {
public:
    class Walk {
    public:
        explicit Walk(const EntityHold* next) : _next(next) {}
        Entity& operator*() const { return **_next; }
        Walk& operator++() {
            ++_next;
            return *this;
        }
        bool operator==(const Walk&) const = default;

    private:
        const EntityHold* _next;
    };

    int Count() const { return static_cast<int>(_entities.size()); }
    bool IsEmpty() const { return _entities.empty(); }
    Walk begin() const { return Walk(_entities.data()); }
    Walk end() const { return Walk(_entities.data() + _entities.size()); }

private:
    friend class Collector;
    friend class Monitor;
    std::vector<EntityHold> _entities;
};

// Gathers the entities that groups report, for as long as it lives.
class Collector {
public:
    Collector(Group& group, GroupEvent event) { Watch(group, event); }
    Collector(const Collector&) = delete;
    Collector& operator=(const Collector&) = delete;

    void Watch(Group& group, GroupEvent event); // one more

    bool IsEmpty() const { return _collected.IsEmpty(); }
    // What came since the last time. A batch that has served lends its memory to those that come next.
    EntityBatch Take(EntityBatch used = {});

private:
    void Collect(Entity& entity);

    EntityBatch _collected;
    std::vector<bool> _isCollected; // by the number of the entity
    std::vector<Subscription> _subscriptions;
};

// What a monitor does with the entities that it has gathered. It is made of a function that takes the whole batch; or a
// single entity, and is then called for each that still exists; or nothing, and is then called once.
class Processor {
public:
    template <std::invocable<const EntityBatch&> F> Processor(F function) : _function(std::move(function)) {}
    template <std::invocable<Entity&> F>
    Processor(F function)
        : _function([function = std::move(function)](const EntityBatch& batch) {
              for (Entity& entity : batch) {
                  if (entity.IsEnabled()) function(entity);
              }
          }) {}
    template <std::invocable F>
    Processor(F function) : _function([function = std::move(function)](const EntityBatch&) { function(); }) {}

    void operator()(const EntityBatch& batch) const { _function(batch); }

private:
    std::function<void(const EntityBatch&)> _function;
};

// Gathers what a group reports, and works on it when its system's turn comes. What the work itself causes is for the
// next frame. See System::OnAdded.
class Monitor {
public:
    Monitor(Group& group, GroupEvent event, Processor processor)
        : _group(group), _collector(group, event), _processor(std::move(processor)) {}

    // Gathers from one more group. An entity that several report still comes once.
    Monitor& Watch(Group& group, GroupEvent event) {
        _collector.Watch(group, event);
        return *this;
    }

    // Takes only entities that the filter holds for when the turn comes.
    void Where(std::function<bool(const Entity&)> filter) { _filter = std::move(filter); }

    bool IsIdle() const { return _collector.IsEmpty(); }
    void Execute();

    int Holders = 0;

private:
    const Group& _group;
    Collector _collector;
    std::function<bool(const Entity&)> _filter;
    Processor _processor;
    EntityBatch _used; // empty, but with room
};

} // namespace QEcs
