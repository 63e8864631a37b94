/*
 * Holds a save to one record per class, or one per id where the records of a class carry ids. Load
 * parses the text and sends each record through Put again, so a later duplicate takes the slot of
 * the earlier one and null entries drop out.
 */
#include "data/save/profile_storage.h"

#include <algorithm>
#include <typeinfo>
#include <utility>

namespace Vantor {

namespace {

bool IsSame(const IProfileStorageSegment& a, const IProfileStorageSegment& b) {
    // Two unknown records share a class but may hold quite different data, so neither may replace
    // the other.
    if (typeid(a) != typeid(b) || typeid(a) == typeid(UnknownSegment)) return false;
    const auto* withId = dynamic_cast<const IStorageSegmentWithId*>(&a);
    // The cast of b relies on the check above: both have the same class.
    return !withId || withId->SegmentId == static_cast<const IStorageSegmentWithId&>(b).SegmentId;
}

} // namespace

void ProfileStorage::Put(std::shared_ptr<IProfileStorageSegment> record) {
    const auto older = std::ranges::find_if(Segments, [&](const auto& segment) { return IsSame(*segment, *record); });
    if (older == Segments.end())
        Segments.push_back(std::move(record));
    else
        *older = std::move(record);
}

std::shared_ptr<ProfileStorage> JsonProfileSerializationService::Load(std::string_view text) const {
    if (text.empty()) return nullptr;
    auto profile = std::make_shared<ProfileStorage>();
    _json.Read(text, *profile);
    // There are two of a kind when a build that could not read the first one has begun anew.
    for (auto& record : std::exchange(profile->Segments, {}))
        if (record) profile->Put(std::move(record));
    return profile;
}

} // namespace Vantor
