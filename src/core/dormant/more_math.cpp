/*
 * Small formulas for comparing numbers, for arcs and for series whose steps are counted from 1.
 * Parabola2D adds Parabola1D to a straight line, and each sum starts from the progression of its
 * own kind.
 */
#include "core/dormant/more_math.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

namespace Vantor {

bool EqualsEpsilon(float a, float b) { return std::abs(a - b) < 1e-6f; }
bool EqualsEpsilon(double a, double b) { return std::abs(a - b) < 1e-12; }

// A height of 8 gives 6 at t = 0.25 and the full 8 at t = 0.5.
float Parabola1D(float height, float t) { return 4 * height * t * (1 - t); }

glm::vec2 Parabola2D(glm::vec2 start, glm::vec2 end, float height, float t) {
    // Only the way along the line is clamped: at t = 2 with height 1 the point is 8 below the end.
    return glm::mix(start, end, std::clamp(t, 0.f, 1.f)) + glm::vec2(0, Parabola1D(height, t));
}

double ArithmeticProgression(double first, double increase, int index) { return first + (index - 1.0) * increase; }

double ArithmeticProgressionSum(double first, double increase, int start, int count) {
    // The count times the mean of the first and last step. With first 10, increase 5, start 3 and
    // count 4: 4 * (40 + 15) / 2 = 110, which is 20 + 25 + 30 + 35.
    return count * (2 * ArithmeticProgression(first, increase, start) + (count - 1.0) * increase) / 2;
}

double GeometricProgression(double first, double factor, int index) { return first * std::pow(factor, index - 1.0); }

double GeometricProgressionSum(double first, double factor, int start, int count) {
    // A factor of 1 would divide 0 by 0. With first 2, factor 3, start 2 and count 3 this is 26 /
    // 2 = 13, and 6 * 13 = 6 + 18 + 54.
    const double steps = factor == 1 ? count : (std::pow(factor, count) - 1) / (factor - 1);
    return GeometricProgression(first, factor, start) * steps;
}

} // namespace Vantor
