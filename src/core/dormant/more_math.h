#pragma once

#include "base/namespace.h"

#include <glm/vec2.hpp>

namespace Vantor {

// Whether two numbers differ by less than 1e-6, or by less than 1e-12 for doubles.
bool EqualsEpsilon(float a, float b);
bool EqualsEpsilon(double a, double b);

// The arc of something thrown. It starts at 0, is highest at t = 0.5 and back at 0 for t = 1; later it falls on.
float Parabola1D(float height, float t);

// The same between two points. The way along the line ends at t = 1.
glm::vec2 Parabola2D(glm::vec2 start, glm::vec2 end, float height, float t);

// What the step number `index` of a series costs, counted from 1, and what `count` steps from `start` on cost together.
// Each costs more than the one before: by the same amount, or by the same factor.
double ArithmeticProgression(double first, double increase, int index);
double ArithmeticProgressionSum(double first, double increase, int start, int count);
double GeometricProgression(double first, double factor, int index);
double GeometricProgressionSum(double first, double factor, int start, int count);

} // namespace Vantor
