#pragma once

#include "base/namespace.h"

#include <string>

namespace Client {

// Who speaks in a tooltip: Tamsin, Nell, Moss of the warehouse, or Odo.
enum class TutorialTooltipCharacter { Ostrel, Secretary, Warehouse, Adam };

std::string ToSpriteName(TutorialTooltipCharacter character); // "Tutorial-Char-Ostrel"

} // namespace Client
