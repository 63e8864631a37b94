#pragma once

#include "base/error.h"
#include "base/math/random.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <ranges>
#include <span>
#include <utility>
#include <vector>

// Choices left to chance. The game's generator draws, unless another is given.
namespace Vantor {

// -1 for an empty list.
template <class List> int RandomIndex(const List& list, Random& random = Random::Global()) {
    return list.empty() ? -1 : random.Int(0, static_cast<int>(std::ssize(list)));
}

// An empty list throws OutOfRangeError.
template <class List> decltype(auto) RandomItem(List& list, Random& random = Random::Global()) {
    if (list.empty()) throw OutOfRangeError("Array is empty!");
    return list[RandomIndex(list, random)];
}

// Brings that many random items to the front, in random order.
template <class List> void PartialShuffle(List& list, int count, Random& random = Random::Global()) {
    const int size = static_cast<int>(std::ssize(list));
    for (int i = 0; i < std::min(count, size); ++i) std::swap(list[i], list[i + random.Int(0, size - i)]);
}
template <class List> void Shuffle(List& list, Random& random = Random::Global()) {
    PartialShuffle(list, static_cast<int>(std::ssize(list)), random);
}

// That many different items in random order, or all where there are fewer.
template <class List> auto RandomItems(const List& list, int count, Random& random = Random::Global()) {
    std::vector<std::ranges::range_value_t<List>> items(list.begin(), list.end());
    PartialShuffle(items, count, random);
    items.resize(std::clamp(count, 0, static_cast<int>(items.size())));
    return items;
}

namespace Detail {
std::size_t ChooseByWeight(std::span<const float> weights, bool vbLog);
}

// An item whose chance is its weight's share of all weights: GetWeightedRandom(bonuses, &Bonus::Chance). `getWeight`
// takes an item, or an item and its position. The log tells the number drawn if it is asked to. An empty list throws.
template <class List, class Weight> decltype(auto) GetWeightedRandom(List& list, Weight getWeight, bool vbLog = false) {
    std::vector<float> weights;
    for (const auto& item : list) {
        if constexpr (std::is_invocable_v<Weight&, decltype(item), int>)
            weights.push_back(getWeight(item, static_cast<int>(weights.size())));
        else
            weights.push_back(std::invoke(getWeight, item));
    }
    return list[Detail::ChooseByWeight(weights, vbLog)];
}

} // namespace Vantor
