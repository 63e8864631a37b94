#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

// For a game that begins where the tutorial has been passed: everything is visible, saving is on, and no lesson comes.
// It is bound in the project's container, and changes a profile before its first mission loads.
void BindPassedTutorial(Vantor::Container& project);

// The change itself, for a profile that has been loaded. One that has completed the tutorial stays as it is.
void PassTutorial(Vantor::Container& project);
