#pragma once

#include "ecs/entities/group.h"

#include <optional>
#include <unordered_map>

namespace QEcs {

// Finds members of a group by a key that their components give. It follows every change that the group tells of.
//
//     EntityIndex<DbEntityId> views(context.AllOf<VLogicRefId>(), [](const Entity& view) {
//         return view.GetValue<VLogicRefId>();
//     });
//     for (Entity& view : views.GetEntities(id)) …
template <class Key> class EntityIndex {
public:
    using KeyFunction = std::function<Key(const Entity&)>;

    EntityIndex(Group& group, KeyFunction keyOf)
        : _group(group),
          _keyOf(std::move(keyOf)),
          _added(group.OnEntityAdded.Subscribe([this](Entity& entity, AnyComponent) { Update(entity); })),
          _removed(group.OnEntityRemoved.Subscribe([this](Entity& entity, AnyComponent) { Update(entity); })) {
        for (Entity& entity : group) Update(entity);
    }
    EntityIndex(const EntityIndex&) = delete;
    EntityIndex& operator=(const EntityIndex&) = delete;

    // In the order in which they got that key.
    const EntityList& GetEntities(const Key& key) const {
        static const EntityList none;
        const auto found = _entities.find(key);
        return found == _entities.end() ? none : found->second;
    }

private:
    void Update(Entity& entity) {
        std::optional<Key> key;
        if (_group.ContainsEntity(entity)) key = _keyOf(entity);
        std::optional<Key>& known = _keys[&entity];
        if (known == key) return;
        if (known) _entities[*known].Remove(entity);
        if (key) _entities[*key].Add(entity);
        known = std::move(key);
    }

    const Group& _group;
    const KeyFunction _keyOf;
    std::unordered_map<Key, EntityList> _entities;
    std::unordered_map<const Entity*, std::optional<Key>> _keys; // under which each entity stands
    Subscription _added, _removed;
};

} // namespace QEcs
