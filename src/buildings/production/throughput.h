#pragma once

#include "ecs/contexts/game_context.h"

// How many units a minute a part of the works can handle, and how many the machines ask of it. Windows, marks and signs
// all ask here, and nobody else reckons it. What is promised comes in the real scenes, within a tenth, or a seventh
// where three or more vehicles wait for each other: a test drives there and counts.
//
// It is told of the works as they are without a bonus that shortens cycles, but for what the machines use. What one
// asks for, for some minutes, is no reason to buy.
namespace Client {

// What the traps of a sector catch while its raft has room, and what of it comes in: as much as the boats take away.
double GetCaughtPerMinute(const Entity& sector);
double GetBroughtInPerMinute(GameContext& game, const Entity& sector);
double GetCaughtPerMinuteNow(const Entity& sector); // with what a bonus adds

// What its vehicles, and so many more, can bring at a level: from where most waits for them, as real ones do. Where
// less comes to them than that, they bring all of it.
double GetCarriedPerMinute(const Entity& carrier, int level, int more = 0);

// At its own level, into those places alone that have room at the moment. Vehicles wait for each other before the last.
double GetCarriedPerMinuteNow(const Entity& carrier);

// What the fields catch for it, as far as the carriers between them bring that, and what the machines make that it
// empties.
double GetComingPerMinute(const Entity& carrier);

// What the open machines need that it feeds, and make that it empties. None for the gantry, which serves orders.
double GetAskedPerMinute(GameContext& game, const Entity& carrier);

// Whether it can bring what is asked of it. Only one that cannot is to blame for anything.
bool CarriesEnough(GameContext& game, const Entity& carrier);

// Whether it cannot, though more comes to it than it brings. What lies in front of another goes by itself.
bool LetsGoodsPileUp(GameContext& game, const Entity& carrier);

// Whether one more vehicle has something to bring, or would only queue behind the others. Then it waits for another bay
// of the warehouse, or for the next machine, sector or first trap to load from; null where nothing would help.
struct NextVehicle {
    bool HasWork = true;
    Entity* WaitsFor = nullptr;
};
NextVehicle CheckNextVehicle(GameContext& game, const Entity& carrier);

// The carrier that keeps the goods of a sector at sea: its boats or a belt behind them, whichever carries the least of
// what is asked of it. Null where each carries enough, and the machines use no more.
Entity* FindWhatHoldsUp(GameContext& game, const Entity& sector);

} // namespace Client
