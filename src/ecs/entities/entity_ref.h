#pragma once

#include "base/namespace.h"

#include <iterator>
#include <vector>

namespace QEcs {

class Entity;

// Speaks of an entity that may end at any time. It reads as null from then on, also when the entity's memory serves
// another one. Whatever outlives a frame or a wait is kept this way.
class EntityWeakRef {
public:
    EntityWeakRef() = default;
    EntityWeakRef(Entity* entity); // one that has ended counts as null
    EntityWeakRef(Entity& entity) : EntityWeakRef(&entity) {}

    Entity* Get() const;
    operator Entity*() const { return Get(); }
    Entity* operator->() const { return Get(); }

private:
    Entity* _entity = nullptr;
    int _life = 0;
};

// Entities in an order of their own: the storages of a building, the boats that wait at a dock. One that ends keeps its
// place and reads as null there; a walk passes over it.
//
//     for (Entity& storage : building.GetValue<CChildStorages>()) …
class EntityList {
public:
    class Walk;

    EntityList() = default;
    EntityList(const std::vector<Entity*>& entities); // null is left out

    int Count() const { return static_cast<int>(_entities.size()); }
    Entity* operator[](int index) const; // throws OutOfRangeError
    Entity* First() const;               // of those that live; null when there is none
    int IndexOf(const Entity& entity) const;
    bool Contains(const Entity& entity) const { return IndexOf(entity) >= 0; }

    void Add(Entity& entity);               // one that has ended is left out
    void Insert(int index, Entity& entity); // likewise; throws OutOfRangeError
    void Set(int index, Entity& entity);    // throws OutOfRangeError
    bool Remove(const Entity& entity);
    void RemoveAt(int index); // throws OutOfRangeError
    void RemoveEnded();
    void Clear() { _entities.clear(); }

    // The list may change during a walk: it meets what is added, and all that is not removed before its turn. Only
    // after an Insert it cannot go on, and throws InvalidOperationError.
    Walk begin() const;
    std::default_sentinel_t end() const { return {}; }

private:
    void Require(int index) const;

    struct Entry {
        EntityWeakRef Target;
        std::size_t Number; // ascending, so that a walk finds its place again
    };
    std::vector<Entry> _entities;
    std::size_t _added = 0;
    std::size_t _outdated = 0; // numbers up to this one were given before the last Insert
};

class EntityList::Walk {
public:
    using difference_type = std::ptrdiff_t;
    using value_type = Entity;

    explicit Walk(const EntityList& list) : _list(&list) { ++*this; }

    Entity& operator*() const { return *_current; }
    Walk& operator++();
    void operator++(int) { ++*this; }
    bool operator==(std::default_sentinel_t) const { return !_current; }

private:
    const EntityList* _list;
    std::size_t _next = 0;
    std::size_t _passed = 0; // the number of the last entry
    Entity* _current = nullptr;
};

inline EntityList::Walk EntityList::begin() const { return Walk(*this); }

} // namespace QEcs
