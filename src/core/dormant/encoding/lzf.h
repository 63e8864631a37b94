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

enum class Body { Shortest, Stored }; // Stored: as if no data could be compressed, for trying what reads the blocks

std::vector<std::uint8_t> CompressBytes(std::span<const std::uint8_t> data, Body wanted = Body::Shortest);
std::vector<std::uint8_t> DecompressBytes(std::span<const std::uint8_t> block);

// The same into a buffer of the caller's; they answer how much of it is used. Too small a one throws OutOfRangeError.
std::size_t CompressBytes(
    std::span<const std::uint8_t> data, std::span<std::uint8_t> buffer, Body wanted = Body::Shortest);
std::size_t DecompressBytes(std::span<const std::uint8_t> block, std::span<std::uint8_t> buffer);

// The compressed text is Base64.
std::string CompressString(std::string_view text);
std::string DecompressString(std::string_view text);

} // namespace Vantor::LZF
