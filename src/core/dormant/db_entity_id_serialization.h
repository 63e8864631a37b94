#pragma once

#include "core/dormant/encoding/binary.h"
#include "core/values/db_entity_id.h"

#include <optional>

// Ids as bytes. The empty id has no such form: writing or reading one throws ArgumentError.
namespace Vantor::DbEntityIdSerialization {

void Write(BinaryWriter& writer, const DbEntityId& id);
DbEntityId ReadDbEntityId(BinaryReader& reader);

// A list begins with its count, which is -1 for no list at all.
void Write(BinaryWriter& writer, const std::optional<std::vector<DbEntityId>>& ids);
std::optional<std::vector<DbEntityId>> ReadDbEntityIdList(BinaryReader& reader);

} // namespace Vantor::DbEntityIdSerialization
