#pragma once

#include "buildings/transport/transport_controller.h"
#include "core/values/db_entity_id.h"

// What boats, carts and the gantry do in their own way.
namespace Client {

struct PlayGameConfig;

// Boats take all they can carry, whether the pier has room or not. One that cannot unload fetches more.
class SunBoatTransportController : public TransportController {
public:
    SunBoatTransportController(GameContext& game, MovableController& movables) : TransportController(game, movables) {}

private:
    Entity* FindStorage(const Entity& boat) const override;
    bool MayLoad(const Entity&) const override { return true; }
    void AdjustTransfer(CTransferParams& params) const override;
};

// The carts of the warehouse fill its storages one after the other.
class WheelTransportController : public TransportController {
public:
    WheelTransportController(GameContext& game, MovableController& movables, const PlayGameConfig& config);

private:
    Entity* GetOutputStorage(const Entity& cart) const override;

    const DbEntityId _cartsSlotId;
};

// The gantry fetches what its COrderList names, and loads and unloads in no time. Its view moves it to the
// CTransportTradeTargetPos, and reports the arrival by CMovablePathCompleted.
class WarehouseTradeController : public TransportController {
public:
    WarehouseTradeController(GameContext& game, MovableController& movables) : TransportController(game, movables) {}

private:
    Entity* FindStorage(const Entity& gantry) const override;
    void AdjustTransfer(CTransferParams& params) const override { params.WeightPerSec = 0; }
    bool MoveTo(Entity& gantry, Vec3 place) override;
};

} // namespace Client
