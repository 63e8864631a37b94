#include "base/math/random.h"

#include <algorithm>

namespace Vantor {

namespace {

// Steps through all 64-bit numbers and scrambles each (SplitMix64). Neighbouring seeds give unrelated numbers.
struct Scrambler {
    std::uint64_t State;

    std::uint64_t operator()() {
        std::uint64_t bits = State += 0x9E3779B97F4A7C15;
        bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
        return bits ^ (bits >> 31);
    }
};

} // namespace

Random::Random(std::uint64_t seed) : _bits(Scrambler{seed}) {}

int Random::Int(int a, int b) {
    if (b <= a) return a;
    const auto count = static_cast<std::uint64_t>(static_cast<std::int64_t>(b) - a);
    const auto step = static_cast<unsigned __int128>(_bits()) * count >> 64;
    return static_cast<int>(a + static_cast<std::int64_t>(step));
}

float Random::Float(float a, float b) {
    constexpr double most = (1ull << 53) - 1;
    const double part = static_cast<double>(_bits() >> 11) / most;
    // A statement of its own: some processors would round the product and the sum in one step, others in two.
    const double way = part * (static_cast<double>(b) - a);
    return std::clamp(static_cast<float>(a + way), std::min(a, b), std::max(a, b));
}

double Random::Double() { return static_cast<double>(_bits() >> 11) * 0x1p-53; }

Random& Random::Global() {
    static Random global(0);
    return global;
}

} // namespace Vantor
