/*
 * Works out what a rule's Mode and two values amount to: a random amount, its least and its most.
 */
#include "economy/chests/chest_conditional.h"

#include "base/error.h"
#include "base/math/random.h"

#include <cmath>

namespace Client {

double ChestConditional::GetRandomAmount() const {
    const float luck = Random::Global().Float(0, 1);
    // From 10 to 20, a luck of 0.25 gives 12.5.
    if (IsMinMax()) return Value1 + (Value2 - Value1) * luck;
    // With 3 and 0.25, a luck of 0.2 gives 4 and one of 0.6 gives 3.
    return Value2 >= luck ? Value1 + 1 : Value1;
}

ChestMinimum ChestConditional::GetMinimum(const ChestConditionalCtx&) const {
    ChestMinimum minimum;
    CollectMinSum(minimum);
    return minimum;
}

void ChestConditional::CollectMinSum(ChestMinimum& minimum) const {
    if (!HasAmount()) return;
    minimum.Sum += Value1;
    minimum.HasRandom |= Value2 > (IsMinMax() ? Value1 : 0);
}

void ChestConditional::CollectMax(double& maxSum) const {
    if (HasAmount()) maxSum += IsMinMax() ? Value2 : Value1 + 1;
}

RandomGeneratorMode ChestConditional::DetectGeneratorType(double a, double b) {
    // 2 and 7 make a range, 5 and 0.3 a chance; 0.5 and 0.5 are equal, so a range.
    return std::abs(a - b) < 1e-6 || b >= 1 ? RandomGeneratorMode::MinMax : RandomGeneratorMode::MinAndProbability;
}

bool ChestConditional::IsMinMax() const {
    // A Mode that was never set is 0, which is neither of the two.
    if (Mode != RandomGeneratorMode::MinMax && Mode != RandomGeneratorMode::MinAndProbability)
        throw OutOfRangeError(TypeName(typeid(*this)) + " has no mode");
    return Mode == RandomGeneratorMode::MinMax;
}

} // namespace Client
