#pragma once

#include "base/text/format.h"
#include "ecs/entities/entity_index.h"
#include "ecs/errors.h"

namespace QEcs {

class EntityIndexException : public QEcsException {
    using QEcsException::QEcsException;
};

// An index with at most one entity for each key. The first keeps it. For a second one there is an
// EntityIndexException: thrown when the index is activated, logged when the entity comes later.
template <class Key> class PrimaryEntityIndex : public EntityIndex<Key> {
public:
    template <class Keys>
    PrimaryEntityIndex(std::string name, Group& group, Keys keysOf)
        : EntityIndex<Key>(std::move(name), group, std::move(keysOf), Refuse) {}

    Entity* GetEntity(const Key& key) const { return this->GetEntities(key).First(); } // null for an unknown key

private:
    static void Refuse(const Key& key) {
        throw EntityIndexException(
            Text::Format("Entity for key '{0}' already exists!", key), "A primary key holds one entity.");
    }
};

template <class Key> std::string ToText(const PrimaryEntityIndex<Key>& index) {
    return "PrimaryEntityIndex(" + index.Name() + ")";
}

} // namespace QEcs
