#pragma once

#include "base/namespace.h"

#include <cstdint>
#include <span>

// The bare LZF stream, without the header of a block. Both answer how many bytes they have put into the buffer: 0 when
// there is too little room, and for a damaged stream.
namespace Vantor::LZF {

std::size_t LZFCompress(std::span<const std::uint8_t> data, std::span<std::uint8_t> buffer);
std::size_t LZFDecompress(std::span<const std::uint8_t> stream, std::span<std::uint8_t> buffer);

} // namespace Vantor::LZF
