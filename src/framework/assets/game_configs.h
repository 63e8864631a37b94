#pragma once

#include "base/tasks/task.h"
#include "data/definitions/db_context.h"

#include <functional>

namespace Vantor {

// The definitions of the running game. Services that look something up ask for a `const IDbContext&`, which is this.
// They exist before the definitions are there, so a look-up in a constructor throws InvalidOperationError.
class GameConfigs : public IDbContext {
public:
    explicit GameConfigs(TypeRegistry& types) : _types(types) {}

    // Once, at the start of the game. It fails as JsonCtxBuilder does.
    Task<> LoadDataAsync(std::function<void(float)> progress = {});
    bool HasContext() const { return _context != nullptr; }

    using IDbContext::All;
    const IDbCollection& All(const std::type_info& entityType) const override { return Context().All(entityType); }
    std::span<const IDbCollection> AllTables() const override { return Context().AllTables(); }

private:
    const IDbContext& Context() const;

    TypeRegistry& _types;
    std::unique_ptr<IDbContext> _context;
};

} // namespace Vantor
