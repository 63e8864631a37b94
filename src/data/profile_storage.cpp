/*
 * Reads a profile from JSON text and answers null for an empty one.
 */
#include "data/profile_storage.h"

namespace Vantor {

std::shared_ptr<ProfileStorage> JsonProfileSerializationService::Load(std::string_view text) const {
    if (text.empty()) return nullptr;
    auto profile = std::make_shared<ProfileStorage>();
    _json.Read(text, *profile);
    // PlayerProfileService dereferences the segments without a check, so null entries must go.
    std::erase(profile->Segments, nullptr);
    return profile;
}

} // namespace Vantor
