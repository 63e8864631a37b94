/*
 * Turns changes of one resource into a share of the next mission's price.
 */
#include "game/missions/wind_progress.h"

#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/world/mission_definition.h"

namespace Client {

Subscription FollowWind(const MissionDefinition& mission, FinanceModel& amounts, std::function<void(float)> tell) {
    // A missing price fails the cast as well, and the empty subscription never calls tell.
    const auto* price = dynamic_cast<const IResourcePrice*>(mission.NextMissionPrice.get());
    if (!price) return {};
    return amounts.AddResourceChanged(
        price->Id, [tell, cost = price->Cost()](const GameResourceId&, const BigInt&, const BigInt& wind) {
            // At a cost of 200, 50 gives 0.25 and 250 gives 1. A cost of 0 never reaches the
            // division.
            tell(static_cast<float>(wind >= cost ? 1 : wind > 0 ? Divide(wind, cost) : 0));
        });
}

} // namespace Client
