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

void DescribeActivities(TypeRegistry& types);

void InstallActivities(Container& project);
void InstallActivitiesInMission(Container& mission);

// The sail can be filled: what there is to buy on an island raises three quarters of the wind that the next one asks
// for, and orders bring the rest.
void CheckActivities(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
