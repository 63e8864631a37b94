#pragma once

#include "base/namespace.h"

#include <string>
#include <vector>

namespace Vantor {
class Container;
class IDbContext;
class TypeRegistry;
} // namespace Vantor

namespace Client {

void DescribeTutorial(TypeRegistry& types);

void InstallTutorial(Container& mission);

// Dialogs have their figures, poses and words. Each skin's tutorial saves from its first step on, asks only for what
// can be done, gives the screen back after every step, and ends with everything visible.
void CheckTutorial(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
