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

void DescribeBuildings(TypeRegistry& types);

void InstallBuildings(Container& project);
void InstallBuildingsInMission(Container& mission);

// Cards reach somebody: chests name missions that exist, and a mission gives only to the managers of its location.
void CheckManagerCards(const IDbContext& configs, std::vector<std::string>& faults);

// Parts of DescribeBuildings
void DescribeManagers(TypeRegistry& types);
void DescribePlaces(TypeRegistry& types); // the behaviours by which a scene gives the works their places
void DescribeSavedWorks(TypeRegistry& types);

} // namespace Client
