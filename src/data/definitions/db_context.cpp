#include "data/definitions/db_context.h"

#include "base/text/format.h"
#include "base/text/type_name.h"
#include "data/definitions/references.h"

namespace Vantor {

DbContext::DbContext(const TypeRegistry& types, std::vector<IDbCollection> tables)
    : _types(types), _tables(std::move(tables)) {
    for (const IDbCollection& table : _tables) {
        if (!_byType.emplace(&table.EntityType().Native(), &table).second) {
            throw DbFrameworkException("There are two tables of " + table.EntityType().FullName());
        }
    }
    ResolveReferences(types, *this);
}

const IDbCollection& DbContext::All(const std::type_info& entityType) const {
    if (const auto found = _byType.find(&entityType); found != _byType.end()) return *found->second;
    const Type* type = _types.Find(entityType);
    throw DbFrameworkException(
        Text::Format("Collection for type {0} is not found!", type ? type->FullName() : TypeName(entityType)));
}

} // namespace Vantor
