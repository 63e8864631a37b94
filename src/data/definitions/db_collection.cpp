#include "data/definitions/db_collection.h"

#include "base/text/format.h"

namespace Vantor {

IDbCollection::IDbCollection(const Type& entityType, std::vector<Entry> entries)
    : _entityType(&entityType), _entries(std::move(entries)) {
    _byId.reserve(_entries.size());
    for (const Entry& entry : _entries) {
        if (!entry) throw DbFrameworkException(Text::Format("[{0}]: A record is null", entityType.Name()));
        const IDbEntity& record = *entry;
        if (typeid(record) != entityType.Native()) {
            throw InvalidCastError(Text::Format("[{0}]: '{1}' is of another class", entityType.Name(), record.Id));
        }
        if (!_byId.emplace(record.Id.Id(), &record).second) {
            throw DbFrameworkException(
                Text::Format("[{0}]: Two records have the id '{1}'", entityType.Name(), record.Id));
        }
    }
}

const IDbEntity* IDbCollection::TryFind(const DbEntityId& id) const {
    const auto found = _byId.find(id.Id());
    return found == _byId.end() ? nullptr : found->second;
}

const IDbEntity* IDbCollection::Find(const DbEntityId& id) const {
    if (const IDbEntity* found = TryFind(id)) return found;
    throw DbFrameworkException(Text::Format("Cannot find {0} id='{1}'", _entityType->Name(), id));
}

const IDbEntity* IDbCollection::Unique() const {
    if (_entries.size() == 1) return _entries.front().get();
    throw DbFrameworkException(Text::Format(
        "Cannot get unique item {0}: expected 1 entity, but found {1}", _entityType->Name(), _entries.size()));
}

} // namespace Vantor
