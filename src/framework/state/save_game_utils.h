#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

// The save as an attachment of a mail to the support.
namespace Vantor::SaveGameUtils {

std::string GetMailFileName(); // "Profile-042.maildata", by the build's version code

// Four bytes that say what this is, then those of the save's file from the last to the first.
std::vector<std::uint8_t> GetMailEncodedData(std::span<const std::uint8_t> file);

} // namespace Vantor::SaveGameUtils
