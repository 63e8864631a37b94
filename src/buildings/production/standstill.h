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

bool IsShortOfGoods(const Entity& building); // whether it is marked for that

// Marks a building that has stood for some seconds without room, or for much of the last minutes without goods. Short
// waits are part of the work. The mark stays through the work between two long waits, and goes once the building runs
// for good, or when the cause is another.
class StandstillSystem : public System {
public:
    explicit StandstillSystem(GameContext& game);

    void Execute() override;

private:
    struct Record {
        std::optional<StandstillCause> Mark;
        // Room
        StandstillCause Cause = {};
        float Waited = 0; // seconds, in the present wait
        float Worked = 0; // and since the last long one
        bool LacksRoom = false;
        // Goods
        float Missed = 0; // seconds without any, less half of those at work
        bool LacksGoods = false;
    };

    bool IsWarehouseFull() const;
    static void NoteRoom(Record& record, const Entity& building, StandstillCause cause);
    static void NoteGoods(Record& record, const Entity& building);
    static std::optional<StandstillCause> CauseOf(const Record& record, const Entity& building);

    Group& _producers;
    Group& _warehouses;
    Group& _carts;
    std::map<const Entity*, Record> _records;
};

} // namespace Client
