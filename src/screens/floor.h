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

void DescribeManagerScreens(TypeRegistry& types);
void DescribeUpgrades(TypeRegistry& types);
void DescribeMap(TypeRegistry& types);

void InstallManagerScreens(Container& mission);
void InstallUpgrades(Container& mission);
void InstallMap(Container& mission);

// The map has a place for every mission, and its step levels go beyond the last one.
void CheckMap(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
