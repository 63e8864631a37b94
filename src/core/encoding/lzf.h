#pragma once

#include "base/namespace.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Compresses blocks of less than 10 MiB, quickly both ways. A block begins with the size of its data in four bytes,
// highest first, and a fifth that is 1 when an LZF stream follows and 0 when the data follows as it is. Empty data is
// an empty block. Data that is too large throws OutOfRangeError, and a damaged block FormatError.
namespace Vantor::LZF {

std::vector<std::uint8_t> CompressBytes(std::span<const std::uint8_t> data);
std::vector<std::uint8_t> DecompressBytes(std::span<const std::uint8_t> block);

// The compressed text is Base64.
std::string CompressString(std::string_view text);
std::string DecompressString(std::string_view text);

} // namespace Vantor::LZF
