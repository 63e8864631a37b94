#pragma once

#include "core/random_choice.h"
#include "core/values/range.h"

#include <cstdint>

// More kinds of draws, mostly for those who bring a generator of their own.
namespace Vantor {

float RandomK(Random& random = Random::Global());       // from 0 to 1, both included
float RandomPercent(Random& random = Random::Global()); // from 0 to 100
bool RandomBool(Random& random = Random::Global());

// A point between two bounds, which may come in any order. Whole numbers are the nearest to such a point, so each bound
// comes half as often as a number between them; Range::GetRandom() gives all the same chance.
float RandomRange(Random& random, float min, float max);
double RandomRange(Random& random, double min, double max);
int RandomRange(Random& random, int min, int max);
std::int64_t RandomRange(Random& random, std::int64_t min, std::int64_t max);
int RandomRange(Random& random, int min, int max, int step); // a multiple; the bounds are cut to such, towards 0

// As RandomRange, between the bounds of a range.
int GetRandom(const Range& range, Random& random);
float GetRandom(const RangeF& range, Random& random);

// A multiple of the step, each as likely as the others; 0 for a step below 1.
int GetRandom(const Range& range, Random& random, int step);

namespace Detail {
int IndexByChance(std::span<const float> chances, float leastSum, Random& random); // -1 when they sum up to no more
}

// An item whose chance is its weight's share of all weights; null when there is no weight at all.
template <class List, class Weight> auto* RandomWeight(List& list, Random& random, Weight getWeight) {
    std::vector<float> weights;
    for (const auto& item : list) weights.push_back(std::invoke(getWeight, item));
    const int index = Detail::IndexByChance(weights, 0, random);
    return index < 0 ? nullptr : &list[index];
}

// The same with a list of chances, one for each item. Where all are next to nothing, any item may come; null only for
// an empty list.
template <class List> auto* RandomItem(List& list, std::span<const float> chances, Random& random = Random::Global()) {
    if (chances.size() != list.size()) throw OutOfRangeError("Chances array must be in same size as item array");
    int index = Detail::IndexByChance(chances, 0.001f, random);
    if (index < 0) index = RandomIndex(list, random);
    return index < 0 ? nullptr : &list[index];
}

} // namespace Vantor
