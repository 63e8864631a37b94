#pragma once

#include "base/namespace.h"

namespace Client {

enum class TutorialArrowSide { Left, Top, Right, Bottom }; // of its target, where the arrow stands
enum class TutorialArrowLayer { OverUI, UnderUI };

} // namespace Client
