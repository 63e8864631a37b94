#pragma once

#include "base/namespace.h"

// The shape of the screen, for layouts that follow it.
namespace Vantor::GfxUtils {

float CurrentAspectRatio(); // the longer side by the shorter one

enum class AspectRatio { Aspect_4_3, Aspect_16_10, Aspect_16_9, Aspect_20_9 };

// How far the screen is on the way from one shape to another, from 0 to 1. Between equal ones that is 0.
float AspectRatioK(AspectRatio from, AspectRatio to);

} // namespace Vantor::GfxUtils
