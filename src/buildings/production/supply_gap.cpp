/*
 * Walks upstream from a building to the one link that limits its supply, and hands it out only if
 * it can be improved. FindNarrowest goes back through machines; at the first supplier that is no
 * machine, Narrowest takes over and follows the carriers back to the sectors, keeping the link
 * with the lowest share of its demand. The figures are reckoned afresh by the throughput functions
 * in each search.
 */
#include "buildings/production/supply_gap.h"

#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/throughput.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"

#include <algorithm>

namespace Client {

namespace {

bool CanCatchMore(const Entity& sector) {
    return GetChildToBuy(ChildType::GPoint, sector) || HasNextLevel(BuildingUpgradeType::Time, sector);
}

bool CanImprove(const Entity& link) {
    if (link.Has<CBuildingSectorType>()) return CanCatchMore(link);
    // A carrier passes whatever its level; a machine must have a next one.
    return !link.Has<CBuildingProdType>() || HasNextLevel(BuildingUpgradeType::Time, link);
}

// The narrowest link between a carrier and the sea.
class Narrowest {
public:
    Narrowest(GameContext& game, Entity& carrier) : _game(game) { LookAt(carrier); }

    Entity* Link = nullptr;

private:
    void LookAt(Entity& carrier) {
        const Entity* vehicle = carrier.GetValue<CChildTransporters>().First();
        const double asked = GetAskedPerMinute(_game, carrier);
        // Without a vehicle or a demand there is no share to reckon, and this branch ends.
        if (!vehicle || asked == 0) return;
        const double carried = GetCarriedPerMinute(carrier, carrier.GetValue<CLevelTransporterUpgrade>());
        Compare(carrier, carried / asked);

        const auto isWaiting = [](const Entity& source) {
            return !source.GetValue<COwner>()->Has<COpened>() || IsHalfFull(source);
        };
        // Enough comes to it, unless the pile is from a bonus, or from before a purchase.
        const bool isPile = std::ranges::all_of(vehicle->GetValue<CSourcesInput>(), isWaiting);
        // Full stores mean that supply is not short, so the search stops. With 10 carried, 12
        // asked and 9 coming it goes on, because the pile is being used up.
        if (isPile && (carried >= asked || carried < GetComingPerMinute(carrier))) return;

        double caught = 0;
        Entity* field = nullptr; // that can catch more, if any can
        for (const Entity& source : vehicle->GetValue<CSourcesInput>()) {
            Entity& supplier = *source.GetValue<COwner>();
            if (!supplier.Has<CBuildingSectorType>()) {
                LookAt(supplier);
            } else if (supplier.Has<COpened>()) {
                caught += GetCaughtPerMinute(supplier);
                // Keeps the first open sector that can catch more, or else the last open one.
                if (!field || !CanCatchMore(*field)) field = &supplier;
            }
        }
        if (field) Compare(*field, caught / asked);
    }
    void Compare(Entity& link, double share) {
        // Strictly less, so a tie stays with the link nearer to the building. A catch of 30 for 40
        // asked is 0.75 and displaces a carrier at 0.9.
        if (share < _share) Link = &link, _share = share;
    }

    GameContext& _game;
    double _share = 1; // of what is asked of it
};

// A building that gets too little cannot give more, however fast it is.
Entity* FindNarrowest(GameContext& game, const Entity& building) {
    const Entity* input = building.GetValue<CSourcesInput>().First();
    if (!input) return nullptr;
    Entity& supplier = *input->GetValue<COwner>();
    if (!supplier.Has<CBuildingProdType>()) return Narrowest(game, supplier).Link;
    if (Entity* before = FindNarrowest(game, supplier)) return before;
    return IsSlower(supplier, building) ? &supplier : nullptr;
}

} // namespace

Entity* FindSupplyGap(GameContext& game, const Entity& building) {
    Entity* narrowest = FindNarrowest(game, building);
    return narrowest && CanImprove(*narrowest) ? narrowest : nullptr;
}

bool IsSlower(const Entity& building, const Entity& other) {
    return building.GetValue<CCycleProdDurationUnscaled>() > other.GetValue<CCycleProdDurationUnscaled>();
}

} // namespace Client
