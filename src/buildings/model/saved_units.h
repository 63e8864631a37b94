#pragma once

#include "buildings/model/storage_components.h"
#include "data/definitions/db_context.h"

// The save knows a unit by the id of its good.
namespace Client {

std::vector<DbEntityId> ExportUnits(const Units& units);

// Goods that the definitions no longer have are logged and left out.
Units RestoreUnits(const std::vector<DbEntityId>& saved, const IDbContext& configs);

} // namespace Client
