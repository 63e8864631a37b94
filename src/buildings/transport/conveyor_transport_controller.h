#pragma once

#include "buildings/transport/transport_controller.h"

namespace Client {

// The items of a belt. An empty one jumps to the start and loads there, with all inputs reserved, so they load one
// after the other. They reserve no output: which one gets the load is settled at the end of the belt.
class ConveyorTransportController : public TransportController {
public:
    ConveyorTransportController(GameContext& game, MovableController& movables) : TransportController(game, movables) {}

    // Not before the item that loaded last has been under way for the cooldown.
    static bool CanLoad(const Entity& item);

    // Not while an item unloads, or waits at the end with its load.
    static bool CanMoveToUnload(const Entity& item);

    // When an output has room for the whole load. The emptiest becomes the target.
    static bool CanUnloadAndSetTarget(Entity& item);

private:
    Entity* FindStorage(const Entity& item) const override;
    void SetReserved(const Entity& item, Entity& storage, bool isReserved) const override;
    void AdjustTransfer(CTransferParams& params) const override { params.NoUpdateTransferList = true; }
    bool MoveTo(Entity& item, Vec3 place) override;
};

} // namespace Client
