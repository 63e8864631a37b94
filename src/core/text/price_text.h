#pragma once

#include "base/namespace.h"

#include <string>
#include <string_view>

// The two texts of a discount, made from the price text that the store gives: the higher price that is crossed out, and
// how much the real one saves against it.
namespace Vantor {

// Multiplies the first number in the text and leaves the rest as it is: "$4.99" becomes "$9.98". Empty when the text
// has no number, or one that cannot be read.
std::string MakeFakePrice(std::string_view originalPrice, float mult);

// "50" for a price twice as high. Empty for a factor that is not above 0.
std::string MakeFakeDiscountPercent(float mult);

} // namespace Vantor
