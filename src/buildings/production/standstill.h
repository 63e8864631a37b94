#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

#include <map>
#include <optional>

namespace Client {

// What holds a building up.
enum class StandstillCause {
    // Its product finds no room:
    WarehouseFull,
    CartsLate,    // though the warehouse has room
    NextIsSlower, // the building that takes these goods by itself
    // It has nothing to work on:
    TooLittleWaste,  // too little comes from the sea; FindSupplyGap tells why
    PreviousIsSlower // or from the building before it
};

// On a production building that keeps standing still.
struct CStandstill : ValueComponent<StandstillCause> {};

// Beside that mark: the part of the last minute, from 0 to 1, in which it was not waiting. It earns as much of what its
// numbers promise. 0 once it does not work at all.
struct CShareAtWork : ValueComponent<float> {};

// And the part of the works that has to be improved for it: a machine, a carrier, a sector or the warehouse. It is
// always one that can be, and that by its own figures does less than is asked of it. Where only an order makes room, it
// is the ship.
struct CBottleneck : EntityRefComponent {};

bool IsShortOfGoods(const Entity& building);                    // whether it is marked for that
bool DoWorksWaitFor(GameContext& game, const Entity& building); // whether it is the bottleneck of any machine

// What holds a machine up, as it is marked. One behind a slower machine will have to wait, which is told before it has
// lost the time for a mark.
struct Holdup {
    Entity* Bottleneck = nullptr;
    float ShareAtWork = 1;
};
Holdup FindHoldup(const Entity& machine);

// What has to be improved before a shorter cycle of this machine earns anything; null when nothing has to.
Entity* FindWhatSpeedWaitsFor(const Entity& machine);

// Marks a building that has lost a noticeable part of the last minute to waiting, and one whose goods the carts leave
// behind, before it has to wait. The mark goes once it loses hardly anything, and as soon as nothing is to blame.
// One that a bonus makes faster has lost nothing as long as it does its usual work.
class StandstillSystem : public System {
public:
    explicit StandstillSystem(GameContext& game);

    void Execute() override;

private:
    // Parts of the last minute, from 0 to 1
    struct LastMinute {
        void Note(const Entity& building);
        float AtWork(const Entity& building) const;
        bool IsLong(float wait, bool isMarkedForIt) const;

        float WithoutRoom = 0, WithoutGoods = 0; // it waited
        float LeftBehind = 0;                    // its goods piled up where the carts fetch them
        float Pace = 1;                          // not a part, but how many times as fast as usual it was
        float Age = 0, Stood = 0;                // seconds: since it has been here, and since it last worked
        std::optional<StandstillCause> Mark;
    };

    void Mark(Entity& building, LastMinute& past) const;
    std::optional<StandstillCause> FindCause(const Entity& building, const LastMinute& past) const;
    std::optional<StandstillCause> WhyNoRoom(const Entity& building) const;
    bool IsWarehouseFull() const;
    Entity* FindBottleneck(const Entity& building) const;

    GameContext& _game;
    Group& _producers;
    Group& _warehouses;
    Group& _carts;
    std::map<const Entity*, LastMinute> _past;
    float _sinceLook = 0; // seconds
};

} // namespace Client
