#pragma once

#include "base/namespace.h"

#include <array>
#include <cstdint>

// Four small numbers in a large one, highest first.
namespace Vantor::ConvertUtils {

// Each counts with its lowest 16 bits, as a signed number: a negative one borrows from those before it.
constexpr std::int64_t ToLong(std::int64_t s0, std::int64_t s1, std::int64_t s2, std::int64_t s3) {
    std::uint64_t sum = 0;
    for (const std::int64_t part : {s0, s1, s2, s3}) sum = (sum << 16) + static_cast<std::int16_t>(part);
    return static_cast<std::int64_t>(sum);
}

constexpr std::array<std::int16_t, 4> ToShortArray(std::int64_t number) {
    const auto part = [&](int shift) { return static_cast<std::int16_t>(number >> shift); };
    return {part(48), part(32), part(16), part(0)};
}

} // namespace Vantor::ConvertUtils
