#pragma once

#include "buildings/model/storage_components.h"
#include "ecs/entities/entity.h"

namespace Client {

// Which units go from one holder to another, be it a storage or a vehicle. One with a COrderList takes only what that
// lists.
class TransferController {
public:
    // Whether at least one unit fits.
    static bool HasResToTransfer(const Entity& to, const Entity& from);

    // A batch: as many of the lightest units as fit, lightest first.
    static Units GetTransferResList(const Entity& to, const Entity& from, std::optional<int> maxWeight);

    // Gives a transfer its next batch, and its vehicle a countdown that shows how long that takes. False when there is
    // nothing to move.
    static bool TryUpdateTransferResListAndTimer(Entity& transfer);

    // Those of `a` for which `b` has an equal one left: x, x, y and x, y, y give x, y.
    static Units Intersect(const Units& a, Units b);
};

// Takes the first unit of that good out of the list; false when there is none.
bool RemoveUnit(Units& units, const ProductionResourceDefinition* good);

} // namespace Client
