#pragma once

#include "base/error.h"
#include "core/types/types.h"
#include "core/values/db_entity_id.h"

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Vantor {

// The definitions are not as the program needs them.
class DbFrameworkException : public Error {
    using Error::Error;
};

// One table of definitions, in the order of its file, without a word about the class of its records.
class IDbCollection {
public:
    using Entry = std::unique_ptr<const IDbEntity>;

    // All entries must be of exactly that class, and each needs an id of its own.
    IDbCollection(const Type& entityType, std::vector<Entry> entries);

    const Type& EntityType() const { return *_entityType; }
    const std::vector<Entry>& Entries() const { return _entries; }

    const IDbEntity* TryFind(const DbEntityId& id) const;
    const IDbEntity* Find(const DbEntityId& id) const;
    const IDbEntity* Unique() const;

private:
    const Type* _entityType;
    std::vector<Entry> _entries;
    std::unordered_map<std::string_view, const IDbEntity*> _byId;
};

// The same table for those who know the class:
//
//     for (const MissionDefinition* mission : configs.All<MissionDefinition>()) …
template <std::derived_from<IDbEntity> T> class IDbCollectionOf {
public:
    class Iterator {
    public:
        using value_type = const T*;
        using difference_type = std::ptrdiff_t;

        Iterator() = default;
        explicit Iterator(const IDbCollection::Entry* entry) : _entry(entry) {}
        const T* operator*() const { return static_cast<const T*>(_entry->get()); }
        Iterator& operator++() { return ++_entry, *this; }
        Iterator operator++(int) { return Iterator(_entry++); }
        bool operator==(const Iterator&) const = default;

    private:
        const IDbCollection::Entry* _entry = nullptr;
    };

    explicit IDbCollectionOf(const IDbCollection& table) : _table(&table) {}

    bool IsEmpty() const { return Count() == 0; }
    int Count() const { return static_cast<int>(_table->Entries().size()); }
    Iterator begin() const { return Iterator(_table->Entries().data()); }
    Iterator end() const { return Iterator(_table->Entries().data() + _table->Entries().size()); }

    // The record with that id. Without one, TryFind answers null and Find throws.
    const T* TryFind(const DbEntityId& id) const { return static_cast<const T*>(_table->TryFind(id)); }
    const T* Find(const DbEntityId& id) const { return static_cast<const T*>(_table->Find(id)); }

private:
    const IDbCollection* _table;
};

} // namespace Vantor
