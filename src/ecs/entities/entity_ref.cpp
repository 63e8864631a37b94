/*
 * Refers to entities in a way that notices their end, and keeps lists of them that may change
 * while they are walked. A reference stores the entity's life count and answers null once that
 * differs. A list numbers its entries in rising order; a walk remembers the last number it passed
 * and finds its place again by that, not by index alone.
 */
#include "ecs/entities/entity_ref.h"

#include "base/error.h"
#include "ecs/entities/entity.h"

#include <algorithm>

namespace QEcs {

EntityWeakRef::EntityWeakRef(Entity* entity) {
    // The count rises when an entity is destroyed, so a reference taken after that would match its
    // next life.
    if (!entity || !entity->IsEnabled()) return;
    _entity = entity;
    _life = entity->_life;
}

Entity* EntityWeakRef::Get() const { return _entity && _entity->_life == _life ? _entity : nullptr; }

EntityList::EntityList(const std::vector<Entity*>& entities) {
    for (Entity* entity : entities)
        if (entity) Add(*entity);
}

Entity* EntityList::operator[](int index) const {
    Require(index);
    return _entities[index].Target;
}

Entity* EntityList::First() const {
    for (const Entry& entry : _entities)
        if (Entity* entity = entry.Target) return entity;
    return nullptr;
}

int EntityList::IndexOf(const Entity& entity) const {
    for (int i = 0; i < Count(); ++i) {
        if (_entities[i].Target == &entity) return i;
    }
    return -1;
}

void EntityList::Add(Entity& entity) {
    if (entity.IsEnabled()) _entities.push_back({entity, ++_added});
}

void EntityList::Insert(int index, Entity& entity) {
    if (index != Count()) Require(index);
    if (!entity.IsEnabled()) return;
    _entities.insert(_entities.begin() + index, {entity, 0});
    // New numbers keep the order rising: with 1 to 3 present, an insert sets _outdated to 3 and
    // numbers the entries 4 to 7. A walk that had passed 2 throws at its next step, as its place
    // can no longer be told.
    _outdated = _added;
    for (Entry& entry : _entities) entry.Number = ++_added;
}

void EntityList::Set(int index, Entity& entity) {
    Require(index);
    _entities[index].Target = entity;
}

void EntityList::RemoveEnded() {
    std::erase_if(_entities, [](const Entry& entry) { return !entry.Target; });
}

// Of several entries for the same entity, the first one goes.
bool EntityList::Remove(const Entity& entity) {
    const int index = IndexOf(entity);
    if (index >= 0) RemoveAt(index);
    return index >= 0;
}

void EntityList::RemoveAt(int index) {
    Require(index);
    _entities.erase(_entities.begin() + index);
}

void EntityList::Require(int index) const {
    if (index < 0 || index >= Count()) throw OutOfRangeError("The list has no entity " + std::to_string(index));
}

EntityList::Walk& EntityList::Walk::operator++() {
    if (_list->_outdated >= _passed && _passed > 0) throw InvalidOperationError("Cannot enumerate changed collection");
    const std::vector<Entry>& entries = _list->_entities;
    // The list may have shrunk below _next. Removals also shift entries up: after passing 2 of the
    // numbers 1 to 4, _next is 2; if 1 is then removed, 3 stands at index 1, and _next steps back
    // to it.
    _next = std::min(_next, entries.size());
    while (_next > 0 && entries[_next - 1].Number > _passed) --_next; // they have moved up for removed ones
    // Ended entries are skipped, though their numbers count as passed. At the end of the list
    // _current stays null.
    for (_current = nullptr; !_current && _next < entries.size(); ++_next) {
        _current = entries[_next].Target;
        _passed = entries[_next].Number;
    }
    return *this;
}

} // namespace QEcs
