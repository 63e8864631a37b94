#pragma once

#include "core/json/json_serializer.h"
#include "core/values/db_entity_id.h"

#include <memory>
#include <vector>

namespace Vantor {

// What one feature keeps in the player's save. Each feature describes a record of its own, with a type id:
//
//     struct TagsStorage : IProfileStorageSegment { std::vector<GameTag> Tags; };
//
// The save holds such records and hands them to whoever asks; they are shared and changed in place, never copied.
struct IProfileStorageSegment {
    virtual ~IProfileStorageSegment() = default;

protected:
    IProfileStorageSegment() = default; // there are only records of certain classes
};

// A record that belongs to one location or mission. The save has one for each of them.
struct IStorageSegmentWithId : IProfileStorageSegment {
    DbEntityId SegmentId;

protected:
    IStorageSegmentWithId() = default;
};
struct ILocationStorageSegment : IStorageSegmentWithId {
protected:
    ILocationStorageSegment() = default;
};
struct IMissionStorageSegment : IStorageSegmentWithId {
protected:
    IMissionStorageSegment() = default;
};

// A record that this build does not know or cannot read. It stays in the save as it is.
struct UnknownSegment : IProfileStorageSegment, UnknownRecord {};

// The player's whole progress: the document that a save file holds. Times are UTC, in the ticks of DateTime.
struct ProfileStorage {
    int Version = 0;             // the build that saved it last; 0 if none did
    std::int64_t Time = 0;       // of the last save, by the game's clock
    std::int64_t MobileTime = 0; // by the device's clock
    std::int64_t MaxTime = 0;    // the latest that the device's clock has ever said
    std::vector<std::shared_ptr<IProfileStorageSegment>> Segments;

    // Takes a record in the place of the older one of its class and, where there are several, of its location or
    // mission.
    void Put(std::shared_ptr<IProfileStorageSegment> record);
};

// Turns the document into the text that files hold, and back.
class JsonProfileSerializationService {
public:
    explicit JsonProfileSerializationService(TypeRegistry& types) : _json(types) {}

    std::string Save(const ProfileStorage& profile) const { return _json.Write(profile); }

    // Null for an empty text. A damaged one throws, and a sound one that does not fit this build a MigrationException.
    std::shared_ptr<ProfileStorage> Load(std::string_view text) const;

private:
    JsonSerializer _json;
};

} // namespace Vantor
