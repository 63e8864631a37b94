#pragma once

#include "ecs/entities/group.h"

#include <unordered_map>

namespace QEcs {

// What all indices have in common. They are active from their beginning.
class IEntityIndex {
public:
    explicit IEntityIndex(std::string name) : _name(std::move(name)) {}
    IEntityIndex(const IEntityIndex&) = delete;
    IEntityIndex& operator=(const IEntityIndex&) = delete;
    virtual ~IEntityIndex() = default;

    const std::string& Name() const { return _name; }

    virtual void Activate() = 0;   // takes in the members of its group, and follows them
    virtual void Deactivate() = 0; // it is empty from then on

private:
    const std::string _name;
};

// Finds members of a group by a key that their components give, or by each of several.
//
//     EntityIndex<DbEntityId> views("Views", context.AllOf<VLogicRefId>(), [](const Entity& view) {
//         return view.GetValue<VLogicRefId>();
//     });
//     for (Entity& view : views.GetEntities(id)) …
template <class Key> class EntityIndex : public IEntityIndex {
public:
    // `keysOf` gives a Key or a vector of them.
    template <class Keys>
    EntityIndex(std::string name, Group& group, Keys keysOf)
        : EntityIndex(std::move(name), group, std::move(keysOf), nullptr) {}

    // In the order in which they got that key.
    const EntityList& GetEntities(const Key& key) const {
        static const EntityList none;
        const auto found = _entities.find(key);
        return found == _entities.end() ? none : found->second;
    }

    void Activate() final {
        const auto update = [this](Entity& entity, AnyComponent) { Update(entity); };
        _added = _group.OnEntityAdded.Subscribe(update);
        _removed = _group.OnEntityRemoved.Subscribe(update);
        for (Entity& entity : _group) Update(entity);
    }
    void Deactivate() final {
        _added.End();
        _removed.End();
        for (auto& [key, entities] : _entities) entities.Clear(); // the lists stay: somebody may be walking one
        _keys.clear();
    }

protected:
    // `refuse` throws for a key that another entity has already.
    template <class Keys>
    EntityIndex(std::string name, Group& group, Keys keysOf, void (*refuse)(const Key&))
        : IEntityIndex(std::move(name)),
          _group(group),
          _keysOf([keysOf](const Entity& entity) { return std::vector<Key>{keysOf(entity)}; }),
          _refuse(refuse) {
        Activate();
    }

private:
    void Update(Entity& entity) {
        const std::vector<Key> keys = _group.ContainsEntity(entity) ? _keysOf(entity) : std::vector<Key>();
        std::vector<Key>& known = _keys[&entity];
        const auto isGone = [&](const Key& key) { return std::ranges::count(keys, key) == 0; };
        for (const Key& key : known) {
            if (isGone(key)) _entities[key].Remove(entity);
        }
        std::erase_if(known, isGone);
        for (const Key& key : keys) {
            if (std::ranges::count(known, key) > 0) continue;
            if (_refuse && GetEntities(key).First()) _refuse(key);
            _entities[key].Add(entity);
            known.push_back(key);
        }
    }

    Group& _group;
    const std::function<std::vector<Key>(const Entity&)> _keysOf;
    void (*const _refuse)(const Key&);
    std::unordered_map<Key, EntityList> _entities;
    std::unordered_map<const Entity*, std::vector<Key>> _keys; // under which each entity stands
    Subscription _added, _removed;
};

template <class Key> std::string ToText(const EntityIndex<Key>& index) { return "EntityIndex(" + index.Name() + ")"; }

} // namespace QEcs
