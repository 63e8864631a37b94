/*
 * Holds the rules in which boats, carts and the gantry depart from TransportController. They
 * change which storage comes next, how much is loaded, and how a move is begun.
 */
#include "buildings/transport/vehicle_controllers.h"

#include "buildings/model/children.h"
#include "game/world/settings/client_config.h"

namespace Client {

Entity* SunBoatTransportController::FindStorage(const Entity& boat) const {
    // Outputs come first; a boat that finds none goes for an input, even with goods aboard.
    Entity* output = GetOutputStorage(boat);
    return output ? output : GetInputStorage(boat);
}

void SunBoatTransportController::AdjustTransfer(CTransferParams& params) const {
    params.NoUpdateTransferList = false;
    // Without this limit the room at the outputs no longer caps the load.
    params.MaxWeight.reset();
}

WheelTransportController::WheelTransportController(
    GameContext& game, MovableController& movables, const PlayGameConfig& config)
    : TransportController(game, movables), _cartsSlotId(config.TransportCubesSlotId) {}

Entity* WheelTransportController::GetOutputStorage(const Entity& cart) const {
    if (GetBuildingSlotDef(*cart.GetValue<COwner>())->SlotId != _cartsSlotId)
        return TransportController::GetOutputStorage(cart);
    // The order of the list decides: if the first cannot take the load but the second and third
    // can, it is the second.
    for (Entity& output : cart.GetValue<CSourcesOutput>()) {
        if (CanDeliver(cart, output)) return &output;
    }
    return nullptr;
}

Entity* WarehouseTradeController::FindStorage(const Entity& gantry) const {
    // A gantry that still holds goods has work even when its order list is empty.
    const bool hasWork = !gantry.GetValue<CStoredResources>().empty() || !gantry.GetValue<COrderList>().empty();
    return hasWork ? TransportController::FindStorage(gantry) : nullptr;
}

bool WarehouseTradeController::MoveTo(Entity& gantry, Vec3 place) {
    gantry.Set<CTransportTradeTargetPos>(place);
    return true;
}

} // namespace Client
