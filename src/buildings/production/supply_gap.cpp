#include "buildings/production/supply_gap.h"

#include "buildings/model/children.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/standstill.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"

#include <algorithm>

namespace Client {

namespace {

bool HasPile(const Entity& storage) {
    return 2 * CalcTotalWeight(storage.GetValue<CStoredResources>()) >= storage.GetValue<CWeightCapacity>();
}

bool CanCatchMore(const Entity& sector) {
    return sector.Has<COpened>() &&
           (GetChildToBuy(ChildType::GPoint, sector) || HasNextLevel(BuildingUpgradeType::Time, sector));
}

Entity* FindSlowest(Entity& supplier) {
    if (supplier.Has<CBuildingProdType>()) return IsShortOfGoods(supplier) ? FindSupplyGap(supplier) : &supplier;
    if (supplier.Has<CBuildingSectorType>()) return CanCatchMore(supplier) ? &supplier : nullptr;

    const Entity* vehicle = supplier.GetValue<CChildTransporters>().First();
    if (!vehicle) return nullptr;
    const EntityList& sources = vehicle->GetValue<CSourcesInput>();
    if (std::ranges::any_of(sources, HasPile)) return &supplier;
    for (const Entity& source : sources) {
        if (Entity* slowest = FindSlowest(*source.GetValue<COwner>())) return slowest;
    }
    return nullptr;
}

} // namespace

Entity* FindSupplyGap(const Entity& building) {
    const Entity* input = building.GetValue<CSourcesInput>().First();
    return input ? FindSlowest(*input->GetValue<COwner>()) : nullptr;
}

} // namespace Client
