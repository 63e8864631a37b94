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

void DescribeVideoBonuses(TypeRegistry& types);
void DescribeProductionBonuses(TypeRegistry& types); // the ladder
void DescribeOfflineBonuses(TypeRegistry& types);    // time away, and skips of time
void DescribeDailyBonus(TypeRegistry& types);

void InstallVideoChannels(Container& mission); // what makes the offers
void InstallVideoBonuses(Container& mission);  // what shows and delivers them
void InstallProductionBonuses(Container& mission);
void InstallOfflineBonuses(Container& mission);
void InstallDailyBonus(Container& mission);

// Every channel can be seen, and every bonus can be shown, paid in both ways, and given.
void CheckVideoBonuses(const IDbContext& configs, std::vector<std::string>& faults);

// The ladder is what its window promises: a step for each place, each for a video and twice as strong as the one below,
// and a chest at the top.
void CheckProductionBonuses(const IDbContext& configs, std::vector<std::string>& faults);

// The texts about time away and time skips say what these bring.
void CheckOfflineBonuses(const IDbContext& configs, std::vector<std::string>& faults);

// Every daily gift has a reward, a picture and a place in the window.
void CheckDailyBonus(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
