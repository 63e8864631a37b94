#pragma once

#include "data/definitions/db_collection.h"

#include <span>

namespace Vantor {

// The definitions of the game: every mission, building, price and reward, as content/definitions says. Nothing in here
// changes after the start, so whoever looks up a record may keep the pointer.
class IDbContext {
public:
    virtual ~IDbContext() = default;

    // The whole table. A class without one throws DbFrameworkException.
    template <class T> IDbCollectionOf<T> All() const { return IDbCollectionOf<T>(All(typeid(T))); }

    // One record. Without it, TryGet answers null and Get throws.
    template <class T> const T* Get(const DbEntityId& id) const { return All<T>().Find(id); }
    template <class T> const T* TryGet(const DbEntityId& id) const { return All<T>().TryFind(id); }

    // The record of a table that has just one, such as the global constants.
    template <class T> const T* Unique() const { return static_cast<const T*>(All(typeid(T)).Unique()); }

    virtual const IDbCollection& All(const std::type_info& entityType) const = 0;
    virtual std::span<const IDbCollection> AllTables() const = 0;
};

// The database itself. Building it connects the records as references.h describes.
class DbContext : public IDbContext {
public:
    DbContext(const TypeRegistry& types, std::vector<IDbCollection> tables);

    using IDbContext::All;
    const IDbCollection& All(const std::type_info& entityType) const override;
    std::span<const IDbCollection> AllTables() const override { return _tables; }

private:
    const TypeRegistry& _types;
    std::vector<IDbCollection> _tables;
    std::unordered_map<const std::type_info*, const IDbCollection*> _byType;
};

} // namespace Vantor
