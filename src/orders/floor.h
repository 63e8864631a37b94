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

void DescribeOrders(TypeRegistry& types);
void DescribeOrdersScreen(TypeRegistry& types); // with all its panels

void InstallOrders(Container& mission); // the logic
void InstallOrdersScreen(Container& mission);

// Without orders the warehouse fills up and the works stop: each island needs some that can be offered and paid.
void CheckOrders(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
