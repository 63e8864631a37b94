/*
 * Draws numbers, multiples of a step and weighted choices from a generator that the caller passes
 * in. The RandomRange family rests on RandomK: whole numbers are drawn as a double, rounded and
 * clamped, and the int forms go through the 64-bit one. IndexByChance serves the templates
 * RandomWeight and RandomItem, which turn its -1 into null or an even draw.
 */
#include "core/dormant/random_extensions.h"

#include "base/text/numbers.h"

#include <cmath>
#include <numeric>

namespace Vantor {

// Rounding to eight places is what lets 1 itself come up: 0.999999996 becomes 1.
float RandomK(Random& random) { return static_cast<float>(Round(random.Double() * 1e8) / 1e8); }
float RandomPercent(Random& random) { return RandomK(random) * 100; }
bool RandomBool(Random& random) { return random.Int(0, 2) == 1; }

float RandomRange(Random& random, float min, float max) {
    return std::lerp(std::min(min, max), std::max(min, max), RandomK(random));
}

double RandomRange(Random& random, double min, double max) {
    return std::lerp(std::min(min, max), std::max(min, max), double{RandomK(random)});
}

std::int64_t RandomRange(Random& random, std::int64_t min, std::int64_t max) {
    // Equal bounds use up no draw from the generator.
    if (min == max) return min;
    const double point = RandomRange(random, static_cast<double>(min), static_cast<double>(max));
    // A double holds whole numbers exactly only up to 2^53, so with larger bounds the rounded
    // point could land outside them.
    return std::clamp<std::int64_t>(ToInt64(Round(point)), std::min(min, max), std::max(min, max));
}

int RandomRange(Random& random, int min, int max) {
    return static_cast<int>(RandomRange(random, std::int64_t{min}, std::int64_t{max}));
}

int RandomRange(Random& random, int min, int max, int step) {
    if (min == max || step <= 1) return RandomRange(random, min, max);
    // From 5 to 17 in steps of 5 this draws 1 to 3, and so answers 5, 10 or 15.
    return step * RandomRange(random, min / step, max / step);
}

int GetRandom(const Range& range, Random& random) { return RandomRange(random, range.Min(), range.Max()); }
float GetRandom(const RangeF& range, Random& random) { return RandomRange(random, range.Min(), range.Max()); }

int GetRandom(const Range& range, Random& random, int step) {
    // Must come before the divisions, which a step of 0 would break.
    if (step < 1) return 0;
    const Range steps(range.Min() / step, range.Max() / step);
    // Rounding down gives every offset an equal share, where rounding to the nearest would halve
    // the chance of both ends.
    return step * static_cast<int>(steps.Min() + std::floor(random.Double() * static_cast<double>(steps.Length())));
}

int Detail::IndexByChance(std::span<const float> chances, float leastSum, Random& random) {
    const float sum = std::accumulate(chances.begin(), chances.end(), 0.f);
    // Put this way round, the test also turns away a sum that is not a number.
    if (!(sum > leastSum)) return -1;
    const float drawn = RandomRange(random, 0.f, sum);
    float reached = 0;
    for (int i = 0; i < std::ssize(chances); ++i) {
        reached += chances[i];
        // With chances 0, 2 and 3 a draw of 2.5 passes 2 and stops at 5, index 2. A draw of
        // exactly 0 would pick the first item if those without a chance were not skipped.
        if (chances[i] > 0 && drawn <= reached) return i;
    }
    return -1;
}

} // namespace Vantor
