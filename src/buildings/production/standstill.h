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

// Marks a building that has stood for some seconds without room, or that misses a noticeable part of its income because
// it keeps waiting; and one whose pallet the carts let fill up, before it has to wait. The mark stays through the work
// between two waits, and goes once the building runs for good, or when the cause is another or has been cured. Where
// nothing is to blame there is no mark.
class StandstillSystem : public System {
public:
    explicit StandstillSystem(GameContext& game);

    void Execute() override;

private:
    // Long waits, and short ones that come again before the work has made up for them
    struct Waits {
        void Note(bool isWaiting, float tooLong, float forGood); // seconds: lost, and at work without a wait
        float Lost = 0, Worked = 0;
        bool AreLong = false;
    };
    struct Record {
        void NoteWork(bool isAtWork);

        // As it was at the last look
        std::optional<StandstillCause> NoRoom; // what it would be for want of room
        bool HasSupplyGap = false;
        float SinceLook = 60; // seconds

        Waits ForRoom, ForCarts;
        Waits ForGoods{.Lost = -20}; // the first take half a minute
        float Age = 0, AtWork = 1, Stood = 0;

        std::optional<StandstillCause> Mark;
        std::optional<float> ShownAtWork;
        std::optional<StandstillCause> MarkedFor; // when the bottleneck was sought
        const Entity* Bottleneck = nullptr;
        float SinceMark = 0; // seconds
    };

    void Look(const Entity& building, Record& record) const;
    std::optional<StandstillCause> WhyNoRoom(const Entity& building) const;
    bool IsWarehouseFull() const;
    static std::optional<StandstillCause> CauseOf(const Record& record, const Entity& building);

    void Mark(Entity& building, Record& record);
    void MarkBottleneck(Entity& building, Record& record) const;
    Entity* FindBottleneck(const Entity& building) const;

    GameContext& _game;
    Group& _producers;
    Group& _warehouses;
    Group& _carts;
    std::map<const Entity*, Record> _records;
};

} // namespace Client
