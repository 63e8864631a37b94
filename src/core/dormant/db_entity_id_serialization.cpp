/*
 * Writes ids and lists of ids through the binary writer and reads them back. An id is its string,
 * and a list is a 32-bit count with that many ids after it. The bytes carry no mark of their kind,
 * so reads must follow the order of the writes.
 */
#include "core/dormant/db_entity_id_serialization.h"

#include "base/error.h"

namespace Vantor::DbEntityIdSerialization {

void Write(BinaryWriter& writer, const DbEntityId& id) {
    if (id.IsEmpty()) throw ArgumentError("The empty id has no binary form", "id");
    writer.WriteString(id.Id());
}

DbEntityId ReadDbEntityId(BinaryReader& reader) { return DbEntityId(reader.ReadString()); }

void Write(BinaryWriter& writer, const std::optional<std::vector<DbEntityId>>& ids) {
    if (!ids) return writer.WriteInt32(-1);
    writer.WriteInt32(static_cast<std::int32_t>(ids->size()));
    for (const DbEntityId& id : *ids) Write(writer, id);
}

std::optional<std::vector<DbEntityId>> ReadDbEntityIdList(BinaryReader& reader) {
    const int count = reader.ReadInt32();
    // Any negative count reads as no list, while 0 gives an empty list, which is a different
    // value.
    if (count < 0) return {};
    std::vector<DbEntityId> ids;
    while (std::ssize(ids) < count) ids.push_back(ReadDbEntityId(reader));
    return ids;
}

} // namespace Vantor::DbEntityIdSerialization
