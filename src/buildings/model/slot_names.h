#pragma once

#include "core/values/db_entity_id.h"

namespace Vantor {
class IDbContext;
}

// The name of a slot's building in the player's language: "Drift field", and with its number among the slots of that
// building, "Drift field 2".
namespace Client {

std::string GetSlotNameTerm(const IDbContext& configs, const DbEntityId& slotId);
std::string GetSlotNameTermWithIndex(const IDbContext& configs, const DbEntityId& slotId);

} // namespace Client
