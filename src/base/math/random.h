#pragma once

#include "base/namespace.h"

#include <cstdint>
#include <functional>
#include <utility>

namespace Vantor {

// Random numbers, the same for the same seed on every machine. The game draws from `Random::Global()`. The program
// seeds it at its start, and a test puts there what it needs:
//
//     Random::Global() = Random(7);
//     Random::Global() = Random([] { return ~0ull; }); // every draw gives the top of its range
class Random {
public:
    explicit Random(std::uint64_t seed);

    // Draws from somebody else's bits. The higher they are as a number, the higher is the result.
    explicit Random(std::function<std::uint64_t()> bits) : _bits(std::move(bits)) {}

    int Int(int a, int b);         // from a up to b, without b; an empty range gives a
    float Float(float a, float b); // from a to b, both included
    double Double();               // from 0 up to 1, without 1

    static Random& Global();

private:
    std::function<std::uint64_t()> _bits;
};

} // namespace Vantor
