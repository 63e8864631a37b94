#pragma once

#include "buildings/model/transporter_components.h"
#include "ecs/contexts/game_context.h"

namespace Client {

class MovableController;

// Where a vehicle goes next, and how it loads and unloads there. These are the rules that the kinds have in common;
// each kind changes a few of them.
//
// A vehicle has a CTargetStorageId exactly as long as it holds the reservation of that storage.
class TransportController {
public:
    TransportController(GameContext& game, MovableController& movables) : _game(game), _movables(movables) {}
    virtual ~TransportController() = default;

    // Gives up the old target, and sets out for the best new one; without any, for home. One that finds no way stands
    // still, and chooses again a little later.
    void SetTargetToMove(Entity& vehicle);

    // Goes on with the trip that a save has interrupted. A loading or unloading begins anew.
    void Resume(Entity& vehicle);

    // Among its own sources and destinations; null without a target.
    static Entity* GetTarget(const Entity& vehicle);
    void ReleaseTarget(Entity& vehicle) const;

    // All that keeps it from loading is that others are heading for the outputs that have room.
    bool WaitsForItsTurn(const Entity& vehicle) const;

    // The vehicle has CWaitForTransfer until these end. One whose load would find no room does not begin.
    bool TryLoad(Entity& vehicle, Entity& storage);
    void Unload(Entity& vehicle, Entity& storage);

protected:
    // Choosing
    virtual Entity* FindStorage(const Entity& vehicle) const;      // an output when loaded, else an input
    virtual Entity* GetOutputStorage(const Entity& vehicle) const; // the emptiest that takes a unit
    Entity* GetInputStorage(const Entity& vehicle) const;          // the fullest that has one to give
    static bool CanDeliver(const Entity& vehicle, const Entity& output);
    virtual void SetReserved(const Entity& vehicle, Entity& storage, bool isReserved) const;

    // Loading. By default it takes one batch, and no more than its outputs can take.
    virtual bool MayLoad(const Entity& vehicle) const { return GetMaxOutputWeight(vehicle) > 0; }
    virtual void AdjustTransfer(CTransferParams&) const {}

    // Moving, in the state that it has just been given. False when no way leads there.
    virtual bool MoveTo(Entity& vehicle, Vec3 place);

private:
    void SetOut(Entity& vehicle, Entity* storage);
    void ExecuteTransfer(Entity& vehicle, CTransferParams params, float secondsPerWeight);
    static int GetMaxOutputWeight(const Entity& vehicle);

    GameContext& _game;
    MovableController& _movables;
};

} // namespace Client
