/*
 * Copies the save's bytes in reverse behind a four-byte mark, so reversing all after the mark
 * restores the file; an empty file gives the mark alone.
 */
#include "framework/state/save_game_utils.h"

#include "base/text/format.h"
#include "data/updates/version_service.h"

namespace Vantor {

std::string SaveGameUtils::GetMailFileName() {
    return Text::Format("Profile-{0:000}.maildata", VersionService::VersionCode());
}

std::vector<std::uint8_t> SaveGameUtils::GetMailEncodedData(std::span<const std::uint8_t> file) {
    std::vector<std::uint8_t> data{0xAF, 0xBF, 0xCF, 0xDF};
    data.insert(data.end(), file.rbegin(), file.rend());
    return data;
}

} // namespace Vantor
