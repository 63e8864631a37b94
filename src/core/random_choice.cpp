/*
 * Picks an index by subtracting the weights in turn from one random draw.
 */
#include "core/random_choice.h"

#include "base/log.h"

#include <numeric>

namespace Vantor {

std::size_t Detail::ChooseByWeight(std::span<const float> weights, bool vbLog) {
    if (weights.empty()) throw Error("Couldn't retrieve a weighted random value. The list is empty!");
    float left = Random::Global().Float(0, std::accumulate(weights.begin(), weights.end(), 0.f));
    if (vbLog) Log::Info("<color=#82FF0D>[VB] Random weight {0}</color>", left);
    for (std::size_t i = 0; i < weights.size(); ++i) {
        // With weights 1 and 3, a draw of 2.5 passes the first, leaves 1.5 and picks index 1.
        if (left < weights[i]) return i;
        left -= weights[i];
    }
    // Rounding in the subtractions can leave a rest behind the last weight, which then wins.
    return weights.size() - 1;
}

} // namespace Vantor
