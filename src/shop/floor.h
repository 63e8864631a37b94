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

void DescribeShop(TypeRegistry& types);

void InstallPaymentGroups(Container& project);
void InstallShop(Container& mission);
void InstallOffers(Container& mission);

// Every item that the shop lists has a card and a section, the welcome-back window has its offer, and a player who has
// never paid has a group.
void CheckShop(const IDbContext& configs, std::vector<std::string>& faults);

// An offer in the side panel has a button that goes when its time is over, its window has what it shows, and an offer
// of a manager's levels says for whom it is.
void CheckOffers(const IDbContext& configs, std::vector<std::string>& faults);

// Parts of DescribeShop
void DescribeBank(TypeRegistry& types);
void DescribeIncomeBonuses(TypeRegistry& types);
void DescribeOffers(TypeRegistry& types);
void DescribePaymentGroups(TypeRegistry& types);
void DescribeWidgets(TypeRegistry& types);

} // namespace Client
