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

void DescribeFinance(TypeRegistry& types);
void DescribeCatalogue(TypeRegistry& types);
void DescribeChests(TypeRegistry& types);
void DescribeAds(TypeRegistry& types);

// Amounts, prices, rewards and notices. It comes before the core model, which needs the amounts loaded.
void InstallFinance(Container& project);

// Puts the processors to work in a mission. It comes before the features that ask for a price when they start.
void InstallFinanceInMission(Container& mission);

void InstallCatalogue(Container& project);
void InstallCatalogueInMission(Container& mission); // the last chances, and the way to the windows of items
void InstallChests(Container& project);

// The videos, their price, and the reward that does away with them. It comes after the AdsConfig has been bound.
void InstallAds(Container& project);

// The currencies that the code knows exist, and every resource can be stored and shown.
void CheckResources(const IDbContext& configs, std::vector<std::string>& faults);

// Wherever a price or a reward stands: its resource exists, its amount can be paid or given, a pack has no gaps,
// and the picture and the effect that it names are there.
void CheckPricesAndRewards(const IDbContext& configs, std::vector<std::string>& faults);

// Every item can be shown and bought, no page of the shop is empty, and the free chest is what others take it for.
void CheckCatalogue(const IDbContext& configs, std::vector<std::string>& faults);

// Every chest can be shown and rolled, and the empty one exists.
void CheckChests(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
