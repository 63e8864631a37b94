#pragma once

#include "base/namespace.h"

#include <glm/vec2.hpp>

namespace Vantor {

class BigInt;

// The arc of something thrown. It starts at 0, is highest at t = 0.5 and back at 0 for t = 1; later it falls on.
float Parabola1D(float height, float t);

// The same between two points. The way along the line ends at t = 1.
glm::vec2 Parabola2D(glm::vec2 start, glm::vec2 end, float height, float t);

// How many times `target` goes into `source`, with fractions and at any size: the progress towards an amount.
double Divide(const BigInt& source, const BigInt& target);

} // namespace Vantor
